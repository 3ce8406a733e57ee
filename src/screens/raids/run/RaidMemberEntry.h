#pragma once

#include "ui/ViewModel.h"

class RaidPlayer;
struct RunningRaid;

/// A party member in the raid's sidebar.
class RaidMemberEntry : public ViewModel
{
    VIEW_MODEL(RaidMemberEntry)
    WIDGET(button)
    WIDGET(nameAndActivity) ///< In battle, damage dealt and taken instead of the activity.
    WIDGET(damageTooltip)   ///< Explains the damage numbers. Visible in battle.

public:
    explicit RaidMemberEntry(ViewModel *parent);

    void Setup(size_t index, const RaidPlayer &player, const RunningRaid &raid);

private:
    std::string username;
};
