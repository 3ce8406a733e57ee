/*
 * Turns group invitations and open combat lobbies into rows for two popups. Both paths resolve a
 * task id to a monster label, build a localized text from it and attach callbacks that act on that
 * row's invitation or lobby. Accepting or declining goes through the invitation manager, while
 * applying to a lobby goes through the activity manager and sends a message to the server.
 */
#include "screens/combat/group/GroupOffers.h"

#include <algorithm>

#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/GroupInvitationManager.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
/// The name and picture of a monster. Monsters that are missing in the client's data get a placeholder,
/// because the server may be newer.
struct MonsterLabel {
    explicit MonsterLabel(int taskId)
    {
        // For an unknown id both fields keep their defaults: "?" as the name and an empty picture
        // path.
        if (const auto *task = TaskDatabase::FindTask(TaskType::Combat, taskId)) {
            Name = Markup::Localized(task->Name);
            Picture = "Combat/" + task->Name;
        }
    }

    Markup::TrustedText Name{"?"};
    std::string Picture;
};

std::vector<PartyInvitation> ReadInvitations()
{
    std::vector<PartyInvitation> list;
    // Without a manager the list stays empty.
    if (GroupInvitationManager::Exists())
        for (const auto &invitation : GroupInvitationManager::Instance().ActiveInvitations()) {
            const MonsterLabel monster(invitation.TaskId);
            // The callbacks capture by value, because `invitation` is a loop reference and the
            // buttons are pressed long after the loop has ended.
            list.push_back(
                {.Text =
                     Markup::Localized("group_invition_from_player", {invitation.FromUsername, monster.Name}),
                 .Picture = monster.Picture,
                 .Accept = [=] { GroupInvitationManager::Instance().AcceptInvitation(invitation); },
                 .Decline = [=] { GroupInvitationManager::Instance().DeclineInvitation(invitation); }});
        }
    return list;
}

bool Apply(const OpenCombatLobby &lobby)
{
    // The callback holds `lobby` by reference, so it has to run before this function returns.
    return ActivityManager::Apply(Activity::GroupLobby, [&] {
        Log::Info("Applying to " + lobby.LeaderUsername + "'s combat lobby");
        NetworkClient::SendData(ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = lobby.LeaderUsername,
                                                          .TaskId = lobby.TaskId});
    });
}

OpenLobby Describe(const OpenCombatLobby &lobby)
{
    const MonsterLabel monster(lobby.TaskId);
    // `Apply` captures a copy of the lobby, because the vector it comes from is destroyed when
    // `SetupOpenCombatLobbies` returns.
    return {.Text = Markup::Localized("open_combat_lobby_entry_text",
                                      {lobby.LeaderUsername, monster.Name, lobby.Members,
                                       CombatTeamManager::MAX_MEMBERS, lobby.LastBroadcastMinutesAgo}),
            .Picture = monster.Picture,
            .Apply = [=] { return Apply(lobby); }};
}
} // namespace

void GroupOffers::OpenGroupInvitationsPopup()
{
    // Passes the function rather than its result, so that the list can be read again when
    // `OnChanged` is emitted.
    if (!GroupInvitationManager::Instance().ActiveInvitations().empty())
        Popups::Open<GroupInvitationsPopup>(ReadInvitations, GroupInvitationManager::OnChanged);
}

void GroupOffers::SetupOpenCombatLobbies(const std::string &zoneKey, std::vector<OpenCombatLobby> lobbies)
{
    // Fewest minutes first. Lobbies with equal times keep the order in which they were passed: 5,
    // 2, 5 becomes 2, 5, 5 with the same 5 still ahead.
    std::ranges::stable_sort(lobbies, {}, &OpenCombatLobby::LastBroadcastMinutesAgo);
    std::vector<OpenLobby> rows;
    std::ranges::transform(lobbies, std::back_inserter(rows), Describe);
    // An empty `zoneKey` selects the general title. The popup opens even if there are no rows.
    Popups::Open<OpenLobbiesPopup>(
        zoneKey.empty() ? Markup::Localized("open_lobbies")
                        : Markup::Localized("open_combat_zone_lobbies", {Markup::Localized(zoneKey)}),
        rows);
}
