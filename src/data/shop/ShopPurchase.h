#pragma once

#include <optional>

#include "data/items/ItemUse.h"
#include "data/shop/ShopDatabase.h"

struct Upgrade;

/// What a purchase in the game shop takes and gives, worked out for a player as he is now. Client and server
/// ask the same, and so arrive at the same slots.
struct ShopPurchase {
    /// The most pieces of an item that can be bought at once.
    static constexpr int MaxPieces = 9'999'999;

    std::int64_t Gold = 0;
    std::vector<ItemIdWithCost> ItemCosts; ///< once, for however many tiers
    std::vector<SkillRequirement> Levels;
    const ::Item *OldCape = nullptr; ///< goes out of the inventory in exchange for the next tier
    bool TakesWornCape = false;      ///< likewise

    const ::Item *Item = nullptr; ///< null for an upgrade
    int Amount = 0;               ///< of the item, or the tiers of the upgrade

    /// So many pieces, or the next tiers. Nothing when there is nothing left to buy, or not in that number.
    static std::optional<ShopPurchase> Of(const ShopItem &listing, int amount,
                                          const PlayerFacts &player = PlayerFacts::Local());
    static std::optional<ShopPurchase> OfUpgrade(const Upgrade &upgrade, int tiers,
                                                 const PlayerFacts &player = PlayerFacts::Local());

    // What may stand against it
    bool HasGold(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool HasItems(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool HasLevels(const PlayerFacts &player = PlayerFacts::Local()) const;
    /// An old cape makes no room.
    bool HasRoom(const ItemSlots &inventory, const PlayerFacts &player = PlayerFacts::Local()) const;

    /// All but the worn cape, which goes first, and the upgrade, which comes last.
    ItemExchange GetExchange() const;
};
