#include "screens/raids/lobby/RaidsContentPage.h"

#include <QPointer>

#include "messages/RaidMessages.h"
#include "screens/raids/lobby/RaidOffers.h"
#include "session/NetworkClient.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/Popups.h"

namespace
{
const RaidsLobbyManager::Party *Party()
{
    return RaidsLobbyManager::Instance().CurrentParty();
}
} // namespace

RaidsContentPage::RaidsContentPage(ViewModel *parent) : ContentPage(parent, Content::Raids)
{
    ShowSidePanel = false;
    std::vector<GenericPanelManager::Tab> tabs;
    for (const auto type : {RaidType::ReckoningOfTheGods, RaidType::GuardiansOfTheCitadel}) {
        const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type);
        tabs.push_back({level ? level->LevelId : EnumName(type), &entryPages.Add(type)});
    }
    Panels()->SetupRuntimeContent(tabs);
    WhileActive(Panels()->OnTabSelected, [this](int tab) { OnRaidTabSelected(tab); });
    WhileActive(viewOpenLobbies.OnClick, [this] { OnViewOpenLobbiesButtonPressed(); });
    KeepFresh([this] { ShowParty(); }, RaidsLobbyManager::OnPartyChanged);
    whileHidden.Subscribe(RaidsLobbyManager::OnJoined,
                          [] { NavigationManager::Instance().SelectTab(Content::Raids); });
    whileHidden.Subscribe(NetworkEvents::OnOpenRaidLobbiesReceived, [](const auto &message) {
        RaidOffers::SetupOpenRaidLobbies(message.Lobbies, message.RaidType);
    });
    whileHidden.Subscribe(RaidsLobbyManager::OnLeft, [this] {
        if (raidPageToEnterWhenLeavingLobby != RaidType::None)
            EnterRaidTab(raidPageToEnterWhenLeavingLobby);
        raidPageToEnterWhenLeavingLobby = {};
        lobby.recruiting.username.SetText({});
    });
}

/// Shows the lobby while the player is in a party. Also selects the tab of the party's raid, unless the
/// player is about to switch to another raid.
void RaidsContentPage::ShowParty()
{
    const auto *party = Party();
    menu.SetVisible(!party);
    viewOpenLobbies.SetVisible(!party);
    chat.SetActive(party != nullptr);
    lobby.SetActive(party != nullptr);
    if (party && raidPageToEnterWhenLeavingLobby == RaidType::None)
        EnterRaidTab(party->Level->RaidType);
}

/// Asks whether to leave the lobby when the player selects the tab of another raid.
void RaidsContentPage::OnRaidTabSelected(int tab)
{
    const auto type = RaidType(tab + 1);
    const auto *party = Party();
    if (!party || party->Level->RaidType == type)
        return;
    const auto leave = [page = QPointer(this), type] {
        if (page)
            page->raidPageToEnterWhenLeavingLobby = type;
        NetworkClient::SendData(LeaveRaidLobbyMessage());
    };
    // When the dialog closes, selects the tab of the party's raid again, unless the player leaves the party.
    Popups::Ask("are_you_sure", leave, {.actionKey = "leave_raid_lobby"})
        .SetUpCloseAction([page = QPointer(this)] {
            if (page)
                page->ShowParty();
        });
}

void RaidsContentPage::OnViewOpenLobbiesButtonPressed()
{
    NetworkClient::SendAndWait(RequestOpenReckoningOfTheGodsLobbiesMessage{
        .RaidType = RaidType(Panels()->GetIndexOfActiveTab() + 1)});
}
