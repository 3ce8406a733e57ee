/*
 * Builds victory counts by adding stored kills to a map that starts with a zero for each type, and
 * lets tools overwrite a count. A clan's count is computed anew on each call from its members and
 * `ExtraVictories`.
 */
#include "server/combat/PvmStats.h"

#include "base/MapValues.h"

namespace
{
using PvmStats::Counts;

Counts CreateZeroCounts()
{
    Counts counts;
    // `None` is left out, which also makes `IsValidCount` reject it.
    for (const auto &member : MembersOf<PvmStatType>().All())
        if (const auto type = PvmStatType(member.value); type != PvmStatType::None)
            counts.Add(type, 0);
    return counts;
}

void Add(Counts &total, const Counts &counts)
{
    for (const auto &[type, count] : counts)
        total.Set(type, count + total.At(type));
}

bool IsValidCount(PvmStatType type, int count)
{
    constexpr int maxCount = 1'000'000;
    return CreateZeroCounts().Contains(type) && count >= 1 && count <= maxCount;
}
} // namespace

Counts PvmStats::Of(const Player &player)
{
    auto counts = CreateZeroCounts();
    Add(counts, player.Kills);
    return counts;
}

Counts PvmStats::Of(const Clan &clan, Players &players)
{
    auto counts = CreateZeroCounts();
    Add(counts, clan.ExtraVictories);
    // Members whose name is not found in `players` add nothing.
    for (const auto &[name, member] : clan.Guild.AllMembers)
        if (const auto *player = players.Find(name))
            Add(counts, player->Kills);
    return counts;
}

void PvmStats::Set(Player &player, PvmStatType type, int count)
{
    if (IsValidCount(type, count))
        player.Kills.Set(type, count);
}

void PvmStats::Set(Clan &clan, Players &players, PvmStatType type, int count)
{
    if (!IsValidCount(type, count))
        return;
    // Only the difference is stored. With 7 member kills and 2 extra, setting 12 adds 3, giving 5
    // extra. Setting 4 instead makes the extra -3.
    FindOrAdd(clan.ExtraVictories, type) += count - Of(clan, players).At(type);
}
