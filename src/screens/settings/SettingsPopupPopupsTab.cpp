#include "screens/settings/SettingsPopupPopupsTab.h"

#include "data/settings/SettingsManager.h"

SettingsPopupPopupsTab::SettingsPopupPopupsTab(Screen *above) : ISettingsPopupTab(above, SettingsTab::Popups)
{
    using namespace SettingsManager;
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
