#pragma once

#include <optional>

#include "base/Event.h"
#include "data/player/Upgrade.h"
#include "state/SceneSingleton.h"

class Random;

/// The player's upgrades. Each upgrade has one or more tiers, which are numbered from 0. In texts for the
/// player, they are numbered from 1.
///
/// Must be constructed before the inventory is loaded. An upgrade unlocks inventory slots, which the items
/// from offline progress may need.
class UpgradeManager : public SceneSingleton<UpgradeManager>
{
public:
    /// Raised when the player has bought tiers of an upgrade. Passes the upgrade, the number of tiers, and
    /// whether it is the player's first purchase of this upgrade.
    static inline Event<UpgradeType, int, bool> OnUpgradePurchased;
    /// Raised when the debug panel has removed upgrades.
    static inline Event<> OnUpgradesCleared;

    /// For each upgrade that the player owns, the highest tier. The first tier is 0.
    OrderedMap<UpgradeType, int> UnlockedUpgrades;

    /// Loads the upgrades from the session's login data.
    UpgradeManager();
    void InitializeLoadedUpgrades(OrderedMap<UpgradeType, int> upgrades);

    bool IsUnlocked(UpgradeType type) const { return UnlockedUpgrades.Contains(type); }
    std::optional<int> TryGetUpgradeUnlockedTier(UpgradeType type) const;
    /// The index of the highest tier that the player owns, starting with 0. Also 0 if the player does not own
    /// the upgrade.
    int GetUpgradeUnlockedTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(0); }
    int GetNextTier(UpgradeType type) const { return TryGetUpgradeUnlockedTier(type).value_or(-1) + 1; }
    int GetUpgradeTierCount(UpgradeType type) const;
    int GetCurrentBenefit(UpgradeType type) const;
    bool UpgradeIsMaxed(UpgradeType type) const;

    /// Whether the player has the items, gold and levels to buy the next `purchases` tiers.
    bool CanPurchaseBulk(UpgradeType type, int purchases) const;
    /// Applies a purchase that the server has confirmed.
    void HandleNewUnlock(UpgradeType type, int amountOfTiersBeingBought);

    void DebugClearUpgrade(UpgradeType type);
    void DebugClearAllUpgrades();

    /// Rolls whether an upgrade that works with a certain probability takes effect this time. Currently
    /// unused.
    bool ActivateUpgrade(UpgradeType type, Random &random) const;
    /// Currently unused.
    bool CanPurchaseNextTier(UpgradeType type) const { return CanPurchaseBulk(type, 1); }
    // The numbers of the tiers as shown to the player, counted from 1 instead of 0. Currently unused.
    int GetNextTierTextFormat(UpgradeType type) const { return GetNextTier(type) + 1; }
    int GetTierTextFormat(UpgradeType type) const { return GetUpgradeUnlockedTier(type) + 1; }
};
