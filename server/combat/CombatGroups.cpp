#include "server/combat/CombatGroups.h"

#include "data/exterminating/ExterminatingDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "server/combat/BossKeys.h"
#include "server/combat/Fighters.h"

using enum GroupInvitationResponse;

namespace
{
CombatTeamPlayer DescribeMember(const Party::Member &member)
{
    auto record = Describe(*member.Player);
    record.IsReady = member.IsReady;
    return record;
}
} // namespace

CombatGroups::CombatGroups(GameServer &gameServer, Parties &parties, Players &players, Fights &fights,
                           Quests &quests, ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids)
    : gameServer(gameServer), parties(parties), players(players), fights(fights), quests(quests),
      events(events), bosses(bosses), raids(raids)
{
    // A player who leaves the party also leaves the fight, and vice versa. This happens in a single step, so
    // that the other members always have the same index in the party and in the fight.
    subscriptions.Subscribe(parties.OnLeft, std::bind_front(&CombatGroups::OnLeft, this));
    subscriptions.Subscribe(fights.OnLeftGroup, std::bind_front(&Parties::Leave, &parties));
    gameServer.Handle<CreateCombatTeamMessage>(std::bind_front(&CombatGroups::Create, this));
    gameServer.Handle<SendCombatTeamInvitationMessage>([this](auto &session, const auto &request) {
        const auto *invited = this->players.Find(request.ToUsername);
        if (invited && invited->GameMode == GameMode::Ironman)
            return this->gameServer.Send(session, ErrorMessage{.Error = ErrorType::CantInviteIronmanToParty});
        if (invited && !invited->IsVerified)
            return this->gameServer.Send(session,
                                         ErrorMessage{.Error = ErrorType::OtherPlayerNeedsToBeRegistered});
        this->gameServer.Send(
            session, CombatGroupJoinResponseMessage{.Response = Invite(*session.Player, request.ToUsername)});
    });
    gameServer.Handle<AcceptCombatTeamInvitationMessage>([this](auto &session, const auto &request) {
        // Only sends errors. After a success, the client gets the list of the lobby's members instead.
        if (const auto error = Accept(*session.Player, request.TeamLeaderUsername); error != success)
            this->gameServer.Send(session, CombatGroupJoinResponseMessage{.Response = error});
    });
    gameServer.Handle<ReadyForCombatMessage>(
        [this](auto &session, const auto &) { ToggleReady(*session.Player); });
    gameServer.Handle<StartCombatMessage>(std::bind_front(&CombatGroups::Start, this));
    gameServer.Handle<LeaveCombatLobbyMessage>([this](auto &session, const auto &) {
        if (this->parties.FindByPlayer<CombatGroup>(*session.Player))
            this->parties.Leave(*session.Player);
    });
    gameServer.Handle<RequestKickCombatGroupMemberMessage>(
        [this](auto &session, const auto &request) { Kick(session, request.MemberUsername, false); });
    gameServer.Handle<RequestKickBlockCombatGroupMemberMessage>(
        [this](auto &session, const auto &request) { Kick(session, request.MemberUsername, true); });
}

void CombatGroups::Create(GameServer::Session &session, const CreateCombatTeamMessage &request)
{
    auto &player = *session.Player;
    const auto *monster = TaskDatabase::FindTask(TaskType::Combat, request.TaskId);
    if (!monster || monster->Disabled || !monster->CanBeTeamed ||
        !ExterminatingDatabase::MayFight(*monster, player) || !player.IsVerified ||
        player.GameMode == GameMode::Ironman)
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    parties.Create<CombatGroup>(player, *monster);
    quests.Count(player, QuestFilters::OfType(QuestType::CreateCombatGroup));
}

bool CombatGroups::HasPartyMembers(const Player &player) const
{
    const auto *party = parties.FindByPlayer(player);
    return party && party->Members.size() > 1;
}

GroupInvitationResponse CombatGroups::FindJoinError(const CombatGroup &group, const Player &player) const
{
    if (IsFighting(group) || group.IsFull())
        return application_expired;
    if (!ExterminatingDatabase::MayFight(group.Monster, player))
        return exterminating_monster_not_assigned;
    // Players in a clan event, a clan boss fight or a raid cannot join.
    if (events.FindByPlayer(player) || bosses.FindByPlayer(player) || raids.IsRaiding(player))
        return player_is_busy;
    return !player.IsVerified || player.GameMode == GameMode::Ironman || group.Excluded.contains(&player)
               ? generic_failure
               : success;
}

