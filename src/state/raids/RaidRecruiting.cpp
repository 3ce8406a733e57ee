#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountLimits.h"
#include "state/clan/InviteClan.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/popups/Popups.h"

void RaidsLobbyManager::InvitePlayer(const std::string &username)
{
    if (party && !AccountLimits::RejectIfIronman() && !username.empty())
        NetworkClient::SendData(InvitePlayerToRaidsMessage{
            .Username = username, .RaidType = party->Level->RaidType, .RequestResponse = true});
}

void RaidsLobbyManager::InviteClan()
{
    if (!party || AccountLimits::RejectIfIronman())
        return;
    InviteClanMembers([this](const std::string &name) {
        if (!party->Find(name))
            NetworkClient::SendData(
                InvitePlayerToRaidsMessage{.Username = name, .RaidType = party->Level->RaidType});
    });
}

void RaidsLobbyManager::OpenLobby()
{
    NetworkClient::SendData(OpenRaidLobbyToOtherPlayersMessage());
    opening.Open();
    Popups::ShowSuccess("your_lobby_is_now_open", {LobbyOpening::CooldownMinutes});
    OnPartyChanged();
}
