/*
 * Fills the upgrades tab from the upgrade database and the player's clan. Events about the clan,
 * its membership and the vault all run the same refresh, and showing the tab requests the vault's
 * items.
 */
#include "screens/clan/GuildUpgradesUI.h"

#include "data/player/UpgradeDatabase.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "ui/text/Markup.h"

GuildUpgradesUI::GuildUpgradesUI(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, GuildManager::OnGuildJoinedOrLeft, GuildManager::OnGuildDetailsChanged,
              ClanVault::OnVaultUpdated);
}

void GuildUpgradesUI::OnShown()
{
    ClanVault::Instance().RequestItems(); // some upgrades cost items from the vault
}

void GuildUpgradesUI::Refresh()
{
    const auto *guild = GuildManager::FindOurGuild();
    // Without a clan, the widgets keep their previous content.
    if (!guild)
        return;
    const auto &all = UpgradeDatabase::ClanUpgradeList;
    unlockedCount.SetMarkup(
        Markup::Localized("unlocked_upgrades", {guild->GetUnlockedUpgradesCount(), all.size()}));
    upgrades.Fill(all, [](ClanUpgradeEntry &entry, const Upgrade *upgrade) { entry.Setup(*upgrade); });
}
