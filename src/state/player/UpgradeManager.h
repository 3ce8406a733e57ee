#pragma once

#include <optional>

#include "base/Event.h"
#include "data/player/Upgrade.h"
#include "state/SceneSingleton.h"

class Random;

/// The upgrades that the player owns. Tiers count from 0, except in the `…TextFormat` functions.
///
/// It must know them before the inventory is filled, or bought slots are locked when the items arrive that
/// the player earned while he was away.
class UpgradeManager : public SceneSingleton<UpgradeManager>
{
public:
    /// The upgrade, how many tiers were bought, and whether they are its first.
    static inline Event<UpgradeType, int, bool> OnUpgradePurchased;
    /// The developer tools have taken some away.
    static inline Event<> OnUpgradesCleared;

    /// The highest owned tier of each.
    OrderedMap<UpgradeType, int> UnlockedUpgrades;

    /// With the upgrades of the session's login data.
    UpgradeManager();
    void InitializeLoadedUpgrades(OrderedMap<UpgradeType, int> upgrades);

    bool IsUnlocked(UpgradeType type) const { return UnlockedUpgrades.Contains(type); }
    std::optional<int> TryGetUpgradeUnlockedTier(UpgradeType type) const;
    /// 0 also for one that is not owned.
    int GetUpgradeUnlockedTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(0); }
    int GetNextTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(-1) + 1; }
    int GetUpgradeTierCount(UpgradeType type) const;
    int GetCurrentBenefit(UpgradeType type) const;
    bool UpgradeIsMaxed(UpgradeType type) const;

    /// Whether he has what so many tiers take.
    bool CanPurchaseBulk(UpgradeType type, int purchases) const;
    /// The server has confirmed a purchase.
    void HandleNewUnlock(UpgradeType type, int amountOfTiersBeingBought);

    void DebugClearUpgrade(UpgradeType type);
    void DebugClearAllUpgrades();

    // Without a caller in the game.
    /// Draws an upgrade whose benefit is a chance in percent.
    bool ActivateUpgrade(UpgradeType type, Random &random) const;
    bool CanPurchaseNextTier(UpgradeType type) const { return CanPurchaseBulk(type, 1); }
    int GetNextTierTextFormat(UpgradeType type) const { return GetNextTier(type) + 1; }
    int GetTierTextFormat(UpgradeType type) const { return GetUpgradeUnlockedTier(type) + 1; }
};
