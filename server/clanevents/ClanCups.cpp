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
    : clans(clans), link(link), weeks(world.Keep<std::vector<CupWeek>>("Clan cups")),
      weeksAhead(world.Keep<std::vector<CupWeek>>("Clan cups before the clock was set back"))
{
    if (weeks.empty())
        AddFirstWeeks();
    subscriptions.Follow(tasks.OnCompletion, [this](const Player &player, const auto &completion) {
        if (auto *clan = this->clans.FindOf(player))
            CountTask(*clan, EnumName(completion.RunningTaskType));
    });
    subscriptions.Follow(
        fights.OnKill, [this, &fights](const Player &player, const JobTask &monster, const auto &blow) {
            if (const auto *clan = this->clans.FindOf(player);
                clan && fights.StandsForClan(player) && monster.PvmStatType != PvmStatType::None)
                CountKill(*clan, monster, int(blow.MillisecondsFought));
        });
    subscriptions.Follow(clans.OnDeleted, [this](const std::string &clan) {
        for (auto *list : {&weeks, &weeksAhead})
            for (auto &week : *list)
                week.ByClan.Remove(clan);
    });
    subscriptions.Follow(bosses.OnKill, std::bind_front(&ClanCups::CountKill, this));
    console.Add("Clan events", {"cup-end", "ends the clan cup now, and begins the next", [this](auto &words) {
                                    Words::ReadEnd(words);
                                    End();
                                    return "The clans have their credits";
                                }});
    routines.Start(EndEachWeek());
}

void ClanCups::AddFirstWeeks()
{
    for (int week = -WeeksBeforeTheFirst; week <= 0; ++week) {
        const auto end = ClanCup::GetNextWeeklyReset(GameTime::Now()) + std::chrono::weeks(week);
        weeks.push_back({.Begin = end - std::chrono::weeks(1), .End = end});
    }
}

/// He may have done it while he was away, and the cup of that time may be over. Its credits have been paid,
/// so the clan gets what is missing.
void ClanCups::CountTask(Clan &clan, const std::string &objective)
{
    EndWhatIsOver();
    auto week = std::prev(weeks.end());
    while (week != weeks.begin() && week->Begin > GameTime::Now())
        --week;
    const bool isOver = &*week != &Running();
    const int paid = isOver ? CreditsFor(clan, *week, objective) : 0;
    week->CountDeeds(clan.Name(), objective, 1);
    if (isOver)
        Pay(clan, CreditsFor(clan, *week, objective) - paid);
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
    weeksAhead.clear(); // the clock has stayed as it was set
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
    clans.TellState(clan);
}

/// Of the cups that began and ended while nobody played, only the last one is paid: the game shows its
/// credits. There may be many, and perhaps only the clock is ahead.
void ClanCups::EndWhatIsOver()
{
    GoOnWhereTheClockWas();
    if (Running().End <= GameTime::Now())
        End();
    while (ClanCup::GetNextWeeklyReset(Running().End) <= GameTime::Now())
        BeginNext(Running().End);
    if (Running().End <= GameTime::Now())
        End();
}

/// While the clock was ahead, the cups of weeks yet to come have begun. The last of them goes on as this
/// week's, with all that has been done for it. The one before it has been paid.
void ClanCups::ComeBackToThisWeek()
{
    constexpr std::chrono::hours smallCorrection(1); // which must not hold the cup twice
    const auto now = GameTime::Now();
    if (Running().Begin <= now + smallCorrection)
        return;
    weeksAhead = weeks;
    const auto done = Running().ByClan;
    std::erase_if(weeks, [&](const CupWeek &week) { return week.Begin > now; });
    if (weeks.empty()) {
        AddFirstWeeks();
    } else {
        Running().End = std::min(Running().End, now);
        BeginNext(now);
    }
    Running().ByClan = done;
}

/// It may have been right before, and behind only for a while, as that of a computer whose battery is empty.
/// Then no cup has ended, and none of the past is lost.
void ClanCups::GoOnWhereTheClockWas()
{
    // Where this week's cup has only just run out, the clock is right as it is.
    if (weeksAhead.empty() || weeksAhead.back().Begin + std::chrono::hours(1) > GameTime::Now())
        return;
    weeksAhead.back().ByClan = Running().ByClan;
    weeks = std::exchange(weeksAhead, {});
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
        co_await link.UntilAClientIsHere();
        ComeBackToThisWeek();
        EndWhatIsOver();
        const std::chrono::duration<double> left = Running().End - GameTime::Now();
        co_await Clock::Seconds(std::min(left.count(), 3600.0)); // the clock may be set meanwhile
    }
}
