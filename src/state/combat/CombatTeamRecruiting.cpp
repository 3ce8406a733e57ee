#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/InviteClan.h"
#include "state/combat/CombatTeamManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void CombatTeamManager::InvitePlayer(const std::string &username)
{
    if (!team)
        return;
    if (PlayerData::IsOwnNameAsTyped(username))
        Popups::ShowError("cant_do_that");
    else if (team->Members().size() >= MAX_MEMBERS)
        Popups::ShowError("group_is_full");
    else if (!username.empty()) {
        clanInvitations.erase(username);
        NetworkClient::SendAndWait(SendCombatTeamInvitationMessage{.ToUsername = username});
    }
}

void CombatTeamManager::InviteClan()
{
    if (!team)
        return;
    if (team->Members().size() >= MAX_MEMBERS)
        return Popups::ShowError("group_is_full");
    InviteClanMembers([this](const std::string &name) {
        if (team->Find(name))
            return;
        clanInvitations.insert(name);
        NetworkClient::SendData(SendCombatTeamInvitationMessage{.ToUsername = name});
    });
}

void CombatTeamManager::OpenLobby()
{
    NetworkClient::SendData(OpenUpCombatLobbyMessage());
    opening.Open();
    Popups::ShowSuccess("your_lobby_is_now_open", {LobbyOpening::CooldownMinutes});
    OnTeamChanged();
}
