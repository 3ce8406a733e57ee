#include <map>

#include "data/market/TradeRules.h"
#include "engine/PersistentData.h"
#include "messages/MarketMessages.h"
#include "messages/MessageType.h"
#include "server/market/Market.h"
#include "session/Requests.h"
#include "state/market/PlayerShopManager.h"
#include "state/market/WithdrawalBox.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/Popups.h"

using namespace SampleItems;

namespace
{
constexpr auto WorldFile = "Practice server/world.json";

/// Ann, Bo and a bot trade at random. The total of all gold and items must stay the same.
class TradeTotalsStory : public Story
{
protected:
    using ItemTotals = std::map<int, std::int64_t>;

    /// Returns the total amount of each item, wherever it is. Some items change their id when a player
    /// receives them. These are counted with the new id.
    ItemTotals CountEverything()
    {
        auto totals = discardedItems;
        const auto add = [&](int itemId, std::int64_t amount) {
            totals[TradeRules::GetReceivedItemId(itemId)] += amount;
        };
        for (const auto &player : server->Players.All()) {
            add(Gold, player.Gold);
            for (const auto &stack : player.Inventory.Stacks())
                if (stack)
                    add(stack->ItemId, stack->Amount);
            for (const auto &[itemId, amount] : player.ReceivedItems.Find())
                add(itemId, amount);
            for (const auto &listing : player.Shop)
                add(listing.ItemId, listing.Amount);
            for (const auto &offer : player.Offers.Places) {
                if (!offer)
                    continue;
                const auto &record = offer->Record;
                for (const auto &[itemId, amount] : offer->GetUncollectedItems())
                    add(itemId, amount);
                add(offer->IsBuyOffer ? int(Gold) : record.ItemId,
                    std::int64_t(record.AmountLeft) * (offer->IsBuyOffer ? record.Price : 1));
            }
        }
        add(Gold, server->Market.Tax());
        std::erase_if(totals, [](const auto &total) { return total.second == 0; });
        return totals;
    }

    Player &Ann() { return *server->Players.Find("Ann"); }
    Player &Bo() { return *server->Players.Find("Bo"); }

    void SignIn()
    {
        Play(Ann());
        other.emplace(port, server->Players.IssueTicket(Bo()), server->WebApi.ConfigVersion());
        Routines loading;
        loading.Start(PlayerShopManager::LoadPlayerShop());
        ASSERT_TRUE(
            WaitUntil([] { return PlayerShopManager::Instance().LocalPlayerShopObject().has_value(); }));
        WithdrawalBox::RequestItems();
        Synchronize();
    }
    /// Restarts client and server with an earlier saved state, as after a crash of the server.
    void RestartFromSave(const std::string &world, ItemTotals discardedBeforeSave)
    {
        other.reset();
        QuitGame();
        server.reset();
        PersistentData::Write(WorldFile, world);
        discardedItems = std::move(discardedBeforeSave);
        StartServer();
        StartGame();
        SignIn();
    }

    void TakeARandomStep()
    {
        switch (random.Next(8)) {
        case 0:
            return SendAsAnyPlayer(AnyGift(random.Next(2) ? Ann() : Bo()));
        case 1:
        case 2:
            return ClaimSomething();
        case 3:
            return DiscardSomething();
        case 4:
            return SendAsAnyPlayer(AddItemToPlayerShopMessage{
                .ListedItem = {.ItemId = AnyItem(), .Amount = AnyAmount(), .Price = random.Next(1, 400)}});
        case 5:
            return SendAsAnyPlayer(RemovePlayerShopItemMessage{.ItemId = AnyItem()});
        default:
            return BuySomething();
        }
    }

    void SynchronizeBoth()
    {
        Synchronize(*other);
        Requests::RequestSync();
        Synchronize();
    }

