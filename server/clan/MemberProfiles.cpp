#include "server/clan/MemberProfiles.h"

#include <cmath>

#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/ClanWebRecords.h"
#include "server/combat/PvmStats.h"

namespace
{
struct Activity {
    ::TaskType TaskType{};
    int TaskId = -1;
};

Activity GetActivity(const Player &player)
{
    if (player.Task)
        return {player.Task->TaskType, player.Task->TaskId};
    if (player.Fight)
        return {TaskType::Combat, player.Fight->TaskId};
    return {};
}

ReceiveMemberProfileMessage ProfileOf(const Player &player)
{
    const auto activity = GetActivity(player);
    return {.SkillExperiencesJson = WriteRecord(player.Experiences),
            .EquipmentJson = WriteRecord(player.Equipment.ItemIds),
            .TaskType = activity.TaskType,
            .TaskId = activity.TaskId,
            .CreditsAccumulated = player.Clan.AccumulatedCredits,
            .JoinDateTicks = player.Clan.JoinDate.Ticks()};
}

OfflineMemberInfo SimpleProfileOf(const Player &player)
{
    const auto activity = GetActivity(player);
    const auto *task = TaskDatabase::FindTask(activity.TaskType, activity.TaskId);
    const std::chrono::duration<double, std::ratio<3600>> offline = GameTime::Now() - player.LastSeen;
    return {.SkillExperiences = WriteRecord(player.Experiences),
            .Equipment = WriteRecord(player.Equipment.ItemIds),
            .HoursOffline = std::round(offline.count() * 10) / 10,
            .TaskTypeOnLogout = activity.TaskType,
            .TaskNameOnLogout = task ? task->Name : ""};
}
} // namespace

void AddMemberProfileHandlers(Clans &clans, Players &players, GameServer &gameServer, WebApi &api,
                              ClanEvents &events, ClanBosses &bosses, RaidLobbies &raids)
{
    clans.Handle<RequestMemberProfileMessage>(
        ClanRight::Member, [&](Clan &clan, auto &requester, const auto &request) {
            const auto *member = clan.Has(request.PlayerName) ? players.Find(request.PlayerName) : nullptr;
            if (!member || !gameServer.Find(*member))
                throw ClanRequestError();
            auto profile = ProfileOf(*member);
            profile.InClanEvent = events.FindByPlayer(*member);
            profile.ActiveBossType = bosses.BossOf(*member);
            profile.InRaid = raids.IsInRun(*member);
            profile.InRaidLobby = !profile.InRaid && raids.IsRaiding(*member);
            gameServer.Notify(requester, profile);
        });
    // Sends empty statistics to a player without a clan, because the client's developer tools request them
    // for every player.
    gameServer.Handle<RequestClanPvmStats>([&](auto &session, auto &) {
        const auto *clan = clans.FindByPlayer(*session.Player);
        gameServer.Send(
            session, RequestClanPvmStats{.Stats = clan ? PvmStats::Of(*clan, players) : PvmStats::Counts()});
    });
    api.AddQuery("/Player/profile/simple/{player}",
                 [&](const WebQuery &query) -> std::optional<OfflineMemberInfo> {
                     const auto *player = players.Find(query.Get("player"));
                     return player ? std::optional(SimpleProfileOf(*player)) : std::nullopt;
                 });
}
