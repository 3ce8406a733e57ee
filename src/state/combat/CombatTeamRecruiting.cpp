#include "base/StringUtilities.h"
#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/clan/GuildManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

void CombatTeamManager::InvitePlayer(const std::string &username)
{
    if (!team)
        return;
    if (StringUtilities::EqualsIgnoringCase(username, PlayerData::Instance().Username))
        Popups::ShowLocalized("cant_do_that");
    else if (team->Members().size() >= MAX_MEMBERS)
        Popups::ShowLocalized("group_is_full");
    else if (!username.empty())
        NetworkClient::SendAndWait(SendCombatTeamInvitationMessage{.ToUsername = username});
}

void CombatTeamManager::InviteClan()
{
    const auto *clan = GuildManager::FindOurGuild();
    if (!clan)
        return Popups::ShowLocalized("player_not_in_a_guild");
    bool isAnybodyHere = false;
    for (const auto &[name, member] : clan->AllMembers)
        if (member.IsOnline && name != PlayerData::Instance().Username) {
            NetworkClient::SendData(SendCombatTeamInvitationMessage{.ToUsername = name});
            isAnybodyHere = true;
        }
    Popups::ShowLocalized(isAnybodyHere ? "invited_guild_members_count" : "no_online_guild_members");
}

void CombatTeamManager::OpenLobby()
{
    NetworkClient::SendData(OpenUpCombatLobbyMessage());
    opening.Open();
    Popups::ShowLocalized("your_lobby_is_now_open", {LobbyOpening::CooldownMinutes});
    OnTeamChanged();
}
