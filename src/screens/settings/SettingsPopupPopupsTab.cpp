/*
 * Connects two toggles to flags that are saved in the negative: a toggle that is on means that
 * "don't show" is false. Both the handlers and `Setup` invert the value, so a change on one side
 * needs the same change on the other.
 */
#include "screens/settings/SettingsPopupPopupsTab.h"

#include "base/Log.h"
#include "data/settings/SettingsManager.h"

SettingsPopupPopupsTab::SettingsPopupPopupsTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::Popups)
{
    using namespace SettingsManager;
    Log::Info("Loot popups switched off: of bosses " + std::to_string(DontShowLootPopupInCombat()) +
              ", of clan bosses " + std::to_string(DontShowLootPopupInClanBossFight()));
    WhileActive(bossLootPopup.OnTurnedOn, [] { SetDontShowLootPopupInCombat(false); });
    WhileActive(bossLootPopup.OnTurnedOff, [] { SetDontShowLootPopupInCombat(true); });
    WhileActive(clanBossLootPopup.OnTurnedOn, [] { SetDontShowLootPopupInClanBossFight(false); });
    WhileActive(clanBossLootPopup.OnTurnedOff, [] { SetDontShowLootPopupInClanBossFight(true); });
}

void SettingsPopupPopupsTab::Setup()
{
    bossLootPopup.SetOn(!SettingsManager::DontShowLootPopupInCombat());
    clanBossLootPopup.SetOn(!SettingsManager::DontShowLootPopupInClanBossFight());
}
