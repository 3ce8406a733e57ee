#include "server/raids/RaidLobbies.h"

#include <algorithm>

#include "data/skilling/SkillManager.h"
#include "messages/ClanEventMessages.h"
#include "messages/CombatMessages.h"
#include "messages/MessageType.h"

using enum ErrorType;

namespace
{
int CountBossKills(const Player &player)
{
    int kills = 0;
    for (const auto &[type, count] : player.Kills)
        if (type != PvmStatType::ReckoningOfTheGods && type != PvmStatType::GuardiansOfTheCitadel)
            kills += count;
    return kills;
}

RaidPlayerStatsMessage GetStats(const Player &player)
{
    RaidPlayerStatsMessage stats{.Username = player.Username};
    for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
        stats.Levels.Add(skill, player.GetLevel(skill));
    return stats;
}
} // namespace

RaidLobbies::RaidLobbies(GameServer &gameServer, Parties &parties, Players &players, Fights &fights,
                         ClanEvents &events, ClanBosses &bosses, RaidRuns &runs)
    : gameServer(gameServer), parties(parties), players(players), fights(fights), events(events),
      bosses(bosses), runs(runs)
{
    subscriptions.Subscribe(parties.OnLeft, std::bind_front(&RaidLobbies::OnLeft, this));
    AddMemberHandlers();
    AddLeaderHandlers();
    using enum MessageType;
    gameServer.Forbid({StartCombatMessage, CreateCombatTeamMessage, AcceptCombatTeamInvitationMessage,
                       ApplyToCombatLobbyMessage, InviteClanToEventMessage, JoinClanEventMessage,
                       StartClanEventMessage, JoinMinigameMessage, InviteClanToBossFightMessage,
                       JoinClanBossFightMessage, StartClanBossFightMessage, JoinClanBossFightMidRunMessage},
                      [this](const Player &player) {
                          return IsRaiding(player) ? std::optional(CantDoThatWhileInRaid) : std::nullopt;
                      });
}

void RaidLobbies::AddMemberHandlers()
{
    gameServer.Handle<CreateRaidsLobbyMessage>(
        [this](auto &session, const auto &request) { Create(session, request.RaidType); });
    gameServer.Handle<AcceptRaidInvitationMessage>([this](auto &session, const auto &request) {
        if (const auto error = Accept(*session.Player, request.Username))
            gameServer.Send(session, ErrorMessage{.Error = *error});
    });
    gameServer.Handle<RaidDeclineInvitationMessage>([this](auto &session, const auto &request) {
        const auto *inviter = players.Find(request.InvitingPlayerName);
        if (auto *party = inviter ? parties.FindByPlayer<RaidParty>(*inviter) : nullptr)
            party->Invited.erase(session.Player);
    });
    gameServer.Handle<MarkRaidMemberReadyMessage>(
        [this](auto &session, const auto &) { ToggleReady(*session.Player); });
    gameServer.Handle<LeaveRaidLobbyMessage>([this](auto &session, const auto &) {
        if (parties.FindByPlayer<RaidParty>(*session.Player))
            parties.Leave(*session.Player);
    });
    gameServer.Handle<RequestRaidPlayerStatsMessage>([this](auto &session, const auto &request) {
        const auto *member = players.Find(request.Username);
        const auto *party = parties.FindByPlayer<RaidParty>(*session.Player);
        if (party && member && party->Find(*member))
            gameServer.Send(session, GetStats(*member));
    });
}

void RaidLobbies::AddLeaderHandlers()
{
    gameServer.Handle<InvitePlayerToRaidsMessage>([this](auto &session, const auto &request) {
        const auto error = Invite(*session.Player, request.Username);
        if (!request.RequestResponse)
            return;
        if (error)
            return gameServer.Send(session, ErrorMessage{.Error = *error});
        gameServer.Send(session, InvitePlayerToRaidsMessage{.Username = session.Player->Username,
                                                            .RaidType = request.RaidType});
    });
    gameServer.Handle<StartRaidPhaseMessage>([this](auto &session, const auto &) { Start(session); });
    gameServer.Handle<RequestKickRaidGroupMemberMessage>(
        [this](auto &session, const auto &request) { Kick(session, request.MemberUsername, false); });
    gameServer.Handle<RequestKickBlockRaidGroupMemberMessage>(
        [this](auto &session, const auto &request) { Kick(session, request.MemberUsername, true); });
}

RaidParty *RaidLobbies::FindLobbyLedBy(const Player &leader)
{
    auto *party = parties.FindByPlayer<RaidParty>(leader);
    return party && party->IsLedBy(leader) && !IsInRun(*party) ? party : nullptr;
}

/// Returns whether the player is in a raid or in its lobby. Returns false for a bot that is alone in its
/// lobby, so that the bot can still join another party.
bool RaidLobbies::IsRaiding(const Player &player)
{
    const auto *party = parties.FindByPlayer<RaidParty>(player);
    return party && (party->Members.size() > 1 || !player.IsBot());
}

bool RaidLobbies::IsInNonTaskActivity(const Player &player)
{
    return player.Fight || events.FindByPlayer(player) || bosses.FindByPlayer(player) || IsInRun(player);
}

bool RaidLobbies::IsBusy(const Player &player)
{
    return IsInNonTaskActivity(player) || parties.FindByPlayer(player);
}

