#include "server/clanevents/ClanEventRecords.h"

#include <algorithm>

#include "base/MapValues.h"
#include "data/clanevents/ClanEventRules.h"
#include "data/player/UpgradeDatabase.h"
#include "engine/GameTime.h"

using CompletionCount = ClanEventRecords::CompletionCount;
using Record = ClanEventRecords::Record;
COMPLETE_RECORD(CompletionCount, Count, Last)
COMPLETE_RECORD(Record, Clans, Players, Unclaimed, LeftClanAt)

namespace
{
constexpr int MaxSkillingEventsPerDay = 3, MaxFightsPerDay = 1;
constexpr int MinutesBetweenSkillingEvents = 5;

int GetMaxCompletions(ClanEventType type, const Player &member)
{
    if (ClanEventRules::IsCombatEvent(type))
        return MaxFightsPerDay;
    return MaxSkillingEventsPerDay +
           UpgradeDatabase::GetClanBenefit(type == ClanEventType::Gathering
                                               ? UpgradeType::clan_upgrade_gatherer_event_completions
                                               : UpgradeType::clan_upgrade_crafting_event_completions,
                                           member);
}

int CooldownMinutes(ClanEventType type, const Player &member)
{
    if (ClanEventRules::IsCombatEvent(type))
        return 0;
    const int percentLess = UpgradeDatabase::GetClanBenefit(
        type == ClanEventType::Gathering ? UpgradeType::clan_upgrade_gatherer_event_cooldown
                                         : UpgradeType::clan_upgrade_crafting_event_cooldown,
        member);
    return MinutesBetweenSkillingEvents * std::max(0, 100 - percentLess) / 100;
}

/// Returns when the last event was completed. Ignores a time in the future, which was saved while the
/// computer's clock was ahead.
DateTime GetLastCompletion(const CompletionCount &completions)
{
    return completions.Last > GameTime::Now() ? DateTime() : completions.Last;
}
} // namespace

int CompletionCount::GetCountToday() const
{
    return Last.Date() == GameTime::Now().Date() ? Count : 0;
}

void CompletionCount::CountCompletion(DateTime startTime)
{
    const bool beganToday = startTime.Date() == GameTime::Now().Date();
    *this = {GetCountToday() + (beganToday ? 1 : 0), GameTime::Now()};
}

ClanEventRecords::ClanEventRecords(World &world, Players &players)
    : record(world.GetRecord<Record>("Clan events"))
{
    for (const auto &[name, items] : std::exchange(record.Unclaimed, {}))
        if (auto *player = players.Find(name))
            player->WaitingItems = items;
    renames = players.OnRenamed.Subscribe([this](const std::string &oldName, const std::string &newName) {
        MoveToName(record.Players, oldName, newName);
        MoveToName(record.LeftClanAt, oldName, newName);
    });
}

GuildEvent ClanEventRecords::StateOf(ClanEventType type, const Clan &clan, const Player &player) const
{
    const bool isFight = ClanEventRules::IsCombatEvent(type);
    const auto clanCount = ValueOr(ValueOr(record.Clans, clan.Name()), type);
    GuildEvent state{.CompletionsMeasuredByGuild = !isFight,
                     .MaxCompletions = GetMaxCompletions(type, player),
                     .CooldownMinutes = CooldownMinutes(type, player),
                     .Completions = clanCount.GetCountToday(),
                     .PreviousCompletionTime = GetLastCompletion(clanCount)};
    if (isFight) {
        const auto playerCount = ValueOr(ValueOr(record.Players, player.Username), type);
        state.PlayerStates.Add(player.Username,
                               {playerCount.GetCountToday(), GetLastCompletion(playerCount)});
    }
    return state;
}

void ClanEventRecords::Complete(ClanEventType type, DateTime startTime, const Clan &clan,
                                const std::vector<Player *> &participants)
{
    FindOrAdd(FindOrAdd(record.Clans, clan.Name()), type).CountCompletion(startTime);
    for (const auto *player : participants)
        FindOrAdd(FindOrAdd(record.Players, player->Username), type).CountCompletion(startTime);
}

void ClanEventRecords::Clear(const Clan &clan)
{
    record.Clans.Remove(clan.Name());
    for (const auto &[name, member] : clan.Guild.AllMembers) {
        record.Players.Remove(name);
        record.LeftClanAt.Remove(name);
    }
}

void ClanEventRecords::RecordLeavingClan(const Player &player)
{
    record.LeftClanAt.Set(player.Username, GameTime::Now());
}

bool ClanEventRecords::HasLeftAClanToday(const Player &player) const
{
    const auto *leavingTime = record.LeftClanAt.Find(player.Username);
    return leavingTime && leavingTime->Date() == GameTime::Now().Date();
}
