#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "data/inventory/ItemSlots.h"
#include "data/market/MarketOfferNetwork.h"

/// One of the player's own offers on the market.
struct PlayerOffer {
    bool IsBuyOffer = false;
    MarketOfferNetwork Record; ///< the offer as it is sent in messages

    /// True if everything has been traded, or if the offer was cancelled. The offer keeps its slot until the
    /// player collects it.
    bool IsFinished() const { return Record.AmountLeft <= 0; }
    /// The items and gold that the player gets when collecting the offer.
    std::vector<ItemStack> GetUncollectedItems() const;
    /// Cancels the offer. The player can then collect the items or gold that were not traded.
    void Cancel();
};

/// A player's own offers, by slot. "Collect all" goes through the slots in order and skips offers that do not
/// fit into the inventory. Client and server both use this class, so that they skip the same offers.
struct MarketOffers {
    std::vector<std::optional<PlayerOffer>> Places; ///< the slots; `std::nullopt` for an empty one

    static int OfferSlotCount();

    /// Sets all offers, buy offers first. Accepts more offers than the game data allows.
    void SetOffers(const std::vector<MarketOfferNetwork> &buyOffers,
                   const std::vector<MarketOfferNetwork> &sellOffers);
    /// Adds the offer in the first free slot. Returns false if there is none.
    bool Add(const PlayerOffer &offer);
    int Count() const;
    bool IsFull() const { return Count() >= OfferSlotCount(); }
    /// Returns `nullptr` if the player has no such offer.
    PlayerOffer *Find(std::string_view id);
    const PlayerOffer *Find(std::string_view id) const;

    /// Marks the offer's items and gold as collected. Removes the offer if it is finished.
    void MarkAsCollected(std::string_view id);
    /// Calls `collect` for each offer in slot order. If the offer does not fit into the inventory, `collect`
    /// must return false and change nothing; the offer then stays as it is.
    void CollectAll(const std::function<bool(const PlayerOffer &)> &collect);

private:
    static void MarkAsCollected(std::optional<PlayerOffer> &slot);
};
