#pragma once

#include <optional>

#include "data/items/ItemUse.h"
#include "data/shop/ShopDatabase.h"

struct Upgrade;

/// The price and the result of a purchase in the game shop, calculated for the player's current state. Shared
/// by client and server, so that the items end up in the same inventory slots.
struct ShopPurchase {
    /// The maximum amount of an item in one purchase.
    static constexpr int MaxAmount = 9'999'999;

    std::int64_t Gold = 0;
    std::vector<ItemIdWithCost> ItemCosts; ///< paid once, whatever the number of tiers
    std::vector<SkillRequirement> RequiredLevels;
    const ::Item *OldCape = nullptr;   ///< removed from the inventory in exchange for the next tier
    bool TradesInEquippedCape = false; ///< the equipped cape is removed in exchange for the next tier

    const ::Item *Item = nullptr; ///< `nullptr` for an upgrade
    int Amount = 0;               ///< number of items or of upgrade tiers

    /// Calculates the purchase. `amount` is the number of items or of upgrade tiers. Returns `std::nullopt`
    /// if the player cannot buy so many, for example because the last tier is already owned.
    static std::optional<ShopPurchase> Of(const ShopItem &listing, int amount,
                                          const PlayerFacts &player = PlayerFacts::Local());
    static std::optional<ShopPurchase> OfUpgrade(const Upgrade &upgrade, int tiers,
                                                 const PlayerFacts &player = PlayerFacts::Local());

    // Requirements
    bool HasGold(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool HasItems(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool HasLevels(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// True if the inventory has space for the item. The slot of a traded-in cape does not count as free.
    bool HasRoom(const ItemSlots &inventory, const PlayerFacts &player = PlayerFacts::Local()) const;

    /// The changes of the inventory. A mastery cape replaces its previous tier: if that tier is equipped, the
    /// caller has to remove it first. The caller also has to add a purchased upgrade.
    ItemExchange GetExchange() const;
};