void RaidLobbies::Create(GameServer::Session &session, RaidType type)
{
    auto &player = *session.Player;
    const auto *level = RaidsDatabases::TryGetRaidLevelInfoByRaidType(type);
    if (!level || !player.IsVerified || player.Fight)
        return gameServer.Send(session, ErrorMessage{.Error = GenericFailure});
    if (IsRaiding(player))
        return gameServer.Send(session, ErrorMessage{.Error = CantDoThatWhileInRaid});
    if (CountBossKills(player) < level->RequiredBossKillsForEntry)
        return gameServer.Send(session, RaidsLobbyCreationFailedMessage());
    parties.Create<RaidParty>(player, *level).AnnouncedLeader = &player;
    gameServer.Send(session, CreateRaidsLobbyMessage{.RaidType = type});
}

std::optional<ErrorType> RaidLobbies::Invite(Player &leader, const std::string &username, bool hasApplied)
{
    auto *party = FindLobbyLedBy(leader);
    auto *invited = players.Find(username);
    if (!party || invited == &leader || leader.GameMode == GameMode::Ironman)
        return GenericFailure;
    if (!invited)
        return PlayerNotFound;
    if (!gameServer.Find(*invited))
        return OtherPlayerOffline;
    if (invited->GameMode == GameMode::Ironman)
        return CantInviteIronmanToParty;
    if (!invited->IsVerified)
        return OtherPlayerNeedsToBeRegistered;
    if (!hasApplied && invited->Chat.HasBlocked(leader.Username))
        return OtherPlayerHasBlockedYou;
    const auto *other = parties.FindByPlayer(*invited);
    if ((other && other->Members.size() > 1) || party->Excluded.contains(invited))
        return OtherPlayerIsBusy;
    party->Invited.insert(invited);
    gameServer.Notify(
        *invited, InvitePlayerToRaidsMessage{.Username = leader.Username, .RaidType = party->Level.RaidType});
    return std::nullopt;
}

std::optional<ErrorType> RaidLobbies::Accept(Player &invited, const std::string &inviter)
{
    const auto *leader = players.Find(inviter);
    auto *party = leader ? FindLobbyLedBy(*leader) : nullptr;
    return party && party->Invited.contains(&invited) ? Join(*party, invited) : InvitationExpired;
}

/// Moves the player into the party. Ends the player's fight but does not remove its loot, because the client
/// is about to collect it.
std::optional<ErrorType> RaidLobbies::Join(RaidParty &party, Player &player)
{
    if (IsInRun(party) || !player.IsVerified || party.Excluded.contains(&player))
        return InvitationExpired;
    if (IsRaiding(player))
        return CantDoThatWhileInRaid;
    if (party.IsFull())
        return GroupIsFull;
    fights.End(player);
    if (bosses.FindByPlayer(player))
        gameServer.OnActivityStarted(player);
    parties.Join(party, player);
    AcceptRaidInvitationMessage welcome{.Username = player.Username, .RaidType = party.Level.RaidType};
    auto &members = welcome.ExistingPlayers.emplace();
    for (const auto &member : party.Members)
        members.push_back({.Username = member.Player->Username,
                           .IsReady = party.IsLedBy(*member.Player) || member.IsReady,
                           .MaxHealth = member.Player->GetLevel(Skill::Health)});
    gameServer.Notify(player, welcome);
    Notify(party,
           PlayerJoinedRaidMessage{.Username = player.Username, .MaxHealth = player.GetLevel(Skill::Health)},
           &player);
    return std::nullopt;
}

void RaidLobbies::ToggleReady(Player &player)
{
    auto *party = parties.FindByPlayer<RaidParty>(player);
    if (!party || party->IsLedBy(player) || IsInRun(*party))
        return;
    auto &isReady = party->Find(player)->IsReady;
    isReady = !isReady;
    Notify(*party, MarkRaidMemberReadyMessage{.Username = player.Username, .Ready = isReady});
}

void RaidLobbies::Kick(GameServer::Session &session, const std::string &username, bool preventRejoining)
{
    auto *party = FindLobbyLedBy(*session.Player);
    auto *kicked = players.Find(username);
    const bool mayKick = party && kicked && kicked != session.Player && party->Find(*kicked);
    const ResponseKickRaidGroupMemberMessage response{.MemberUsername = username, .Success = mayKick};
    gameServer.Send(session, response);
    if (!mayKick)
        return;
    if (preventRejoining)
        party->Excluded.insert(kicked);
    gameServer.Notify(*kicked, response);
    parties.Leave(*kicked);
}

void RaidLobbies::Start(GameServer::Session &session)
{
    auto *party = FindLobbyLedBy(*session.Player);
    if (!party || !party->IsReady())
        return gameServer.Send(session, ErrorMessage{.Error = GenericFailure});
    for (auto &member : party->Members)
        member.IsReady = false;
    runs.Begin(party->Players(), party->Level.RaidType);
}

void RaidLobbies::OnLeft(Party &leftParty, Player &player)
{
    auto *party = dynamic_cast<RaidParty *>(&leftParty);
    if (!party)
        return;
    runs.Leave(player);
    LeaveRaidLobbyMessage message{.Username = player.Username};
    if (!party->Members.empty() && party->AnnouncedLeader != &party->Leader()) {
        party->AnnouncedLeader = &party->Leader();
        message.NewLeader = party->Leader().Username;
    }
    gameServer.Notify(player, message);
    Notify(*party, message);
}

void RestrictRaidChat(Conversations &conversations, Parties &parties)
{
    conversations.SetAudience(ChannelId::raid, [&parties](const Player &first, const Player &second) {
        const auto *party = parties.FindByPlayer<RaidParty>(first);
        return party && party->Find(second);
    });
}
