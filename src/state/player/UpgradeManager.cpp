#include "state/player/UpgradeManager.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Random.h"
#include "data/items/ItemDatabase.h"
#include "data/skilling/UpgradeDatabase.h"
#include "session/NetworkClient.h"
#include "state/player/Achievements.h"

namespace
{
const Upgrade &RecordOfUpgrade(UpgradeType type)
{
    return *UpgradeDatabase::Upgrades.At(type);
}

bool HasTiers(const Upgrade &upgrade, int first, int count)
{
    return count > 0 && count <= upgrade.Tiers - first;
}

bool CanPayGold(const Upgrade &upgrade, int first, int count)
{
    std::int64_t price = 0;
    for (int tier = first; tier < first + count && !upgrade.Costs.empty(); ++tier)
        price += upgrade.Costs.at(size_t(tier));
    return PlayerFacts::Local().GetItemAmount(ItemDatabase::GOLD_ITEM_ID) >= price;
}

bool CanPayItems(const Upgrade &upgrade)
{
    return std::ranges::all_of(upgrade.ItemCosts, [](const ItemIdWithCost &cost) {
        return PlayerFacts::Local().HasEnoughOfItem(ItemDatabase::GetItem(cost.Item), cost.Amount, false,
                                                    true);
    });
}

bool HasLevels(const Upgrade &upgrade, int first, int count)
{
    for (const auto &[skill, levels] : upgrade.SkillRequirements)
        for (int tier = first; tier < first + count; ++tier)
            if (PlayerFacts::Local().GetLevel(skill) < levels.at(size_t(tier))) {
                Log::Info("Skill requirement not met to buy upgrade!");
                return false;
            }
    return true;
}
} // namespace

UpgradeManager::UpgradeManager()
{
    if (NetworkClient::SessionLoginData)
        InitializeLoadedUpgrades(NetworkClient::SessionLoginData->Upgrades);
}

void UpgradeManager::InitializeLoadedUpgrades(OrderedMap<UpgradeType, int> upgrades)
{
    UnlockedUpgrades = std::move(upgrades);
    if (IsUnlocked(UpgradeType::upgrade_housing))
        Achievements::Unlock(AchievementType::PurchaseFirstHouse);
    if (UpgradeIsMaxed(UpgradeType::upgrade_housing))
        Achievements::Unlock(AchievementType::PurchaseLastHouse);
}

std::optional<int> UpgradeManager::TryGetUpgradeUnlockedTier(UpgradeType type) const
{
    const auto *tier = UnlockedUpgrades.Find(type);
    return tier ? std::optional(*tier) : std::nullopt;
}

int UpgradeManager::GetUpgradeTierCount(UpgradeType type) const
{
    return RecordOfUpgrade(type).Tiers;
}

int UpgradeManager::GetCurrentBenefit(UpgradeType type) const
{
    const auto tier = TryGetUpgradeUnlockedTier(type);
    return tier ? UpgradeDatabase::GetTierStrength(type, *tier) : 0;
}

bool UpgradeManager::UpgradeIsMaxed(UpgradeType type) const
{
    return IsUnlocked(type) && UpgradeDatabase::Upgrades.Contains(type) &&
           GetNextTier(type) >= GetUpgradeTierCount(type);
}

bool UpgradeManager::ActivateUpgrade(UpgradeType type, Random &random) const
{
    const int chance = GetCurrentBenefit(type);
    return chance != 0 && random.Next(0, 100) < chance;
}

bool UpgradeManager::CanPurchaseNextTier(UpgradeType type) const
{
    const auto &upgrade = RecordOfUpgrade(type);
    const int next = GetNextTier(type);
    return HasTiers(upgrade, next, 1) && CanPayItems(upgrade) && CanPayGold(upgrade, next, 1) &&
           HasLevels(upgrade, next, 1);
}

bool UpgradeManager::CanPurchaseBulk(UpgradeType type, int purchases) const
{
    const auto &upgrade = RecordOfUpgrade(type);
    const int next = GetNextTier(type);
    return HasTiers(upgrade, next, purchases) && CanPayGold(upgrade, next, purchases) &&
           HasLevels(upgrade, 0, next + purchases);
}

void UpgradeManager::HandleNewUnlock(UpgradeType type, int amountOfTiersBeingBought)
{
    const bool freshUnlock = !IsUnlocked(type);
    UnlockedUpgrades.Set(type, GetNextTier(type) + amountOfTiersBeingBought - 1);
    OnUpgradePurchased(type, amountOfTiersBeingBought, freshUnlock);
}

void UpgradeManager::DebugClearUpgrade(UpgradeType type)
{
    UnlockedUpgrades.Remove(type);
    OnUpgradesCleared();
}

void UpgradeManager::DebugClearAllUpgrades()
{
    UnlockedUpgrades.Clear();
    OnUpgradesCleared();
}