GroupInvitationResponse CombatGroups::Invite(Player &leader, const std::string &username)
{
    auto *group = parties.FindByPlayer<CombatGroup>(leader);
    auto *invited = players.Find(username);
    if (!group || !group->IsLedBy(leader) || invited == &leader)
        return generic_failure;
    if (!invited || !gameServer.Find(*invited))
        return player_not_found;
    if (HasPartyMembers(*invited))
        return player_is_busy;
    if (const auto error = FindJoinError(*group, *invited); error != success)
        // Replaces `application_expired`, which the client does not expect for invitations.
        return error == application_expired ? generic_failure : error;
    group->Invited.insert(invited);
    gameServer.Notify(*invited, ReceiveCombatTeamInvitationMessage{.FromUsername = leader.Username,
                                                                   .TaskId = group->Monster.TaskId});
    return success;
}

GroupInvitationResponse CombatGroups::Accept(Player &invited, const std::string &leaderName)
{
    const auto *leader = players.Find(leaderName);
    auto *group = leader ? parties.FindByPlayer<CombatGroup>(*leader) : nullptr;
    if (!group || !group->IsLedBy(*leader) || !group->Invited.contains(&invited))
        return application_expired;
    const auto error = FindJoinError(*group, invited);
    if (error == success)
        Join(*group, invited);
    return error;
}

void CombatGroups::Join(CombatGroup &group, Player &player)
{
    fights.End(player);
    InformNewMemberOfExistinGroupMembersMessage welcome{
        .TaskId = group.Monster.TaskId,
        .NpcAttackStyleWeakness =
            group.Monster.ItemIdRequired > 0 ? group.Leader().DrawnWeakness : AttackStyle::None};
    for (const auto &member : group.Members)
        welcome.ExistingMembers.push_back(DescribeMember(member));
    parties.Join(group, player);
    gameServer.Notify(player, welcome);
    Notify(group,
           InformExistingMembersOfNewGroupMemberMessage{.NewMember = DescribeMember(group.Members.back())},
           &player);
}

void CombatGroups::ToggleReady(Player &player)
{
    auto *group = parties.FindByPlayer<CombatGroup>(player);
    if (!group || group->IsLedBy(player) || IsFighting(*group))
        return;
    auto &isReady = group->Find(player)->IsReady;
    isReady = !isReady;
    Notify(*group, ReadyForCombatMessage{.Username = player.Username});
}

/// Members cannot be kicked from a fight that has cost a key. Otherwise the leader could kick them before the
/// last hit, to get all the loot.
void CombatGroups::Kick(GameServer::Session &session, const std::string &username, bool preventRejoining)
{
    auto *group = parties.FindByPlayer<CombatGroup>(*session.Player);
    auto *kicked = players.Find(username);
    const bool mayKick = group && kicked && group->IsLedBy(*session.Player) && group->Find(*kicked) &&
                         kicked != session.Player && !BossKeys::IsInFightWithKey(*kicked);
    if (mayKick) {
        if (preventRejoining)
            group->Excluded.insert(kicked);
        kicker = session.Player;
        parties.Leave(*kicked);
        kicker = nullptr;
        gameServer.Notify(*kicked, ResponseKickCombatGroupMemberMessage{.MemberUsername = kicked->Username,
                                                                        .Success = true});
    }
    gameServer.Send(session,
                    ResponseKickCombatGroupMemberMessage{.MemberUsername = username, .Success = mayKick});
}

void CombatGroups::Start(GameServer::Session &session, const StartCombatMessage &request)
{
    auto &player = *session.Player;
    const auto *group = parties.FindByPlayer<CombatGroup>(player);
    if (!group || group->Members.size() == 1) {
        fights.Start(session, request);
        if (group && player.Fight) // otherwise the fight was rejected, and the player stays in the lobby
            parties.Leave(player);
        return;
    }
    if (IsFighting(*group) || !group->IsLedBy(player) || !group->IsReady() ||
        !BossKeys::CanFight(player, group->Monster))
        return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    fights.Begin(group->Players(), group->Monster);
}

void CombatGroups::OnLeft(Party &party, Player &player)
{
    const auto *group = dynamic_cast<CombatGroup *>(&party);
    if (group && fights.IsInGroup(player))
        fights.End(player);
    if (!group || group->Members.empty())
        return;
    if (IsFighting(*group))
        Notify(*group, PlayerLeftGroupCombatMessage{.Username = player.Username}, kicker);
    else
        Notify(*group, PlayerLeftCombatLobbyMessage{.Username = player.Username}, kicker);
}
