#include "data/inventory/InventoryLimits.h"

#include <algorithm>

#include "base/Decimal.h"
#include "base/NumericExtensions.h"
#include "data/settings/SettingsDatabase.h"

namespace
{
constexpr double MaxWholeGold = 0x1p62; // avoids overflows in additions and subtractions
}

int InventoryLimits::SlotCount()
{
    const auto &settings = SettingsDatabase::SharedSettings();
    return settings.MaxAvailableInventorySlots + settings.IAPMaxPurchasableInventorySpace;
}

int InventoryLimits::UnlockedSlots(const PlayerFacts &player)
{
    const auto &settings = SettingsDatabase::SharedSettings();
    const auto unlocked = std::int64_t(settings.StarterInventorySlotsUnlockedAmount) +
                          settings.IAPMaxPurchasableInventorySpace +
                          player.GetOwnedTierCount(UpgradeType::upgrade_bank_space);
    return int(std::min<std::int64_t>(unlocked, SlotCount()));
}

int InventoryLimits::MaxStack()
{
    return NumericExtensions::ToInt(SettingsDatabase::SharedSettings().MaxPlayerGold);
}

std::int64_t InventoryLimits::MaxGold()
{
    // `Decimal` rounds the limit to seven digits, because the game data contains it as a `float`.
    return Decimal(std::min(SettingsDatabase::SharedSettings().MaxPlayerGold, float(MaxWholeGold)))
        .ToInteger();
}

bool InventoryLimits::HasRoomForGold(std::int64_t currentGold, std::int64_t amount)
{
    if (amount <= 0)
        return false;
    return currentGold <= MaxGold() - amount && currentGold >= -amount;
}

std::int64_t InventoryLimits::ToWholeGold(double gold)
{
    return std::int64_t(std::clamp(gold, -MaxWholeGold, MaxWholeGold));
}
