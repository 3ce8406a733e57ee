#include "data/shop/MasteryCapes.h"

#include "data/items/ItemDatabase.h"

bool MasteryCapes::IsCompletionist(const ShopItem &listing)
{
    return listing.RewardType == RewardType::MasteryCape &&
           listing.CategoryType == CategoryType::CompletionistCape;
}

bool MasteryCapes::IsOwned(const Item &cape, const PlayerFacts &player)
{
    return player.HasEnoughOfItemOrItsCosmeticVariant(cape, 1, false) ||
           player.ItemIsEquipped(cape.ItemId, true);
}

int MasteryCapes::GetOwnedTier(const ShopItem &listing, const PlayerFacts &player)
{
    const auto &tiers = listing.MultipleItemEntries;
    int tier = int(tiers.size()) - 1;
    while (tier >= 0 && !IsOwned(ItemDatabase::GetItem(tiers[size_t(tier)].ItemId), player))
        --tier;
    return tier;
}

const ShopEntryMultipleItems *MasteryCapes::FindCorrespondingTier(const Item &completionistCape)
{
    // Uses the original item, because the name of a cosmetic variant does not end with the tier.
    const auto &name = completionistCape.GetNonEnchantedItem().Name;
    const int tier = name.empty() ? 0 : name.back() - '0';
    if (const auto *listings = ShopDatabase::ItemsByShopType.Find(ShopType::MasteryCapes))
        for (const auto *listing : *listings)
            if (const auto &tiers = listing->MultipleItemEntries; !tiers.empty())
                return tier >= 1 && size_t(tier) <= tiers.size() ? &tiers[size_t(tier) - 1] : nullptr;
    return nullptr;
}
