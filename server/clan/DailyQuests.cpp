#include "server/clan/DailyQuests.h"

#include "data/skilling/TaskDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"

namespace
{
constexpr int ItemsPerQuest = 20;
constexpr int KillsPerQuest = 10;

DateTime NextMidnight()
{
    return GameTime::Now().Date() + std::chrono::days(1);
}

/// Returns a quest that changes every day and is different for index 0 and 1.
DailyGuildQuest GatheringQuest(int index)
{
    constexpr std::array skills = {TaskType::Mining, TaskType::Woodcutting, TaskType::Fishing,
                                   TaskType::Foraging};
    const auto day = GameTime::Now().Ticks() / TimeSpan(std::chrono::days(1)).count();
    const auto skill = skills[size_t(day + index) % skills.size()];
    const auto *task = TaskDatabase::FindTaskIf(skill, [](const JobTask &task) { return task.GetProduct(); });
    return {.EntityId = task ? task->ItemReward : -1, .FullAmountRequired = ItemsPerQuest};
}
} // namespace

DailyQuests::DailyQuests(Clans &clans, GameServer &gameServer) : clans(clans), gameServer(gameServer)
{
    routines.Start(RenewEachDay());
}

void DailyQuests::SetQuests(Guild &guild)
{
    const auto *monster = TaskDatabase::FindTaskIf(TaskType::Combat, [](const JobTask &) { return true; });
    guild.UpdateQuests(
        Guild::Quests{GatheringQuest(0), GatheringQuest(1)}, {},
        Guild::Quests{{.EntityId = monster ? monster->TaskId : -1, .FullAmountRequired = KillsPerQuest}}, {},
        NextMidnight());
}

void DailyQuests::ReplaceQuests(Clan &clan)
{
    SetQuests(clan.Guild);
    clan.ItemsHandedIn.Clear();
    clan.Kills.Clear();
    clans.Notify(clan,
                 RefreshDailyQuestsMessage{.NextQuestGenerationTimestamp = clan.Guild.NextQuestGenerationTime,
                                           .DailySkillingQuests = clan.Guild.DailySkillingQuests,
                                           .DailyCombatQuests = clan.Guild.DailyCombatQuests});
}

Routine<> DailyQuests::RenewEachDay()
{
    for (;;) {
        co_await gameServer.UntilClientConnected();
        for (auto &clan : clans.All())
            if (clan.Guild.NextQuestGenerationTime != NextMidnight()) // later if the clock was ahead before
                ReplaceQuests(clan);
        const std::chrono::duration<double> untilMidnight = NextMidnight() - GameTime::Now();
        // Checks the time at least once per hour, because the computer's clock may be changed.
        co_await Clock::Seconds(std::min(untilMidnight.count(), 3600.0));
    }
}
