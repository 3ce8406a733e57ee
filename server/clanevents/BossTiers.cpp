#include "server/clanevents/BossTiers.h"

#include "engine/GameTime.h"
#include "server/clanevents/Take.h"

COMPLETE_RECORD(BossTiers::Record, Day, Clans)

BossTiers::Record &BossTiers::Today()
{
    if (const auto today = GameTime::Now().Date(); record.Day != today)
        record = {.Day = today};
    return record;
}

BossTiers::Tiers BossTiers::Of(const Clan &clan, const ClanBossInfo &boss)
{
    const auto *bosses = Today().Clans.Find(clan.Name());
    const auto *bought = bosses ? bosses->Find(boss.BossType) : nullptr;
    Tiers tiers;
    for (const auto &options : boss.ModifierOptions) {
        const auto *tier = bought ? bought->Find(options.Modifier) : nullptr;
        tiers.Set(options.Modifier, tier ? *tier : 0);
    }
    return tiers;
}

int BossTiers::ValueOf(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    const auto tiers = Of(clan, boss);
    const auto *tier = tiers.Find(type);
    return boss.GetModifierValue(type, tier ? *tier : 0);
}

void BossTiers::Raise(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    ++Take(Take(Take(Today().Clans, clan.Name()), boss.BossType), type);
}

void BossTiers::Forget(const Clan &clan)
{
    record.Clans.Remove(clan.Name());
}
