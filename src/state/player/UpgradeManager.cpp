#include "state/player/UpgradeManager.h"

#include "base/Log.h"
#include "base/Random.h"
#include "data/player/UpgradeDatabase.h"
#include "data/shop/ShopPurchase.h"
#include "session/NetworkClient.h"
#include "state/account/Achievements.h"

namespace
{
const Upgrade &RecordOfUpgrade(UpgradeType type)
{
    return *UpgradeDatabase::Upgrades.At(type);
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

bool UpgradeManager::CanPurchaseBulk(UpgradeType type, int purchases) const
{
    const auto purchase = ShopPurchase::OfUpgrade(RecordOfUpgrade(type), purchases);
    if (!purchase || !purchase->HasItems() || !purchase->HasGold())
        return false;
    for (const auto &[skill, level] : purchase->RequiredLevels)
        Log::Info(EnumName(skill) + " requirement: " + std::to_string(level) +
                  ". Our level: " + std::to_string(PlayerFacts::Local().GetLevel(skill)));
    const bool reached = purchase->HasLevels();
    if (!reached)
        Log::Info("Skill requirement not met to buy upgrade!");
    return reached;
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