    /// The number of messages that Ann's client has received, by type.
    std::map<MessageType, int> received;
    Random random{2026};
    ItemTotals discardedItems;

private:
    int AnyItem() { return OneOf(std::vector<int>{Ore, Plank, Loaf, Tin, Coal, Gold, 337, Spear, Bow}); }
    int AnyAmount() { return random.Next(3) ? random.Next(1, 40) : random.Next(1, 2'000'000'000); }
    SendItemToPlayerMessage AnyGift(const Player &to)
    {
        return {.ItemId = AnyItem(), .ItemAmount = AnyAmount(), .UserReceivingItem = to.Username};
    }

    /// Sends the request as Ann, Bo or a bot.
    void SendAsAnyPlayer(const AnyMessage auto &request)
    {
        const int sender = random.Next(5);
        if (sender < 2)
            NetworkClient::SendData(request);
        else if (sender < 4)
            other->Send(request);
        else
            server->Bots[BotName::Sunniva].Send(request);
    }
    void ClaimSomething()
    {
        const auto &box = Ann().ReceivedItems.BySender;
        ReceivedItems::Filter choice;
        if (!box.IsEmpty() && random.Next(4)) {
            const auto &[sender, lines] = OneOf(std::vector(box.begin(), box.end()));
            choice.Sender = sender;
            if (random.Next(3))
                choice.ItemId = OneOf(lines).ItemId;
        }
        WithdrawalBox::Instance().Claim(choice);
        if (random.Next(3) == 0)
            other->Send(ClaimAllItemsFromWithdrawalBoxMessage());
    }
    void DiscardSomething()
    {
        const auto &box = Ann().ReceivedItems.BySender;
        if (box.IsEmpty())
            return;
        const auto [sender, lines] = *box.begin();
        const auto line = OneOf(lines);
        AdvanceTime(0.3); // until the client has confirmed the latest received item
        WithdrawalBox::Instance().Discard(line.ItemId, sender);
        Synchronize();
        if (Ann().ReceivedItems.Find({.Sender = sender, .ItemId = line.ItemId}).empty())
            discardedItems[TradeRules::GetReceivedItemId(line.ItemId)] += line.ItemAmount;
    }
    void BuySomething()
    {
        const auto &owner =
            OneOf(std::vector<const Player *>{&Ann(), &Bo(), &server->Bots[BotName::Sunniva].Player});
        if (owner->Shop.empty())
            return;
        const auto listing = OneOf(owner->Shop);
        SendAsAnyPlayer(
            PurchasePlayerShopItemMessage{.ShopOwnerName = owner->Username,
                                          .ItemAmount = random.Next(1, std::min(listing.Amount, 1000) + 1),
                                          .ItemId = listing.ItemId,
                                          .ItemPrice = listing.Price});
    }
    template<class T>
    T OneOf(const std::vector<T> &choices)
    {
        return choices[size_t(random.Next(int(choices.size())))];
    }

    std::optional<BareClient> other;
    Subscription hearing = NetworkClient::OnNetworkMessageReceived.Subscribe(
        [this](MessageType type, const Json &) { ++received[type]; });
};
} // namespace

TEST_F(TradeTotalsStory, TheTotalOfItemsAndGoldNeverChanges)
{
    auto &ann = AddPlayer("Ann");
    auto &bo = AddPlayer("Bo");
    for (auto *player : {&ann, &bo})
        for (const int itemId : std::initializer_list<int>{Ore, Plank, Loaf, Tin, Coal, 337, Spear, Bow})
            player->AddItem(itemId, 300);
    ann.Gold = 1'999'999'000;
    bo.Gold = 50'000;
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (ann.Inventory.OccupiedSlotCount() < 42)
            ann.AddItem(itemId, 1);
    SignIn();
    const auto everything = CountEverything();

    using enum MessageType;
    const std::vector kinds{SendItemToPlayerMessage,
                            ClaimedItemFromWithdrawalBoxMessage,
                            ClaimedAllItemsByPlayerFromWithdrawalBoxMessage,
                            ClaimedAllItemsFromWithdrawalBoxMessage,
                            DiscardedItemFromWithdrawalBoxMessage,
                            AddItemToPlayerShopMessage,
                            RemovePlayerShopItemMessage,
                            PurchasePlayerShopItemResponseMessage,
                            PlayerShopItemGotPurchasedMessage,
                            ErrorMessage};
    const auto hasSeenEnough = [&] {
        return std::ranges::all_of(kinds, [&](MessageType kind) { return received[kind] >= 5; });
    };
    std::string world;
    ItemTotals discardedBeforeSave;
    for (int step = 0; step < 400 || !hasSeenEnough(); ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, 3000) << "some types of steps are too rare";
        TakeARandomStep();
        SynchronizeBoth();
        ASSERT_EQ(CountEverything(), everything);
        ExpectSynchronized();
        ASSERT_FALSE(HasFailure());
        Popups::CloseAll();
        if (step % 100 == 60) {
            ASSERT_TRUE(server->World.Save());
            world = PersistentData::Read(WorldFile).value();
            discardedBeforeSave = discardedItems;
        } else if (step % 100 == 99) {
            ASSERT_NO_FATAL_FAILURE(RestartFromSave(world, discardedBeforeSave));
            ASSERT_EQ(CountEverything(), everything);
        }
    }
}
