#include "server/clanevents/BossModifiers.h"

#include "base/MapValues.h"
#include "engine/GameTime.h"

COMPLETE_RECORD(BossModifiers::Record, Day, Clans)

BossModifiers::Record &BossModifiers::Today()
{
    if (const auto today = GameTime::Now().Date(); record.Day != today)
        record = {.Day = today};
    return record;
}

BossModifiers::Tiers BossModifiers::Of(const Clan &clan, const ClanBossInfo &boss)
{
    const auto bought = ValueOr(ValueOr(Today().Clans, clan.Name()), boss.BossType);
    Tiers tiers;
    for (const auto &options : boss.ModifierOptions)
        tiers.Set(options.Modifier, ValueOr(bought, options.Modifier));
    return tiers;
}

int BossModifiers::ValueOf(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    return boss.GetModifierValue(type, ValueOr(Of(clan, boss), type));
}

void BossModifiers::Raise(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    ++FindOrAdd(FindOrAdd(FindOrAdd(Today().Clans, clan.Name()), boss.BossType), type);
}

void BossModifiers::Forget(const Clan &clan)
{
    record.Clans.Remove(clan.Name());
}
