#pragma once

#include "messages/MessageNames.h"
#include "server/GameServer.h"
#include "server/market/TradeStatistics.h"

/// What the market keeps besides everybody's offers, which are in their `Player`.
struct MarketTotals {
    std::int64_t LastOffer = 0; ///< its number
    TradeStatistics Sums;
    std::int64_t Tax = 0; ///< all that it has ever taken
};

/// The player market. It takes goods or gold with an offer, lets offers meet that suit one another, and keeps
/// what they bring until it is collected.
class Market
{
public:
    /// An offer of which something is left.
    struct OpenOffer {
        Player *Owner;
        OwnOffer *Offer;
    };

    /// He has put something up for sale. His client knows it by then.
    Event<Player &> OnItemListed;
    /// Somebody has bought from another player, for that much gold. Both clients know it by then.
    Event<Player &, Player &, std::int64_t> OnTraded; // buyer, seller

    Market(World &world, Players &players, GameServer &gameServer);

    /// All that buy or sell the item. The best for whoever wants to trade with them comes first, and of equal
    /// ones the oldest.
    std::vector<OpenOffer> Find(int itemId, bool buying);
    const TradeStatistics &Sums() const { return books.Sums; }
    std::int64_t Tax() const { return books.Tax; }
    /// What players' shops have paid.
    void CountTax(std::int64_t gold) { books.Tax += gold; }

private:
    std::optional<ErrorType> Check(const Player &player, const OwnOffer &offer) const;
    void Create(const GameServer::Session &session, OwnOffer offer);
    /// With all that suit it, in their order.
    void Match(Player &player, OwnOffer &offer);
    /// For how much gold; 0 when they do not suit one another.
    int Trade(OwnOffer &newcomer, OwnOffer &standing);
    void Cancel(const GameServer::Session &session, bool isBuyOffer, const auto &request);
    void Claim(const GameServer::Session &session, const ClaimPlayerMarketOrderItemsMessage &request);
    void CollectAll(const GameServer::Session &session);

    Players &players;
    GameServer &gameServer;
    MarketTotals &books;
};
