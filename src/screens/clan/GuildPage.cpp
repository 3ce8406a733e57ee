#include "screens/clan/GuildPage.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "screens/clan/ClanInvitationsPopup.h"
#include "session/NetworkClient.h"
#include "state/clan/ClanInvitations.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// The popups that are closed when the player has left the clan.
constexpr HardPopup PopupsOfClan[] = {HardPopup::HouseInfoPopup,
                                      HardPopup::GuildMemberPopup,
                                      HardPopup::VaultItemInteractionPopup,
                                      HardPopup::QuestItemInteractionPopup,
                                      HardPopup::GuildHousesPopup,
                                      HardPopup::GuildLogsPopup,
                                      HardPopup::ClanBulletinPopup,
                                      HardPopup::ClanDeletionPopup};

ToastOptions OpenInvitationsOnClick()
{
    return {.onClickAction = [] { Popups::Open<ClanInvitationsPopup>(); }};
}
} // namespace

GuildPage::GuildPage(ViewModel *parent) : ContentPage(parent, Content::Guild)
{
    for (const auto &tab : TabsOfClan())
        tab.Panel->SetActive(false);
    for (auto *event : {&PlayerData::OnLoginDataInitialized, &GuildManager::OnGuildJoinedOrLeft,
                        &GuildListener::OnMembersChanged})
        subscriptions.Subscribe(*event, [this] { SetupTabs(); });
    subscriptions.Subscribe(PlayerData::OnLoginDataInitialized, [this] { AnnounceInvitations(); });
    subscriptions.Subscribe(GuildManager::OnGuildJoinedOrLeft, [this] { OnClanGone(); });
    subscriptions.Subscribe(NetworkEvents::OnGuildInviteReceived,
                            [](const ReceiveGuildInviteMessage &invitation) {
                                Popups::ShowLocalizedToast("guild_invitation_title", "guild_invitation_body",
                                                           {invitation.PlayerInviting, invitation.GuildName},
                                                           OpenInvitationsOnClick());
                            });
    // After the player has joined a clan, requests the clan's recruitment settings, because
    // `PlayerJoinedGuildMessage` does not contain them.
    WhileActive(NetworkEvents::OnPlayerJoinedGuild, [](const PlayerJoinedGuildMessage &message) {
        if (PlayerData::IsOwnName(message.PlayerJoining))
            NetworkClient::SendData(RequestGuildStateMessage());
    });
    subscriptions.Subscribe(ClanEventParty::OnEntered,
                            [this] { EnterClanPage(Panels()->GetTabIndex(events)); });
    subscriptions.Subscribe(ClanBossParty::OnEntered,
                            [this] { EnterClanPage(Panels()->GetTabIndex(bosses)); });
    KeepFresh([this] { ShowHeader(); }, GuildManager::OnGuildJoinedOrLeft,
              GuildManager::OnGuildDetailsChanged, GuildListener::OnMembersChanged);
}

void GuildPage::OnShown()
{
    if (GuildManager::FindOurGuild())
        NetworkClient::SendData(RequestGuildStateMessage());
    Start(RequestStateDaily());
}

void GuildPage::EnterClanPage(int tabIndex)
{
    if (Panels()->GetIndexOfActiveTab() != tabIndex)
        Panels()->SelectPanel(tabIndex);
}

std::vector<GenericPanelManager::Tab> GuildPage::TabsOfClan()
{
    return {{"clan", &clan},
            {"vault", &vault},
            {"quests", &quests},
            {"upgrades", &upgrades},
            {"clan_events", &events},
            {"clan_bosses", &bosses},
            {"management", &management}};
}

/// Updates the tabs. Keeps the current tab open if it still exists, otherwise opens the first one.
void GuildPage::SetupTabs()
{
    const bool hasClan = GuildManager::FindOurGuild();
    auto tabs = hasClan ? TabsOfClan() : std::vector<GenericPanelManager::Tab>();
    if (!GuildManager::PlayerIsAdmin() || PlayerData::Instance().GameMode == GameMode::Ironman)
        std::erase_if(tabs, [&](const auto &tab) { return tab.Panel == &management; });
    std::vector<ViewModel *> panels;
    for (const auto &tab : tabs)
        panels.push_back(tab.Panel);
    noClan.SetActive(!hasClan);
    if (panels == shownPanels)
        return;

    const int open = Panels()->GetIndexOfActiveTab();
    const auto *openPanel = open >= 0 ? shownPanels[size_t(open)] : nullptr;
    for (auto *panel : shownPanels)
        panel->SetActive(false);
    shownPanels = panels;
    Panels()->SetupRuntimeContent(tabs, false);
    const auto openTab = std::ranges::find(panels, openPanel);
    Panels()->SelectPanel(openTab == panels.end() ? 0 : int(openTab - panels.begin()));
}

void GuildPage::ShowHeader()
{
    const auto *guild = GuildManager::FindOurGuild();
    clanName.SetText(guild ? guild->Name : "");
    if (!guild)
        return;
    const bool isIronman = PlayerData::Instance().GameMode == GameMode::Ironman;
    memberCount.SetMarkup(Markup::Localized(
        "guild_members",
        {guild->AllMembers.Size(), isIronman ? 1 : SettingsDatabase::SharedSettings().GuildMaxMembers}));
    credits.SetMarkup(Markup::Localized("clan_credits_amount", {NumberFormat::Grouped(guild->ClanCredits)}));
}

void GuildPage::AnnounceInvitations()
{
    auto toast = OpenInvitationsOnClick();
    toast.customAnimationTime = 15;
    if (const auto count = ClanInvitations::Instance().ClanNames().size(); count > 0)
        Popups::ShowLocalizedToast("guild_update", "new_guild_invitations", {count}, std::move(toast));
}

void GuildPage::OnClanGone()
{
    if (!GuildManager::FindOurGuild())
        for (const auto popup : PopupsOfClan)
            PopupManager::Instance().ClosePopupIfActive(popup);
}

/// Requests the clan's new daily data after midnight, with a random delay of 20 to 60 seconds, so that not
/// all clients send the request at the same time.
Routine<> GuildPage::RequestStateDaily()
{
    for (;;) {
        const std::chrono::duration<double> untilMidnight =
            GameTime::Now().Date() + std::chrono::days(1) - GameTime::Now();
        co_await Clock::Seconds(untilMidnight.count() + 20 + 40 * random.NextDouble());
        NetworkClient::SendData(RequestGuildStateMessage());
    }
}
