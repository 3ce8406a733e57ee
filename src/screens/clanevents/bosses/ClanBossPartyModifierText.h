#pragma once

#include "data/Enums.h"
#include "engine/GameTime.h"
#include "ui/ViewModel.h"

/// The tier of a modifier that the clan has bought for today's fights.
class ClanBossPartyModifierText : public ViewModel
{
    VIEW_MODEL(ClanBossPartyModifierText)
    WIDGET(nameAndTier)

public:
    ClanBossPartyModifierText(ViewModel *parent, ClanEventBossType bossType,
                              ClanBossModifierType modifierType);

    const ClanBossModifierType ModifierType;
    void Setup(int tier);

protected:
    void OnShown() override;

private:
    void Refresh();
    Routine<> ResetEachDay();

    int currentTier = 0;
    DateTime setupTime = GameTime::Now();
};
