/*
 * Lets leaders open their combat group to everyone and lets other players apply to join it. The
 * constructor registers a handler for each request, and those sent by a leader act on the group
 * that `FindLedBy` returns. Pending applications are kept in the group's `Applicants`: `Apply`
 * inserts the player, and accepting or declining erases it again. An application therefore has to
 * come before the leader's answer, and conditions checked when applying are checked again when
 * accepting, because they may have changed in between.
 */
#include "server/combat/OpenLobbies.h"

#include "data/combat/CombatZones.h"
#include "messages/CombatMessages.h"

OpenLobbies::OpenLobbies(GameServer &gameServer, Parties &parties, Players &players, CombatGroups &groups)
    : gameServer(gameServer), parties(parties), players(players), groups(groups)
{
    gameServer.Handle<OpenUpCombatLobbyMessage>([this](auto &session, const auto &) {
        // A request from a player who leads no group is dropped without a reply.
        if (auto *group = FindLedBy(*session.Player)) {
            group->Open();
            OnOpened(*group);
        }
    });
    gameServer.Handle<RequestOpenCombatLobbiesByZoneMessage>([this](auto &session, const auto &request) {
        this->gameServer.Send(session,
                              ReceiveOpenCombatLobbiesByZoneMessage{.Lobbies = List(request.ZoneId)});
    });
    gameServer.Handle<ApplyToCombatLobbyMessage>([this](auto &session, const auto &request) {
        const bool isAccepted = Apply(*session.Player, request);
        this->gameServer.Send(session, ApplicationToCombatLobbyResultMessage{.Success = isAccepted});
    });
    gameServer.Handle<AcceptCombatLobbyApplicationMessage>(
        [this](auto &session, const auto &request) { Accept(session, request.Applicant); });
    gameServer.Handle<DeclineCombatLobbyApplicationMessage>([this](auto &session, const auto &request) {
        // An unknown name and a missing group are ignored alike, and this handler sends no message
        // to the applicant or the leader.
        const auto *applicant = this->players.Find(request.Username);
        if (auto *group = FindLedBy(*session.Player); group && applicant)
            group->Applicants.erase(applicant);
    });
}

CombatGroup *OpenLobbies::FindLedBy(const Player &leader)
{
    auto *group = parties.FindByPlayer<CombatGroup>(leader);
    return group && group->IsLedBy(leader) ? group : nullptr;
}

std::vector<OpenCombatLobby> OpenLobbies::List(int zoneId)
{
    const auto zones = CombatZones::GetNameKeys();
    std::vector<OpenCombatLobby> lobbies;
    // The zone number comes from the client. The cast to `size_t` turns a negative number into a
    // huge one, so the single comparison with `zones.size()` rejects both -1 and numbers past the
    // end before the index is used.
    for (const auto *group : parties.All<CombatGroup>())
        if (group->IsOpen() && !groups.IsFighting(*group) && size_t(zoneId) < zones.size() &&
            group->Monster.IdentifiableType == zones[size_t(zoneId)])
            lobbies.push_back({.LeaderUsername = group->Leader().Username,
                               .Members = std::uint8_t(group->Members.size()),
                               .LastBroadcastMinutesAgo = group->MinutesSinceOpening(),
                               .TaskId = std::uint8_t(group->Monster.TaskId)});
    return lobbies;
}

bool OpenLobbies::Apply(Player &applicant, const ApplyToCombatLobbyMessage &request)
{
    const auto *leader = players.Find(request.CombatLobbyLeaderUsername);
    auto *group = leader ? FindLedBy(*leader) : nullptr;
    // `group` has to be tested first because the later conditions dereference it. It also proves
    // that `leader` is not null. The task is compared because the leader's group may have another
    // monster than the one the applicant saw in the list.
    if (!group || group->Monster.TaskId != request.TaskId || !group->IsOpen() || group->Find(applicant) ||
        groups.FindJoinError(*group, applicant) != GroupInvitationResponse::success)
        return false;
    group->Applicants.insert(&applicant);
    gameServer.Notify(*leader, ReceiveApplicationToCombatLobbyMessage{.Applicant = applicant.Username});
    return true;
}

/// Accepts an application, unless the applicant has joined another group since. An applicant who has started
/// a fight gets an invitation instead, so that the client asks the player first.
void OpenLobbies::Accept(GameServer::Session &session, const std::string &username)
{
    auto *group = FindLedBy(*session.Player);
    auto *applicant = players.Find(username);
    auto error = GroupInvitationResponse::application_expired;
    // The erase is both the test for a pending application and its removal, so an application can
    // be answered only once. If the applicant has no session, the application is used up and the
    // error stays `application_expired`.
    if (group && applicant && group->Applicants.erase(applicant) > 0 && gameServer.Find(*applicant))
        error = groups.HasPartyMembers(*applicant) ? GroupInvitationResponse::player_is_busy
                                                   : groups.FindJoinError(*group, *applicant);
    if (error == GroupInvitationResponse::success) {
        // Joining directly requires an applicant without a fight or a party. This path returns
        // early, so the response at the end is not sent from here.
        if (!applicant->Fight && !parties.FindByPlayer(*applicant))
            return groups.Join(*group, *applicant);
        error = groups.Invite(*session.Player, username);
    }
    // Also reached after an invitation, in which case the result of `Invite` is passed on to the
    // leader.
    gameServer.Send(session, CombatGroupJoinResponseMessage{.Response = error});
}
