/*
 * Shows the value of a modifier at the current tier, and a row for each tier that the boss offers.
 * Setup runs with the tier from the server and again after each matching purchase. It must have
 * run before a purchase event arrives, because the handler reads the stored boss.
 */
#include "screens/clanevents/bosses/ClanBossPopupModifierEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanEventMessages.h"
#include "session/NetworkEvents.h"
#include "ui/popups/Popups.h"

ClanBossPopupModifierEntry::ClanBossPopupModifierEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(NetworkEvents::OnClanBossPurchaseModifierPurchased, [this](const auto &message) {
        if (message.BossType != bossInfo->BossType || message.ModifierType != modifierType)
            return;
        // Fills all rows again, because a purchase affects more than one: after tier 2 is bought,
        // its row shows it as purchased and tier 3 can be bought.
        Setup(*bossInfo, modifierType, message.NewTier);
        Popups::HideLoading();
    });
}

void ClanBossPopupModifierEntry::Setup(const ClanBossInfo &bossInfo, ClanBossModifierType modifierType,
                                       int currentTier)
{
    using LocalizationManager::GetLocalizedValue;
    this->bossInfo = &bossInfo;
    this->modifierType = modifierType;
    // Any type other than `AttackSpeed` gets the label for loot rolls.
    name.SetText(GetLocalizedValue(modifierType == ClanBossModifierType::AttackSpeed
                                       ? "milliseconds_between_attacks"
                                       : "rolls_for_loot"));
    currentValue.SetText(
        GetLocalizedValue("clan_boss_modifier_current_tier_and_value", std::to_string(currentTier),
                          NumberFormat::Grouped(bossInfo.GetModifierValue(modifierType, currentTier))));
    // The boss must offer this modifier, because the result of FindOptions is dereferenced.
    tiers.Fill(bossInfo.FindOptions(modifierType)->ModifierEntries,
               [&](ClanBossModifierTierEntry &row, const ClanBossModifierEntry &tier) {
                   row.Setup(bossInfo, modifierType, tier, currentTier);
               });
}
