#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/raids/RaidManager.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// What somebody has done in the battles of a raid, and won.
class RaidSummaryPlayerEntry : public Screen
{
    SCREEN(RaidSummaryPlayerEntry)
    WIDGET(name)
    CHILD(ItemTile, loot)
    WIDGET(damageDealt)
    WIDGET(damageTaken)

public:
    explicit RaidSummaryPlayerEntry(Screen *parent) : Screen(parent) {}

    void Setup(size_t place, const RaidPlayer &player, const ItemIdWithCost &reward);
};

/// What somebody has done for the citadel, and won.
class Raid2SummaryPlayerEntry : public Screen
{
    SCREEN(Raid2SummaryPlayerEntry)
    WIDGET(name)
    CHILD(ItemTile, loot)
    WIDGET(contribution)

public:
    explicit Raid2SummaryPlayerEntry(Screen *parent) : Screen(parent) {}

    void Setup(size_t place, const RaidPlayer &player, const ItemIdWithCost &reward);
};

/// How a raid was won.
class RaidSummaryPopup : public BaseHardPopup
{
    SCREEN(RaidSummaryPopup)
    ROWS(RaidSummaryPlayerEntry, fighters)
    ROWS(Raid2SummaryPlayerEntry, guardians)
    WIDGET(timeTaken)
    WIDGET(rewardWaits)

public:
    void Setup(const RunningRaid &raid, const RaidManager::Rewards &rewards);
};
