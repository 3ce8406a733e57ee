#include "server/clan/ClanRanks.h"

#include "data/settings/SettingsDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

namespace
{
GuildMember &FindMember(Clan &clan, const std::string &name)
{
    if (auto *member = clan.Guild.AllMembers.Find(name))
        return *member;
    throw ClanRequestError();
}

/// Cancels a requested deletion of the clan after a change of leader. Otherwise the new leader's first click
/// on "delete" would count as the confirmation.
void CancelDeletion(Clans &clans, Clan &clan)
{
    if (std::exchange(clan.EarliestDeletion, std::nullopt))
        clans.Notify(clan, AbortGuildDeletionMessage());
}
} // namespace

ClanRanks::ClanRanks(Clans &clans) : clans(clans)
{
    const auto bind = [this](auto handler) { return std::bind_front(handler, this); };
    clans.Handle<PromoteGuildMemberMessage>(ClanRight::Leader, bind(&ClanRanks::Promote));
    clans.Handle<DemoteGuildMemberMessage>(ClanRight::Leader, bind(&ClanRanks::Demote));
    clans.Handle<UpdateGuildVaultAccessMessage>(ClanRight::Leader, bind(&ClanRanks::ToggleVaultAccess));
    clans.Handle<KickGuildMemberMessage>(ClanRight::Admin, bind(&ClanRanks::Kick));
    clans.Handle<LeaveGuildMessage>(ClanRight::Member, bind(&ClanRanks::Leave));
    clans.Handle<AttemptToClaimGuildLeadershipMessage>(ClanRight::Member, bind(&ClanRanks::ClaimLeadership));
}

/// Promotes the member by one rank, up to leader.
void ClanRanks::Promote(Clan &clan, const Player &leader, const PromoteGuildMemberMessage &request)
{
    const auto rank = FindMember(clan, request.PlayerName).Rank;
    if (rank == GuildRank::leader)
        throw ClanRequestError();
    const auto newRank = rank == GuildRank::member ? GuildRank::deputy : GuildRank::leader;
    clan.Guild.Promote(request.PlayerName, newRank);
    clan.AddLogEntry(request.PlayerName,
                     leader.Username + " made " + request.PlayerName + " a " + EnumName(newRank) + '.');
    clans.Notify(clan, GuildMemberPromotedMessage{.PlayerName = request.PlayerName, .NewRank = newRank});
    if (rank == GuildRank::member)
        clans.SendApplications(clan, request.PlayerName);
    else
        CancelDeletion(clans, clan);
}

void ClanRanks::Demote(Clan &clan, const Player &leader, const DemoteGuildMemberMessage &request)
{
    if (FindMember(clan, request.PlayerName).Rank != GuildRank::deputy)
        throw ClanRequestError();
    clan.Guild.Demote(request.PlayerName);
    clan.AddLogEntry(request.PlayerName, leader.Username + " demoted " + request.PlayerName + '.');
    clans.Notify(clan, GuildMemberDemotedMessage{.PlayerName = request.PlayerName});
}

void ClanRanks::ToggleVaultAccess(Clan &clan, const Player &, const UpdateGuildVaultAccessMessage &request)
{
    auto &member = FindMember(clan, request.Username);
    if (member.Rank == GuildRank::leader)
        throw ClanRequestError();
    member.HasVaultAccess = !member.HasVaultAccess;
    clans.Notify(clan, request);
}

void ClanRanks::Kick(Clan &clan, const Player &admin, const KickGuildMemberMessage &request)
{
    if (request.Username == admin.Username || FindMember(clan, request.Username).Rank == GuildRank::leader)
        throw ClanRequestError();
    clan.AddLogEntry(request.Username, admin.Username + " kicked " + request.Username + '.');
    clans.Notify(clan, GuildMemberKickedMessage{.PlayerName = request.Username});
    clans.RemoveMember(clan, request.Username);
}

void ClanRanks::Leave(Clan &clan, const Player &member, const LeaveGuildMessage &)
{
    if (clan.Guild.GetPlayerRank(member.Username) == GuildRank::leader)
        throw ClanRequestError(); // the leader has to promote another member first, or delete the clan
    clan.AddLogEntry(member.Username, member.Username + " left the clan.");
    clans.Notify(clan, PlayerLeftGuildMessage{.PlayerName = member.Username});
    clans.RemoveMember(clan, member.Username);
}

void ClanRanks::LeaveAsLeader(Clan &clan, const Player &leader)
{
    auto otherMembers = clan.Guild;
    otherMembers.AllMembers.Remove(leader.Username);
    otherMembers.ReorderMembersBasedOnRank();
    if (otherMembers.AllMembers.IsEmpty())
        throw ClanRequestError();
    const auto &successor = otherMembers.AllMembers.begin()->first;
    clan.AddLogEntry(leader.Username, leader.Username + " left the clan to " + successor + '.');
    clans.Notify(clan, GuildLeaderLeftGuildMessage{.NewLeader = successor});
    clan.Guild.ReplaceLeader(successor);
    CancelDeletion(clans, clan);
    clans.RemoveMember(clan, leader.Username);
}

void ClanRanks::ClaimLeadership(Clan &clan, const Player &claimant,
                                const AttemptToClaimGuildLeadershipMessage &)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    const auto rank = clan.Guild.GetPlayerRank(claimant.Username);
    const auto days = std::chrono::days(
        rank == GuildRank::deputy ? settings.LeaderInactiveDaysUntilDeputyCanClaimLeadership
                                  : settings.LeaderInactiveDaysUntilRegularMemberCanClaimLeadership);
    const auto *leader = clan.Guild.TryGetPlayerWithRank(GuildRank::leader);
    if (rank == GuildRank::leader ||
        (leader && (leader->second.IsOnline || GameTime::Now() - leader->second.LogoutTime < days)))
        throw ClanRequestError();
    clan.Guild.ClaimLeadership(claimant.Username);
    clan.AddLogEntry(claimant.Username, claimant.Username + " claimed the leadership.");
    clans.Notify(clan, ClaimGuildLeadershipMessage{.NewLeader = claimant.Username});
    CancelDeletion(clans, clan);
    if (rank == GuildRank::member)
        clans.SendApplications(clan, claimant.Username);
}
