/*
 * Loads the player and clan upgrades and looks up the strength of their effects. `Initialize`
 * needs the shared settings, because it generates the bank space tiers from them. The lists and
 * the map hold pointers into the two collections, which must stay alive and must not grow
 * afterwards. Benefits then go from the owned tier through `GetTierStrength` to the upgrade
 * itself.
 */
#include "data/player/UpgradeDatabase.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "base/Log.h"
#include "data/settings/SettingsDatabase.h"

STRICT_RECORD(Collection<Upgrade>, _id, Items)

namespace
{
/// Creates the tiers of the bank space upgrade, one for each inventory slot that can be bought. The game data
/// only contains the first price. Each tier costs about 4 % more than the previous one.
void CreateInventorySlotTiers(Upgrade &upgrade)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    const int tiers = settings.MaxAvailableInventorySlots - settings.StarterInventorySlotsUnlockedAmount;
    // A negative difference would become a huge size in the `assign` below.
    upgrade.Tiers = std::max(0, tiers);
    upgrade.TierUnlocks.assign(size_t(upgrade.Tiers), 1);

    constexpr double highest = std::numeric_limits<int>::max();
    // Throws if the game data has no price. The list is replaced below, so a second run on the
    // same collection would start from a price that is already raised.
    double price = upgrade.Costs.at(0);
    upgrade.Costs.clear();
    for (int tier = 0; tier < upgrade.Tiers; ++tier) {
        // The raise comes before the price is stored: 30000 in the game data gives 31225 for the
        // first tier and 32500 for the second. The raise is truncated to whole gold, and the upper
        // limit keeps the conversion to `int` valid.
        price = std::clamp(price + std::trunc(price / 30000 * 1225), 0.0, highest);
        upgrade.Costs.push_back(int(price));
    }
}

std::vector<const Upgrade *> ProcessUpgrades(std::vector<Upgrade> &upgrades)
{
    std::vector<const Upgrade *> list;
    // The loop needs a reference, since the address of each element is kept.
    for (auto &upgrade : upgrades) {
        if (upgrade.Type == UpgradeType::upgrade_bank_space)
            CreateInventorySlotTiers(upgrade);
        list.push_back(&upgrade);
    }
    return list;
}
} // namespace

void UpgradeDatabase::Initialize(Collection<Upgrade> &player, Collection<Upgrade> &clan)
{
    Upgrades.Clear();
    PlayerUpgradeList = ProcessUpgrades(player.All());
    ClanUpgradeList = ProcessUpgrades(clan.All());
    // Player and clan upgrades share one map, so the type alone is enough to find either kind.
    for (const auto *list : {&PlayerUpgradeList, &ClanUpgradeList})
        for (const auto *upgrade : *list)
            Upgrades.Add(upgrade->Type, upgrade);
    Log::Info("We've loaded " + std::to_string(PlayerUpgradeList.size()) + " player upgrades and " +
              std::to_string(ClanUpgradeList.size()) + " clan upgrades.");
}

int UpgradeDatabase::GetTierStrength(UpgradeType type, int tier)
{
    if (const auto *upgrade = Upgrades.Find(type))
        return (*upgrade)->GetTierStrength(tier);
    Log::Error(EnumName(type) + " doesn't exist in Upgrades database!");
    return 0;
}

int UpgradeDatabase::GetCurrentBenefit(UpgradeType type, const PlayerFacts &player)
{
    const int tiers = player.GetOwnedTierCount(type);
    // A player with 3 tiers gets the strength at index 2. Only the highest owned tier counts;
    // lower tiers are not added.
    return tiers > 0 ? GetTierStrength(type, tiers - 1) : 0;
}

int UpgradeDatabase::GetClanBenefit(UpgradeType type, const PlayerFacts &player)
{
    // A clan upgrade is either unlocked or not, so its strength is that of the first tier.
    return player.ClanUpgradeIsUnlocked(type) ? GetTierStrength(type, 0) : 0;
}
