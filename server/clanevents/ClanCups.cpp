#include "server/clanevents/ClanCups.h"

#include <algorithm>

#include "engine/Clock.h"
#include "engine/GameTime.h"

namespace
{
/// Number of past cups in a new world, so that the game has winners to show.
constexpr int PastCups = 8;
/// `MoveToThisWeek` ignores smaller corrections of the computer's clock. Otherwise, a small correction just
/// after the start of a cup would end the cup, and the clans would be paid again.
constexpr std::chrono::hours MinClockCorrection(1);
} // namespace

ClanCups::ClanCups(World &world, Clans &clans, Tasks &tasks, Fights &fights, ClanBosses &bosses,
                   GameServer &gameServer, Console &console)
    : clans(clans), gameServer(gameServer), weeks(world.GetRecord<std::vector<CupWeek>>("Clan cups"))
{
    if (weeks.empty())
        AddFirstWeeks();
    subscriptions.Subscribe(tasks.OnCycleFinished, [this](const Player &player, const auto &completion) {
        if (auto *clan = this->clans.FindByPlayer(player))
            CountTask(*clan, EnumName(completion.RunningTaskType));
    });
    subscriptions.Subscribe(
        fights.OnKill, [this, &fights](const Player &player, const JobTask &monster, const auto &hit) {
            if (const auto *clan = this->clans.FindByPlayer(player);
                clan && fights.CountsForClan(player) && monster.PvmStatType != PvmStatType::None)
                CountKill(*clan, monster, int(hit.MillisecondsFought));
        });
    subscriptions.Subscribe(clans.OnDeleted, [this](const std::string &clan) {
        for (auto &week : weeks)
            week.ByClan.Remove(clan);
    });
    subscriptions.Subscribe(bosses.OnKill, std::bind_front(&ClanCups::CountKill, this));
    console.Add("Clan events",
                {"cup-end", "ends the running clan cup, and starts the next one", [this](auto &arguments) {
                     Arguments::ReadEnd(arguments);
                     End();
                     return "The clan cup has ended";
                 }});
    routines.Start(EndEachWeek());
}

void ClanCups::AddFirstWeeks()
{
    for (int week = -PastCups; week <= 0; ++week) {
        const auto end = ClanCup::GetNextWeeklyReset(GameTime::Now()) + std::chrono::weeks(week);
        weeks.push_back({.Begin = end - std::chrono::weeks(1), .End = end});
    }
}

/// Counts a completed task for the clan in the weekly cup. A task from offline progress can belong to a cup
/// that has already ended. The clan then gets the credits that its better result earns.
void ClanCups::CountTask(Clan &clan, const std::string &objective)
{
    EndFinishedCups();
    auto week = std::prev(weeks.end());
    while (week != weeks.begin() && week->Begin > GameTime::Now())
        --week;
    const bool hasEnded = &*week != &Running();
    const int paidCredits = hasEnded ? CreditsFor(clan, *week, objective) : 0;
    week->CountActions(clan.Name(), objective, 1);
    if (hasEnded)
        Pay(clan, CreditsFor(clan, *week, objective) - paidCredits);
}

void ClanCups::CountScrolls(const Player &player, int scrolls)
{
    if (const auto *clan = clans.FindByPlayer(player))
        Running().CountActions(clan->Name(), EnumName(TaskType::Enchanting), scrolls);
}

void ClanCups::CountKill(const Clan &clan, const JobTask &boss, int milliseconds)
{
    CountVictory(clan, boss.PvmStatType, milliseconds);
}

void ClanCups::CountRaid(const Player &player, PvmStatType raid, int milliseconds)
{
    if (const auto *clan = clans.FindByPlayer(player))
        CountVictory(*clan, raid, milliseconds);
}

void ClanCups::CountVictory(const Clan &clan, PvmStatType enemy, int milliseconds)
{
    Running().CountActions(clan.Name(), ClanCup::ObjectiveFor(enemy, ObjectiveType::CombatKills), 1);
    Running().SaveFastestTime(clan.Name(), ClanCup::ObjectiveFor(enemy, ObjectiveType::CombatSpeed),
                              milliseconds);
}

void ClanCups::End()
{
    const auto now = std::min(Running().End, GameTime::Now());
    Running().End = now;
    for (auto &clan : clans.All())
        Pay(clan, CreditsFor(clan));
    BeginNext(now);
}

void ClanCups::BeginNext(DateTime now)
{
    weeks.push_back({.Begin = now, .End = ClanCup::GetNextWeeklyReset(now)});
}

void ClanCups::Pay(Clan &clan, int credits)
{
    if (credits == 0)
        return;
    clan.Guild.AddClanCredits(credits);
    clans.SendState(clan);
}

/// If the running cup's week is over, ends it and pays the clans. Then creates an empty cup for each week in
/// which nobody has played.
void ClanCups::EndFinishedCups()
{
    MoveBackToOriginalWeek(); // only if the computer's clock was wrong
    if (Running().End <= GameTime::Now())
        End();
    while (ClanCup::GetNextWeeklyReset(Running().End) <= GameTime::Now())
        BeginNext(Running().End);
    if (Running().End <= GameTime::Now())
        End();
}

/// Moves the latest cup to the current week if it begins in the future. This happens when the computer's
/// clock is set back.
void ClanCups::MoveToThisWeek()
{
    auto &cup = Running();
    const auto now = GameTime::Now();
    if (cup.Begin <= now + MinClockCorrection)
        return;
    cup.OwnBegin = std::max(cup.Begin, cup.OwnBegin);
    cup.Begin = now;
    cup.End = ClanCup::GetNextWeeklyReset(now);
}

/// Moves the cup back to its original week once the computer's clock has reached it.
void ClanCups::MoveBackToOriginalWeek()
{
    auto &cup = Running();
    if (cup.OwnBegin == DateTime() || GameTime::Now() < cup.OwnBegin + MinClockCorrection)
        return;
    cup.Begin = std::exchange(cup.OwnBegin, {});
    cup.End = ClanCup::GetNextWeeklyReset(cup.Begin);
}

int ClanCups::CreditsFor(const Clan &clan) const
{
    int credits = 0;
    for (const auto kind : ObjectiveTypes)
        for (const auto &objective : ClanCup::ObjectivesOf(kind))
            credits += CreditsFor(clan, weeks.back(), objective);
    return credits;
}

int ClanCups::CreditsFor(const Clan &clan, const CupWeek &week, const std::string &objective) const
{
    const auto mode = CupWeek::ModeOf(clan);
    for (const auto &ranked : week.Rank(objective, clans.All(), mode))
        if (ranked.Name == clan.Name())
            return ClanCup::GetCreditsForRank(ranked.Rank, ClanCup::GetCreditRewards(mode));
    return 0;
}

Routine<> ClanCups::EndEachWeek()
{
    for (;;) {
        co_await gameServer.UntilClientConnected();
        MoveToThisWeek();
        EndFinishedCups();
        const std::chrono::duration<double> remaining = Running().End - GameTime::Now();
        // Checks the time at least once per hour, because the computer's clock may be changed.
        co_await Clock::Seconds(std::min(remaining.count(), 3600.0));
    }
}
