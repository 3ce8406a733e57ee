#include "server/clanevents/ClanCups.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/GameTime.h"

namespace
{
/// So that there are winners to look up from the first day on.
constexpr int WeeksBeforeTheFirst = 8;
} // namespace

ClanCups::ClanCups(World &world, Clans &clans, Tasks &tasks, Fights &fights, ClanBosses &bosses,
                   GameLink &link, Console &console)
    : clans(clans), link(link), weeks(world.Keep<std::vector<CupWeek>>("Clan cups"))
{
    if (weeks.empty())
        for (int week = -WeeksBeforeTheFirst; week <= 0; ++week) {
            const auto end = ClanCup::GetNextWeeklyReset(GameTime::Now()) + std::chrono::weeks(week);
            weeks.push_back({.Begin = end - std::chrono::weeks(1), .End = end});
        }
    subscriptions.Follow(tasks.OnCompletion, [this](const Player &player, const auto &completion) {
        if (const auto *clan = this->clans.FindOf(player))
            Running().CountDeeds(clan->Name(), EnumName(completion.RunningTaskType), 1);
    });
    subscriptions.Follow(
        fights.OnKill, [this, &fights](const Player &player, const JobTask &monster, const auto &blow) {
            if (const auto *clan = this->clans.FindOf(player);
                clan && fights.StandsForClan(player) && monster.PvmStatType != PvmStatType::None)
                CountKill(*clan, monster, int(blow.MillisecondsFought));
        });
    subscriptions.Follow(bosses.OnKill, std::bind_front(&ClanCups::CountKill, this));
    console.Add("Clan events", {"cup-end", "ends the clan cup now, and begins the next", [this](auto &words) {
                                    Words::ReadEnd(words);
                                    End();
                                    return "The clans have their credits";
                                }});
    routines.Start(EndEachWeek());
}

void ClanCups::CountKill(const Clan &clan, const JobTask &boss, int milliseconds)
{
    CountVictory(clan, boss.PvmStatType, milliseconds);
}

void ClanCups::CountRaid(const Player &player, PvmStatType raid, int milliseconds)
{
    if (const auto *clan = clans.FindOf(player))
        CountVictory(*clan, raid, milliseconds);
}

void ClanCups::CountVictory(const Clan &clan, PvmStatType over, int milliseconds)
{
    Running().CountDeeds(clan.Name(), ClanCup::ObjectiveFor(over, ObjectiveType::CombatKills), 1);
    Running().CountTime(clan.Name(), ClanCup::ObjectiveFor(over, ObjectiveType::CombatSpeed), milliseconds);
}

void ClanCups::End()
{
    const auto now = std::min(Running().End, GameTime::Now());
    Running().End = now;
    for (auto &clan : clans.All())
        if (const int credits = CreditsFor(clan)) {
            clan.Guild.AddClanCredits(credits);
            clans.TellState(clan);
        }
    weeks.push_back({.Begin = now, .End = ClanCup::GetNextWeeklyReset(now)});
}

int ClanCups::CreditsFor(const Clan &clan) const
{
    const auto mode = CupWeek::ModeOf(clan);
    int credits = 0;
    for (const auto kind : ObjectiveTypes)
        for (const auto &objective : ClanCup::ObjectivesOf(kind))
            for (const auto &ranked : weeks.back().Rank(objective, clans.All(), mode))
                if (ranked.Name == clan.Name())
                    credits += ClanCup::GetCreditsForRank(ranked.Rank, ClanCup::GetCreditRewards(mode));
    return credits;
}

Routine<> ClanCups::EndEachWeek()
{
    for (;;) {
        co_await link.UntilAClientIsHere();
        while (Running().End <= GameTime::Now())
            End();
        const std::chrono::duration<double> left = Running().End - GameTime::Now();
        co_await Clock::Seconds(
            std::min(left.count(), 86'400.0)); // whoever sets the time may mean another week
    }
}
