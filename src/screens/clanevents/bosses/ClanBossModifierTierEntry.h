#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "ui/ViewModel.h"

/// One tier of a clan boss modifier. Tiers can only be bought in order.
class ClanBossModifierTierEntry : public ViewModel
{
    VIEW_MODEL(ClanBossModifierTierEntry)
    WIDGET(tier)
    WIDGET(value)
    WIDGET(cost)
    WIDGET(purchase)
    WIDGET(purchased)

public:
    explicit ClanBossModifierTierEntry(ViewModel *parent);

    void Setup(const ClanBossInfo &bossInfo, ClanBossModifierType modifierType,
               const ClanBossModifierEntry &tierInfo, int currentTier);

private:
    void OnPurchaseButtonPressed() const;

    const ClanBossInfo *bossInfo = nullptr;
    ClanBossModifierType modifierType{};
    int creditCost = 0;
};
