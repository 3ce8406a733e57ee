#include "data/shop/ShopPurchase.h"

#include <algorithm>
#include <numeric>

#include "data/inventory/InventoryLimits.h"
#include "data/player/UpgradeDatabase.h"
#include "data/shop/ListingFault.h"
#include "data/shop/MasteryCapes.h"

using ItemDatabase::GOLD_ITEM_ID;

namespace
{
/// Selects the old cape that the player gives in exchange for the new one: a plain cape in the inventory,
/// otherwise the equipped cape, otherwise a cosmetic variant in the inventory. The new cape gets the old
/// one's cosmetic effect.
void TradeIn(const Item &oldCape, ShopPurchase &purchase, const PlayerFacts &player)
{
    const auto applyCosmeticEffect = [&](WeaponEffectType effect) {
        if (const auto *variant = ItemDatabase::TryGetItemIdOfCosmeticVariant(purchase.Item->ItemId, effect))
            purchase.Item = variant;
    };
    if (player.GetItemAmount(oldCape.ItemId) > 0) {
        purchase.OldCape = &oldCape;
        return;
    }
    purchase.TradesInEquippedCape = player.ItemIsEquipped(oldCape.ItemId, true);
    if (const auto *worn = player.GetItemInEquipmentSlot(EquipmentSlot::Cape);
        worn && purchase.TradesInEquippedCape)
        applyCosmeticEffect(worn->CosmeticScrollEffect);
    if (purchase.TradesInEquippedCape || !oldCape.EffectItemIds)
        return;
    for (const auto &[variantId, effect] : *oldCape.EffectItemIds) {
        if (player.GetItemAmount(variantId) <= 0)
            continue;
        purchase.OldCape = &ItemDatabase::GetItem(variantId);
        applyCosmeticEffect(effect);
        return;
    }
}

std::optional<ShopPurchase> OfItem(const ShopItem &listing, int amount)
{
    if (amount > ShopPurchase::MaxAmount)
        return {};
    return ShopPurchase{.Gold = std::int64_t(listing.Cost) * amount,
                        .Item = &ItemDatabase::GetItem(listing.EntityId),
                        .Amount = amount};
}

std::optional<ShopPurchase> OfListedUpgrade(const ShopItem &listing, int tiers, const PlayerFacts &player)
{
    const auto &upgrade = *UpgradeDatabase::Upgrades.At(UpgradeType(listing.EntityId));
    if (tiers > 1 && !upgrade.CanPurchaseInBulk)
        return {};
    return ShopPurchase::OfUpgrade(upgrade, tiers, player);
}

std::optional<ShopPurchase> OfNextCape(const ShopItem &chain, const PlayerFacts &player)
{
    const auto &tiers = chain.MultipleItemEntries;
    const int owned = MasteryCapes::GetOwnedTier(chain, player);
    if (owned + 1 >= std::ssize(tiers))
        return {};
    const auto &next = tiers[size_t(owned + 1)];
    ShopPurchase purchase{.Gold = next.Cost, .Item = &ItemDatabase::GetItem(next.ItemId), .Amount = 1};
    if (!next.SkillRequirements.empty())
        purchase.RequiredLevels = {next.SkillRequirements.front()};
    if (owned >= 0)
        TradeIn(ItemDatabase::GetItem(tiers[size_t(owned)].ItemId), purchase, player);
    return purchase;
}

/// Returns the purchase of a completionist cape. The cape requires the same level in every skill except
/// exterminating. The mastery capes of the same tier define that level.
std::optional<ShopPurchase> OfCompletionistCape(const ShopItem &listing, const PlayerFacts &player)
{
    const auto &cape = ItemDatabase::GetItem(listing.EntityId);
    if (MasteryCapes::IsOwned(cape, player))
        return {};
    ShopPurchase purchase{.Gold = listing.Cost, .Item = &cape, .Amount = 1};
    if (const auto &model = MasteryCapes::FindCorrespondingTier(cape)->SkillRequirements; !model.empty())
        for (const auto &member : MembersOf<Skill>().All())
            if (const auto skill = Skill(member.value); skill != Skill::None && skill != Skill::Exterminating)
                purchase.RequiredLevels.push_back({skill, model.front().Level});
    return purchase;
}

std::optional<ShopPurchase> OfCape(const ShopItem &listing, const PlayerFacts &player)
{
    return MasteryCapes::IsCompletionist(listing) ? OfCompletionistCape(listing, player)
                                                  : OfNextCape(listing, player);
}
} // namespace

std::optional<ShopPurchase> ShopPurchase::Of(const ShopItem &listing, int amount, const PlayerFacts &player)
{
    if (amount < 1 || !FindFault(listing).empty())
        return {};
    switch (listing.RewardType) {
    case RewardType::Item:
        return OfItem(listing, amount);
    case RewardType::Upgrade:
        return OfListedUpgrade(listing, amount, player);
    case RewardType::MasteryCape:
        return amount == 1 ? OfCape(listing, player) : std::nullopt;
    }
    return {};
}

std::optional<ShopPurchase> ShopPurchase::OfUpgrade(const Upgrade &upgrade, int tiers,
                                                    const PlayerFacts &player)
{
    const int first = player.GetOwnedTierCount(upgrade.Type);
    if (tiers < 1 || tiers > upgrade.Tiers - first)
        return {};
    const auto end = first + tiers;
    ShopPurchase purchase{.ItemCosts = upgrade.ItemCosts, .Amount = tiers};
    if (!upgrade.Costs.empty())
        purchase.Gold =
            std::accumulate(upgrade.Costs.begin() + first, upgrade.Costs.begin() + end, std::int64_t(0));
    for (const auto &[skill, levels] : upgrade.SkillRequirements)
        if (const int level = *std::max_element(levels.begin() + first, levels.begin() + end); level > 0)
            purchase.RequiredLevels.push_back({skill, level});
    return purchase;
}

bool ShopPurchase::HasGold(const PlayerFacts &player) const
{
    return player.GetItemAmount(GOLD_ITEM_ID) >= Gold;
}

bool ShopPurchase::HasItems(const PlayerFacts &player) const
{
    return std::ranges::all_of(ItemCosts, [&](const ItemIdWithCost &cost) {
        return player.HasEnoughOfItem(ItemDatabase::GetItem(cost.Item), cost.Amount, false, true);
    });
}

bool ShopPurchase::HasLevels(const PlayerFacts &player) const
{
    return std::ranges::all_of(RequiredLevels, [&](const SkillRequirement &requirement) {
        return player.GetLevel(requirement.Skill) >= requirement.Level;
    });
}

bool ShopPurchase::HasRoom(const ItemSlots &inventory, const PlayerFacts &player) const
{
    return !Item || inventory.HasRoomFor(Item->ItemId, Amount, InventoryLimits::UnlockedSlots(player));
}

ItemExchange ShopPurchase::GetExchange() const
{
    ItemExchange exchange;
    if (OldCape)
        exchange.push_back({OldCape->ItemId, -1});
    for (const auto &[itemId, amount] : ItemCosts)
        exchange.push_back({itemId, -amount});
    if (Item)
        exchange.push_back({Item->ItemId, Amount});
    if (Gold > 0)
        exchange.push_back({GOLD_ITEM_ID, -Gold});
    return exchange;
}
