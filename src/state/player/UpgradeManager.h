#pragma once

#include <optional>

#include "base/Event.h"
#include "data/player/Upgrade.h"
#include "state/SceneSingleton.h"

class Random;

/// The player's upgrades. Tiers are counted from 0, except in the `…TextFormat` functions.
///
/// Must be constructed before the inventory is filled. Otherwise purchased slots would still be locked when
/// the items from offline progress are added.
class UpgradeManager : public SceneSingleton<UpgradeManager>
{
public:
    /// Passes the upgrade, the number of purchased tiers, and whether the upgrade was not owned before.
    static inline Event<UpgradeType, int, bool> OnUpgradePurchased;
    /// Raised when the developer tools have removed upgrades.
    static inline Event<> OnUpgradesCleared;

    /// The highest owned tier of each upgrade.
    OrderedMap<UpgradeType, int> UnlockedUpgrades;

    /// Loads the upgrades from the session's login data.
    UpgradeManager();
    void InitializeLoadedUpgrades(OrderedMap<UpgradeType, int> upgrades);

    bool IsUnlocked(UpgradeType type) const { return UnlockedUpgrades.Contains(type); }
    std::optional<int> TryGetUpgradeUnlockedTier(UpgradeType type) const;
    /// Returns 0 if the upgrade is not owned.
    int GetUpgradeUnlockedTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(0); }
    int GetNextTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(-1) + 1; }
    int GetUpgradeTierCount(UpgradeType type) const;
    int GetCurrentBenefit(UpgradeType type) const;
    bool UpgradeIsMaxed(UpgradeType type) const;

    /// Whether the player has the items, gold and levels for this number of tiers.
    bool CanPurchaseBulk(UpgradeType type, int purchases) const;
    /// Called when the server has confirmed a purchase.
    void HandleNewUnlock(UpgradeType type, int amountOfTiersBeingBought);

    void DebugClearUpgrade(UpgradeType type);
    void DebugClearAllUpgrades();

    // The game does not use the functions below.

    /// Rolls whether the upgrade takes effect. Only for upgrades whose benefit is a probability in percent.
    bool ActivateUpgrade(UpgradeType type, Random &random) const;
    bool CanPurchaseNextTier(UpgradeType type) const { return CanPurchaseBulk(type, 1); }
    int GetNextTierTextFormat(UpgradeType type) const { return GetNextTier(type) + 1; }
    int GetTierTextFormat(UpgradeType type) const { return GetUpgradeUnlockedTier(type) + 1; }
};
