#pragma once

#include <functional>
#include <optional>
#include <string_view>
#include <vector>

#include "data/inventory/ItemSlots.h"
#include "data/market/MarketOfferNetwork.h"

/// An offer in the eyes of the player who made it.
struct OwnOffer {
    bool IsBuyOffer = false;
    MarketOfferNetwork Record;

    /// All of it has been traded or called off. It keeps its place until it is collected.
    bool IsFinished() const { return Record.AmountLeft <= 0; }
    /// What he gets when he collects it: goods, gold, both or nothing.
    std::vector<ItemStack> Waiting() const;
    /// What was not traded waits for him then.
    void Cancel();
};

/// A player's own offers, each in its place. Client and server both keep them in this, since "collect all"
/// goes from place to place until something has no room: so both skip the same ones.
struct MarketOffers {
    std::vector<std::optional<OwnOffer>> Places;

    static int PlaceCount();

    /// Replaces all offers: buy offers come first, then sell offers. Keeps all of them, also if there are
    /// more than the game data allow by now.
    void Arrange(const std::vector<MarketOfferNetwork> &buyOffers,
                 const std::vector<MarketOfferNetwork> &sellOffers);
    /// In the first free place. False when there is none.
    bool Add(const OwnOffer &offer);
    int Count() const;
    bool IsFull() const { return Count() >= PlaceCount(); }
    /// Null for one that is not his, or no longer.
    OwnOffer *Find(std::string_view id);
    const OwnOffer *Find(std::string_view id) const;

    /// What waited in the offer is his. A finished one leaves its place.
    void Empty(std::string_view id);
    /// Hands over what waits in each offer in turn. `take` answers whether there was room for all of it, and
    /// takes nothing otherwise; such an offer stays as it is.
    void CollectAll(const std::function<bool(const OwnOffer &)> &take);

private:
    static void Empty(std::optional<OwnOffer> &place);
};
