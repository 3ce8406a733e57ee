/*
 * Checks whether a shop listing refers to things that the game data contains. FindFault picks the
 * check by the kind of reward, and the helpers look up the item, upgrade or cape behind it. They
 * share one convention: an empty text means no fault, and other text describes the first fault
 * found. The item and upgrade databases must be loaded before, or entries would count as unknown.
 */
#include "data/shop/ListingFault.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/shop/MasteryCapes.h"

namespace
{
std::string FindFaultOfItem(int itemId)
{
    return ItemDatabase::FindItem(itemId) ? "" : "unknown item " + std::to_string(itemId);
}

/// True if each list either has an entry for every tier or is empty.
bool HasAllTiers(const Upgrade &upgrade)
{
    const auto isComplete = [&](const auto &list) {
        // With 3 tiers, a list of 0, 3 or 4 entries passes and one of 2 fails. The signed size
        // avoids comparing signed with unsigned numbers.
        return list.empty() || std::ssize(list) >= upgrade.Tiers;
    };
    return upgrade.Tiers > 0 && isComplete(upgrade.TierNameLocKeys) &&
           isComplete(upgrade.TierDescriptionLocKeys) && isComplete(upgrade.TierUnlocks) &&
           isComplete(upgrade.Costs) &&
           std::ranges::all_of(upgrade.SkillRequirements, [&](const SkillRequirements &requirement) {
               // An empty list fails here, unlike above, because the number of tiers is already
               // known to be positive.
               return std::ssize(requirement.Requirements) >= upgrade.Tiers;
           });
}

std::string FindFaultOfUpgrade(UpgradeType type)
{
    const auto &upgrades = UpgradeDatabase::PlayerUpgradeList;
    const auto upgrade = std::ranges::find(upgrades, type, &Upgrade::Type);
    if (upgrade == upgrades.end())
        return "no player's upgrade: " + EnumName(type);
    // The first star follows the iterator and the second the pointer that the list stores.
    if (!HasAllTiers(**upgrade))
        return EnumName(type) + " lacks something for some of its tiers";
    for (const auto &cost : (*upgrade)->ItemCosts)
        if (const auto fault = FindFaultOfItem(cost.Item); !fault.empty())
            return fault;
    return "";
}

std::string FindFaultOfCape(const ShopItem &listing)
{
    if (MasteryCapes::IsCompletionist(listing)) {
        const auto *cape = ItemDatabase::FindItem(listing.EntityId);
        // A missing cape also takes this branch, so that FindFaultOfItem reports it; for a known
        // cape with a tier, it returns an empty text.
        return !cape || MasteryCapes::FindCorrespondingTier(*cape)
                   ? FindFaultOfItem(listing.EntityId)
                   : cape->Name + " names no tier of the first cape";
    }
    for (const auto &tier : listing.MultipleItemEntries)
        if (const auto fault = FindFaultOfItem(tier.ItemId); !fault.empty())
            return fault;
    // The loop finds nothing in an empty list, so that case is reported separately.
    return listing.MultipleItemEntries.empty() ? "a cape without tiers" : "";
}
} // namespace

std::string FindFault(const ShopItem &listing)
{
    // The reward type decides what EntityId means: an item id or the number of an upgrade type.
    // Values outside these cases leave the switch and are reported below.
    switch (listing.RewardType) {
    case RewardType::Item:
        return FindFaultOfItem(listing.EntityId);
    case RewardType::Upgrade:
        return FindFaultOfUpgrade(UpgradeType(listing.EntityId));
    case RewardType::MasteryCape:
        return FindFaultOfCape(listing);
    }
    return "unknown kind of reward " + EnumName(listing.RewardType);
}
