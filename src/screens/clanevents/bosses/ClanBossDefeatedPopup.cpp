/*
 * Shows the loot of a clan boss fight, with the kills, the items of each player and the most
 * recent loot. `Setup` only decides whether the popup is visible, while the content comes from the
 * fight manager whenever loot is received.
 */
#include "screens/clanevents/bosses/ClanBossDefeatedPopup.h"

#include "data/clanevents/ClanBossDatabase.h"
#include "data/settings/SettingsManager.h"
#include "engine/LocalizationManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "ui/text/Markup.h"

ClanBossDefeatedPopup::ClanBossDefeatedPopup()
{
    KeepFresh([this] { Refresh(); }, ClanBossFightManager::OnLootReceived);
}

void ClanBossDefeatedPopup::Setup(bool automaticallyOpened)
{
    // The setting only stops the popup from opening by itself. If it is already open, or the
    // player asked for it, it is shown anyway.
    if (automaticallyOpened && !IsOpen() && SettingsManager::DontShowLootPopupInClanBossFight())
        Close();
    else
        Show();
}

void ClanBossDefeatedPopup::Refresh()
{
    const auto &fight = ClanBossFightManager::Instance();
    const auto &winnings = fight.FightLoot();
    // If no boss is found, the title keeps its previous text.
    if (const auto *boss = fight.BossOfFightLoot())
        title.SetMarkup(Markup::Localized("your_clan_has_defeated_boss",
                                          {Markup::Localized(boss->BossNameLocalizationKey)}));
    kills.SetText(
        LocalizationManager::GetLocalizedValue("total_kills_amount", std::to_string(winnings.Kills)));
    players.Fill({winnings.ItemsByUsername.begin(), winnings.ItemsByUsername.end()});
    mostRecentLoot.Fill(winnings.MostRecent);
}
