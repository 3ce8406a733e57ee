/*
 * Shows the tier of one modifier and sets it back to 0 when a new day begins. A tier comes either
 * from the owner through Setup or from a purchase event for the same boss and modifier. Setup also
 * records the time, from which OnShown can tell whether the tier is from an earlier day.
 */
#include "screens/clanevents/bosses/ClanBossPartyModifierText.h"

#include "base/Log.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanEventMessages.h"
#include "screens/clanevents/bosses/NextDay.h"
#include "session/NetworkEvents.h"

ClanBossPartyModifierText::ClanBossPartyModifierText(ViewModel *parent, ClanEventBossType bossType,
                                                     ClanBossModifierType modifierType)
    : ViewModel(parent), ModifierType(modifierType)
{
    WhileActive(NetworkEvents::OnClanBossPurchaseModifierPurchased, [this, bossType](const auto &message) {
        if (message.BossType == bossType && message.ModifierType == ModifierType)
            Setup(message.NewTier);
    });
    KeepFresh([this] { Refresh(); });
}

void ClanBossPartyModifierText::Setup(int tier)
{
    currentTier = tier;
    setupTime = GameTime::Now();
    Refresh();
}

void ClanBossPartyModifierText::OnShown()
{
    // Catches a change of day that happened while the text was hidden: a tier set shortly before
    // midnight is gone when the text is shown again after it.
    if (setupTime.Date() != GameTime::Now().Date())
        Setup(0);
    Start(ResetEachDay());
}

Routine<> ClanBossPartyModifierText::ResetEachDay()
{
    // Loops because the text may stay visible for more than one day.
    for (;;) {
        co_await NextDay();
        Setup(0);
    }
}

void ClanBossPartyModifierText::Refresh()
{
    using LocalizationManager::GetLocalizedValue;
    const auto tier = std::to_string(currentTier);
    switch (ModifierType) {
    case ClanBossModifierType::LootRolls:
        return nameAndTier.SetText(GetLocalizedValue("loot_rolls_tier", tier));
    case ClanBossModifierType::AttackSpeed:
        return nameAndTier.SetText(GetLocalizedValue("attack_speed_tier", tier));
    case ClanBossModifierType::None:
        break;
    }
    // Reached for `None` and for a value without a case. The text is cleared so that no outdated
    // tier remains.
    Log::Warning("Unhandled modifier type: " + EnumName(ModifierType));
    nameAndTier.SetText("");
}
