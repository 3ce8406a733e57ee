#pragma once

#include "screens/clanevents/bosses/ClanBossModifierTierEntry.h"
#include "ui/Rows.h"

/// A clan boss modifier, with its current value and its tiers.
class ClanBossPopupModifierEntry : public ViewModel
{
    VIEW_MODEL(ClanBossPopupModifierEntry)
    WIDGET(name)
    WIDGET(currentValue)
    ROWS(ClanBossModifierTierEntry, tiers)

public:
    explicit ClanBossPopupModifierEntry(ViewModel *parent);

    void Setup(const ClanBossInfo &bossInfo, ClanBossModifierType modifierType, int currentTier);

private:
    const ClanBossInfo *bossInfo = nullptr;
    ClanBossModifierType modifierType{};
};
