#pragma once

#include "ui/ViewModel.h"

class RaidPlayer;
struct RunningRaid;

/// A party member in the raid's sidebar, with the current activity or the damage in battle.
class RaidMemberEntry : public ViewModel
{
    VIEW_MODEL(RaidMemberEntry)
    WIDGET(button)
    WIDGET(nameAndActivity) ///< In battle, shows the damage instead of the activity.
    WIDGET(damageTooltip)   ///< Explains the damage. Visible in battle.

public:
    explicit RaidMemberEntry(ViewModel *parent);

    void Setup(size_t index, const RaidPlayer &player, const RunningRaid &raid);

private:
    std::string username;
};
