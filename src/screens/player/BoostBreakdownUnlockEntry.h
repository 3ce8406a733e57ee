#pragma once

#include "ui/ViewModel.h"

enum class BoostBreakdownUnlockEntryType {
    None,
    HouseUpgrade,
    ClanHouse,
    MonsterHunterUpgrade,
    GatherersClanUpgrade,
    StrengthInNumbersClanUpgrade,
    TeamworkUpgrade
};

enum class BoostBreakdownUnlockEntryState { Locked, UnlockedInactive, UnlockedActive };

/// A house or an upgrade that boosts the player, with its effect and whether it is active.
class BoostBreakdownUnlockEntry : public ViewModel
{
    VIEW_MODEL(BoostBreakdownUnlockEntry)
    WIDGET(icon)
    WIDGET(nameText)
    WIDGET(ownerText) ///< Whether the boost belongs to the player or to the clan.
    WIDGET(statusText)
    WIDGET(benefitsText)

public:
    using Type = BoostBreakdownUnlockEntryType;
    using State = BoostBreakdownUnlockEntryState;

    explicit BoostBreakdownUnlockEntry(ViewModel *parent) : ViewModel(parent) {}

    static State GetState(Type type);
    void Setup(Type type);

private:
    void SetStatusText(State state);
};
