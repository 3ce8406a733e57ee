#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// The modifiers that the clans have bought for the fights against their bosses. They hold until the day
/// ends.
class BossModifiers
{
public:
    using Tiers = OrderedMap<ClanBossModifierType, int>;
    struct Record {
        DateTime Day;
        OrderedMap<std::string, OrderedMap<ClanEventBossType, Tiers>> Clans;
    };

    explicit BossModifiers(World &world) : record(world.GetRecord<Record>("Clan boss modifiers")) {}

    /// Of each modifier that the boss offers, also those of which nothing is bought.
    Tiers Of(const Clan &clan, const ClanBossInfo &boss);
    /// What it comes to with today's tier.
    int ValueOf(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type);
    void Raise(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type);
    void Forget(const Clan &clan);

private:
    Record &Today();

    Record &record;
};
