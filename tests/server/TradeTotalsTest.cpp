#include <map>

#include "base/Random.h"
#include "messages/MarketMessages.h"
#include "server/market/Market.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
constexpr int PatronSeal = 337, BoundPatronSeal = 551;
constexpr std::array<int, 5> Goods = {Ore, Plank, RawFish, Coal, PatronSeal};

/// The total amount of each item that all players own. Patron seals and bound patron seals count as one item.
class Totals
{
public:
    explicit Totals(PracticeServer &server)
    {
        for (const auto &player : server.Players.All()) {
            Add(Gold, player.Gold);
            for (const auto &stack : player.Inventory.Stacks())
                if (stack)
                    Add(stack->ItemId, stack->Amount);
            for (const auto &stack : player.ReceivedItems.Find())
                Add(stack.ItemId, stack.Amount);
            for (const auto &listing : player.Shop)
                Add(listing.ItemId, listing.Amount);
            for (const auto &place : player.Offers.Places)
                if (place)
                    Add(*place);
        }
        Add(Gold, server.Market.Tax());
    }

    bool operator==(const Totals &) const = default;
    friend std::ostream &operator<<(std::ostream &out, const Totals &totals)
    {
        for (const int itemId : Goods)
            out << itemId << ": " << totals.amounts.at(itemId) << ", ";
        return out << "gold: " << totals.amounts.at(Gold);
    }

private:
    void Add(int itemId, std::int64_t amount)
    {
        amounts[itemId == BoundPatronSeal ? PatronSeal : itemId] += amount;
    }
    void Add(const PlayerOffer &offer)
    {
        const auto &record = offer.Record;
        Add(Gold, record.ReimbursedGold);
        Add(record.ItemId, record.ClaimableItems);
        if (offer.IsBuyOffer)
            Add(Gold, std::int64_t(record.AmountLeft) * record.Price);
        else
            Add(record.ItemId, record.AmountLeft);
    }

    std::map<int, std::int64_t> amounts;
};

/// Lets several players trade at random, and checks that no item appears or disappears.
class TradeTotalsTest : public ServerTest
{
protected:
    TradeTotalsTest()
    {
        auto &ben = server->Players.Add("Ben");
        ada.Gold = 1'999'990'000; // close to the maximum
        ben.Gold = 50'000;
        for (auto *player : {&ada, &ben}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
            for (const int itemId : Goods)
                player->AddItem(itemId, 500);
        }
        for (const auto &[itemId, item] : ItemDatabase::ItemList) // and an almost full inventory
            if (ben.Inventory.OccupiedSlotCount() < 42 && itemId != Gold)
                ben.AddItem(itemId, 1);
        Enter();
    }
    ~TradeTotalsTest() override { StopServer(); }

    /// Stops the server and then destroys the traders, because the server uses them until it ends.
    void StopServer()
    {
        server.reset();
        traders.clear();
    }

    void Enter()
    {
        for (const char *name : {"Ada", "Ben"}) {
            auto &trader =
                traders.emplace_back(*server->Players.Find(name), server->GameServer, [](auto &, auto &) {});
            trader.Enter(server->SignIn);
        }
    }
    /// Restarts the server with the last saved file, as after a power failure.
    void Crash()
    {
        const auto saved = PersistentData::Read("Practice server/world.json").value();
        StopServer();
        PersistentData::Write("Practice server/world.json", saved);
        server = std::make_unique<PracticeServer>(port);
        Enter();
    }

    Bot &AnyTrader()
    {
        const int number = random.Next(4);
        return number < 2 ? traders[size_t(number)] : server->Bots[BotName(number)];
    }
    int AnyPrice() { return random.Next(10) == 0 ? 1'000'000 + random.Next(3'000'000) : 1 + random.Next(20); }

    void Count(const std::string &step, std::optional<ErrorType> refusal) { done[step] += !refusal; }

    /// Sends an item to another player, or buys from another player's shop.
    void TradeDirectly(Bot &trader)
    {
        const auto &other = AnyTrader().Player;
        const int itemId = random.Next(6) == 0 ? Gold : Goods[size_t(random.Next(int(Goods.size())))];
        const int amount = 1 + random.Next(30);
        switch (random.Next(5)) {
        case 0:
            return Count("send",
                         trader.Send(SendItemToPlayerMessage{
                             .ItemId = itemId, .ItemAmount = amount, .UserReceivingItem = other.Username}));
        case 1:
            return Count("empty the box", trader.Send(ClaimAllItemsFromWithdrawalBoxMessage()));
        case 2:
            return Count("list",
                         trader.Send(AddItemToPlayerShopMessage{.ListedItem = {itemId, amount, AnyPrice()}}));
        case 3:
            return Count("take back", trader.Send(RemovePlayerShopItemMessage{.ItemId = itemId}));
        default:
            if (!other.Shop.empty())
                BuyFromShop(trader, other);
        }
    }
    void BuyFromShop(Bot &trader, const Player &owner)
    {
        const auto listing = owner.Shop[size_t(random.Next(int(owner.Shop.size())))];
        const auto goldBefore = trader.Player.Gold;
        trader.Send(PurchasePlayerShopItemMessage{.ShopOwnerName = owner.Username,
                                                  .ItemAmount = 1 + random.Next(listing.Amount),
                                                  .ItemId = listing.ItemId,
                                                  .ItemPrice = listing.Price});
        done["buy from a shop"] += trader.Player.Gold < goldBefore;
    }

    void TakeStep()
    {
        auto &trader = AnyTrader();
        if (random.Next(3) == 0)
            return TradeDirectly(trader);
        const int itemId = Goods[size_t(random.Next(int(Goods.size())))];
        const int amount = 1 + random.Next(30);
        const int kind = random.Next(10);
        if (kind < 3)
            return Count("buy", trader.Send(CreateBuyOfferMessage{
                                    .ItemId = itemId, .Amount = amount, .Price = AnyPrice()}));
        if (kind < 6)
            return Count("sell", trader.Send(CreateSellOfferMessage{
                                     .ItemId = itemId, .Amount = amount, .Price = AnyPrice()}));
        if (kind == 6)
            return Count("collect all", trader.Send(PlayerMarketCollectAllOffersMessage()));
        const auto places = trader.Player.Offers.Places;
        const auto place = places.empty() ? std::nullopt : places[size_t(random.Next(int(places.size())))];
        if (!place)
            return;
        const auto &id = place->Record.Id;
        if (kind < 9)
            Count("claim", trader.Send(ClaimPlayerMarketOrderItemsMessage{.DocumentId = id,
                                                                          .IsBuyOffer = place->IsBuyOffer}));
        else if (place->IsBuyOffer)
            Count("call off a bid", trader.Send(CancelBuyOfferMessage{.DocumentId = id}));
        else
            Count("call off a sale", trader.Send(CancelSellOfferMessage{.DocumentId = id}));
    }

    Random random{7};
    std::deque<Bot> traders;
    std::map<std::string, int> done;
};
} // namespace

TEST_F(TradeTotalsTest, StayTheSame)
{
    const Totals before(*server);
    for (int step = 1; step <= 3000; ++step) {
        TakeStep();
        ASSERT_EQ(Totals(*server), before) << "after step " << step;
        if (step % 100 == 0)
            server->World.Save();
        if (step % 250 == 0)
            Crash();
    }
    EXPECT_EQ(done.size(), 11u);
    for (const auto &[step, times] : done)
        EXPECT_GT(times, 20) << step;
    EXPECT_GT(server->Market.Tax(), 0);
}
