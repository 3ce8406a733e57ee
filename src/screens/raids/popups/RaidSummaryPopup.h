#pragma once

#include "screens/inventory/ItemTile.h"
#include "state/raids/RaidManager.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// A player's damage and reward in the summary of the raid `ReckoningOfTheGods`.
class RaidSummaryPlayerEntry : public ViewModel
{
    VIEW_MODEL(RaidSummaryPlayerEntry)
    WIDGET(name)
    CHILD(ItemTile, loot)
    WIDGET(damageDealt)
    WIDGET(damageTaken)

public:
    explicit RaidSummaryPlayerEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(size_t index, const RaidPlayer &player, const ItemIdWithCost &reward);
};

/// A player's contribution and reward in the summary of the raid `GuardiansOfTheCitadel`.
class Raid2SummaryPlayerEntry : public ViewModel
{
    VIEW_MODEL(Raid2SummaryPlayerEntry)
    WIDGET(name)
    CHILD(ItemTile, loot)
    WIDGET(contribution)

public:
    explicit Raid2SummaryPlayerEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(size_t index, const RaidPlayer &player, const ItemIdWithCost &reward);
};

/// Shows each player's result after a completed raid. The list `fighters` is used for the first raid,
/// `guardians` for the second one, in which the players defend a citadel.
class RaidSummaryPopup : public BaseHardPopup
{
    VIEW_MODEL(RaidSummaryPopup)
    ROWS(RaidSummaryPlayerEntry, fighters)
    ROWS(Raid2SummaryPlayerEntry, guardians)
    WIDGET(timeTaken)
    WIDGET(rewardWaits)

public:
    void Setup(const RunningRaid &raid, const RaidManager::Rewards &rewards);
};
