/*
 * Lists the upgrades and resets one or all of them for the player and the clan. Each reset sends a
 * request, clears the player's local upgrades and then, if there is a clan, the clan's local data.
 * Finally a message tells the user to reopen the upgrade page.
 */
#include "screens/debug/DebugUpgradesPanel.h"

#include "base/EnumKey.h"
#include "data/player/UpgradeDatabase.h"
#include "messages/DebugMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/Popups.h"

namespace
{
Markup::TrustedText NameOf(UpgradeType type)
{
    // The key of the enum value doubles as the localization key of its name.
    return Markup::Localized(EnumKey(type));
}
} // namespace

DebugUpgradesEntry::DebugUpgradesEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(reset.OnClick, [this] { OnResetButtonPressed(); });
}

void DebugUpgradesEntry::Setup(UpgradeType type)
{
    this->type = type;
    name.SetMarkup(NameOf(type));
    name.SetIcon(EnumName(type));
}

void DebugUpgradesEntry::OnResetButtonPressed() const
{
    NetworkClient::SendData(DebugClearUpgradeMessage{.UpgradeType = type});
    UpgradeManager::Instance().DebugClearUpgrade(type);
    // Null if the player is in no clan; then only the player's upgrade is reset.
    if (auto *clan = GuildManager::FindOurGuild()) {
        clan->DebugResetUpgrade(type);
        // Comes after the reset, so that listeners read the changed clan data.
        GuildManager::OnGuildDetailsChanged();
    }
    Popups::ShowMessage(NameOf(type) +
                        " has been reset. If you're currently viewing the upgrade page, leave it "
                        "and re-enter to see the upgrades updated.");
}

DebugUpgradesPanel::DebugUpgradesPanel(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(resetAll.OnClick, [] { OnResetAllButtonPressed(); });
}

void DebugUpgradesPanel::Setup()
{
    std::vector<UpgradeType> all;
    // Values of the enum without an entry in the database get no row.
    for (const auto &member : MembersOf<UpgradeType>().All())
        if (const auto type = UpgradeType(member.value); UpgradeDatabase::Upgrades.Contains(type))
            all.push_back(type);
    upgrades.Fill(all);
}

void DebugUpgradesPanel::OnResetAllButtonPressed()
{
    // A single request covers all upgrades, so this does not depend on which rows are shown.
    NetworkClient::SendData(DebugClearAllUpgradeMessage());
    UpgradeManager::Instance().DebugClearAllUpgrades();
    if (auto *clan = GuildManager::FindOurGuild()) {
        clan->DebugResetAllUpgrades();
        GuildManager::OnGuildDetailsChanged();
    }
    Popups::ShowMessage(
        "All your upgrades have been reset. If you're currently viewing the upgrade page, leave "
        "it and re-enter to see the upgrades updated.");
}
