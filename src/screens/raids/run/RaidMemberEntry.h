#pragma once

#include "ui/ViewModel.h"

class RaidPlayer;
struct RunningRaid;

/// A party member in the raid's sidebar, with the current activity or the damage in battle.
class RaidMemberEntry : public ViewModel
{
    VIEW_MODEL(RaidMemberEntry)
    WIDGET(button)
    WIDGET(nameAndActivity) ///< the member's name, with the current activity or the damage dealt and taken
    WIDGET(damageTooltip)   ///< Visible in battle. Adds a tooltip that explains the damage.

public:
    explicit RaidMemberEntry(ViewModel *parent);

    void Setup(size_t index, const RaidPlayer &player, const RunningRaid &raid);

private:
    std::string username;
};
