#include "data/quests/QuestDatabase.h"
#include "messages/ItemMessages.h"
#include "server/quests/Quests.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
enum : int {
    ArcheryCape = 54,
    ArrowListing = 1,
    HelmListing = 5,
    Housing = 8,
    BankSpace = 9,
    LastNegotiation = 16,
    SpearListing = 18,
    Teamwork = 42,
    ArcheryCapes = 56
};

class ShopTest : public ServerTest
{
protected:
    ErrorType ErrorOf(int listing, int amount)
    {
        client->Send(PurchaseShopItemMessage{.ItemShopId = listing, .Amount = amount});
        return client->Receive<ErrorMessage>().Error;
    }
};
} // namespace

TEST_F(ShopTest, RejectsInvalidRequestsWithoutAnyChange)
{
    ada.GameMode = GameMode::Ironman;
    ada.Gold = 900'000;
    ada.AddItem(Plank, 19);
    ada.SetLevel(Skill::Carpentry, 5);
    SignIn();
    const auto before = ada;
    for (const auto &[listing, amount] : std::initializer_list<std::pair<int, int>>{{-1, 1},
                                                                                    {9999, 1},
                                                                                    {Housing, 1},
                                                                                    {ArrowListing, 300'000},
                                                                                    {BankSpace, 0},
                                                                                    {BankSpace, 97},
                                                                                    {LastNegotiation, 1},
                                                                                    {Teamwork, 1},
                                                                                    {ArcheryCapes, 1}})
        EXPECT_EQ(ErrorOf(listing, amount), ErrorType::ShopPurchaseFailed) << listing << " × " << amount;
    ada.SetLevel(Skill::Archery, 90);
    EXPECT_EQ(ErrorOf(ArcheryCapes, 2), ErrorType::ShopPurchaseFailed);
    EXPECT_EQ(ada.Inventory, before.Inventory);
    EXPECT_EQ(ada.Gold, before.Gold);
    EXPECT_EQ(ada.Upgrades, before.Upgrades);
}

TEST_F(ShopTest, CountsBronzeArmourForItsQuest)
{
    constexpr auto quest = QuestType::BuyBronzeArmourFromLocalMarket;
    constexpr auto daily = QuestPeriodType::Daily;
    ada.Gold = 10'000;
    SignIn();
    server->Quests.ListsOf(ada).ByPeriod.At(daily).Quests.clear();
    server->Quests.Put(ada, daily, *QuestDatabase::TryLoadQuestByType(quest), 3);
    for (const int listing : {HelmListing, SpearListing})
        client->Send(PurchaseShopItemMessage{.ItemShopId = listing, .Amount = 2});
    client->Await<PurchaseShopItemMessage>();
    client->Await<PurchaseShopItemMessage>();
    EXPECT_EQ(ada.Quests.Lists.Find(daily)->Find(quest)->Completions, 2);
}
