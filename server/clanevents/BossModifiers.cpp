#include "server/clanevents/BossModifiers.h"

#include "base/MapValues.h"
#include "engine/GameTime.h"

COMPLETE_RECORD(BossModifiers::Record, Day, Clans)

BossModifiers::Record &BossModifiers::GetTodaysRecord()
{
    if (const auto today = GameTime::Now().Date(); record.Day != today)
        record = {.Day = today};
    return record;
}

BossModifiers::Tiers BossModifiers::GetTiers(const Clan &clan, const ClanBossInfo &boss)
{
    const auto bought = ValueOr(ValueOr(GetTodaysRecord().Clans, clan.Name()), boss.BossType);
    Tiers tiers;
    for (const auto &options : boss.ModifierOptions)
        tiers.Set(options.Modifier, ValueOr(bought, options.Modifier));
    return tiers;
}

int BossModifiers::GetValue(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    return boss.GetModifierValue(type, ValueOr(GetTiers(clan, boss), type));
}

void BossModifiers::BuyNextTier(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type)
{
    ++FindOrAdd(FindOrAdd(FindOrAdd(GetTodaysRecord().Clans, clan.Name()), boss.BossType), type);
}

void BossModifiers::Clear(const Clan &clan)
{
    record.Clans.Remove(clan.Name());
}
