#pragma once

#include "data/clanevents/ClanBossDatabase.h"
#include "server/World.h"
#include "server/clan/Clan.h"

/// The modifiers that clans have bought for their boss fights. They are valid until the end of the day.
class BossModifiers
{
public:
    using Tiers = OrderedMap<ClanBossModifierType, int>;
    struct Record {
        DateTime Day;
        OrderedMap<std::string, OrderedMap<ClanEventBossType, Tiers>> Clans;
    };

    explicit BossModifiers(World &world) : record(world.GetRecord<Record>("Clan boss modifiers")) {}

    /// Returns the tier of each modifier that the boss offers. The tier is 0 if the modifier was not bought.
    Tiers GetTiers(const Clan &clan, const ClanBossInfo &boss);
    /// Returns the modifier's value at today's tier.
    int GetValue(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type);
    void BuyNextTier(const Clan &clan, const ClanBossInfo &boss, ClanBossModifierType type);
    void Clear(const Clan &clan);

private:
    Record &GetTodaysRecord();

    Record &record;
};
