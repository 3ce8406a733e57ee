#pragma once

#include "messages/MessageNames.h"
#include "server/GameServer.h"
#include "server/market/TradeStatistics.h"

/// What the market saves, apart from the players' offers, which are saved in `Player`.
struct MarketTotals {
    std::int64_t LastOffer = 0; ///< ID of the latest offer; IDs count up from 1
    TradeStatistics Sums;
    std::int64_t Tax = 0; ///< gold that the market has taken since the beginning
};

/// The player market. It takes the items or the gold when an offer is created, matches offers, and stores the
/// proceeds until the player collects them.
class Market
{
public:
    /// An offer that is neither completed nor cancelled.
    struct OpenOffer {
        Player *Owner;
        PlayerOffer *Offer;
    };

    /// Raised when a player has put an item up for sale. The client has already been notified.
    Event<Player &> OnItemListed;
    /// Raised when a player has bought from another one, with the buyer, the seller, the price, and the gold
    /// that the seller's offer has brought so far. Both clients have already been notified.
    Event<Player &, Player &, std::int64_t, std::int64_t> OnTraded;

    Market(World &world, Players &players, GameServer &gameServer);

    /// Returns all open offers to buy or to sell the item, best price first. Of offers with the same price,
    /// the oldest comes first.
    std::vector<OpenOffer> Find(int itemId, bool buying);
    const TradeStatistics &Sums() const { return totals.Sums; }
    std::int64_t Tax() const { return totals.Tax; }
    /// Adds the tax from the players' shops.
    void CountTax(std::int64_t gold) { totals.Tax += gold; }

private:
    std::optional<ErrorType> Check(const Player &player, const PlayerOffer &offer) const;
    void Create(const GameServer::Session &session, PlayerOffer offer);
    /// Trades the player's offer with all matching offers of other players, best price first.
    void Match(Player &player, PlayerOffer &offer);
    /// Returns the price in gold, or 0 if the offers do not match.
    int Trade(PlayerOffer &newOffer, PlayerOffer &openOffer);
    void Cancel(const GameServer::Session &session, bool isBuyOffer, const auto &request);
    void Claim(const GameServer::Session &session, const ClaimPlayerMarketOrderItemsMessage &request);
    void CollectAll(const GameServer::Session &session);

    Players &players;
    GameServer &gameServer;
    MarketTotals &totals;
};
