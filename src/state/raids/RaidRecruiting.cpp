#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/InviteClan.h"
#include "state/player/PlayerData.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// He is told so.
bool PlaysAlone()
{
    const bool alone = PlayerData::Instance().GameMode == GameMode::Ironman;
    if (alone)
        Popups::ShowLocalized("cant_do_that_in_ironman");
    return alone;
}
} // namespace

void RaidsLobbyManager::InvitePlayer(const std::string &username)
{
    if (party && !PlaysAlone() && !username.empty())
        NetworkClient::SendData(InvitePlayerToRaidsMessage{
            .Username = username, .RaidType = party->Level->RaidType, .RequestResponse = true});
}

void RaidsLobbyManager::InviteClan()
{
    if (!party || PlaysAlone())
        return;
    InviteClanMembers([type = party->Level->RaidType](const std::string &name) {
        NetworkClient::SendData(InvitePlayerToRaidsMessage{.Username = name, .RaidType = type});
    });
}

void RaidsLobbyManager::OpenLobby()
{
    NetworkClient::SendData(OpenRaidLobbyToOtherPlayersMessage());
    opening.Open();
    Popups::ShowLocalized("your_lobby_is_now_open", {LobbyOpening::CooldownMinutes});
    OnPartyChanged();
}
