#include "messages/ItemMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
class InventoryRequestsTest : public ServerTest
{
protected:
    ErrorType ErrorOf(const AnyMessage auto &request)
    {
        const auto before = ada;
        client->Send(request);
        const auto error = client->Receive<ErrorMessage>().Error;
        EXPECT_EQ(ada.Inventory, before.Inventory);
        EXPECT_EQ(ada.Equipment, before.Equipment);
        return error;
    }
};
} // namespace

TEST_F(InventoryRequestsTest, RejectsImpossibleChanges)
{
    ada.Equipment.ItemIds = {Spear};
    for (const int itemId : {Pickaxe, RefinedSpear, BarbedArrow})
        ada.AddItem(itemId, 1);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Spear)
            ada.AddItem(itemId, 1);
    SignIn();
    EXPECT_EQ(ErrorOf(EquipItemMessage{.ItemId = Pickaxe, .Amount = 1}), ErrorType::InventoryTooFull);
    EXPECT_EQ(ErrorOf(UnequipItemMessage{.ItemId = Spear}), ErrorType::InventoryTooFull);
    EXPECT_EQ(ErrorOf(EquipItemMessage{.ItemId = RefinedSpear, .Amount = 1}), ErrorType::GenericFailure);
    EXPECT_EQ(ErrorOf(EquipItemMessage{.ItemId = Ore, .Amount = 1}), ErrorType::GenericFailure);
    EXPECT_EQ(ErrorOf(EquipItemMessage{.ItemId = BarbedArrow, .Amount = 9}), ErrorType::GenericFailure)
        << "her task may have taken some meanwhile";
    EXPECT_EQ(ErrorOf(InventoryItemSwapMessage{.FromSlot = 0, .ToSlot = 44}), ErrorType::GenericFailure);
    EXPECT_EQ(ErrorOf(InventoryItemSwapMessage{.FromSlot = -1, .ToSlot = 0}), ErrorType::GenericFailure);
    EXPECT_EQ(ErrorOf(AutoSortItemsMessage{.OrderedCategories = {ItemCategory::Food}}),
              ErrorType::GenericFailure);
}

TEST_F(InventoryRequestsTest, DisconnectsAClientWithAnInconsistentInventory)
{
    const auto expectMismatch = [&](const auto &request) {
        SignIn();
        EXPECT_EQ(ErrorOf(request), ErrorType::InventoryMismatch);
        Clock::Step(1);
        EXPECT_TRUE(client->IsDisconnected());
    };
    expectMismatch(EquipItemMessage{.ItemId = Spear, .Amount = 1});
    expectMismatch(EquipItemMessage{.ItemId = 9999, .Amount = 1});
    expectMismatch(UnequipItemMessage{.ItemId = Spear});

    SignIn(); // the last arrows may have been used while the request was in flight
    EXPECT_EQ(ErrorOf(EquipItemMessage{.ItemId = Arrow, .Amount = 1}), ErrorType::GenericFailure);
    EXPECT_EQ(ErrorOf(UnequipItemMessage{.ItemId = Arrow}), ErrorType::GenericFailure);
}

TEST_F(InventoryRequestsTest, KeepsSlotsEquipmentAndUpgradesAfterARestart)
{
    ada.Inventory.Put(7, ItemStack{Arrow, 30});
    ada.Upgrades.Add(UpgradeType::upgrade_housing, 0);
    ada.Experiences.At(Skill::Mining) = 123'456'789.5;
    SignIn();
    client->Send(EquipItemMessage{.ItemId = Arrow, .Amount = 12});
    EXPECT_EQ(client->Receive<EquipItemMessage>().Amount, 12);

    server.reset();
    server = std::make_unique<PracticeServer>(port);
    const auto &saved = *server->Players.Find("Ada");
    EXPECT_EQ(saved.Inventory.SlotOf(Arrow), 7);
    EXPECT_EQ(saved.GetItemAmount(Arrow), 18);
    EXPECT_EQ(saved.Equipment, (WornItems{{Arrow}, 12}));
    EXPECT_EQ(saved.GetOwnedTierCount(UpgradeType::upgrade_housing), 1);
    EXPECT_EQ(saved.Experiences.At(Skill::Mining), 123'456'789.5);
}

TEST_F(InventoryRequestsTest, TheConsoleGivesAndTakesItems)
{
    for (const auto &[line, answer] : {
             std::pair{"give ada copper_ore 5", "Ada has 5 copper_ore"},
             {" take Ada 1 ", "Ada has 4 copper_ore"},
             {"use Ada copper_ore 5", "Ada does not have that many"},
             {"give Ada gold 2000000001", "Ada has no room for that"},
             {"give Bob gold", "There is no player Bob"},
             {"give Ada moon", "There is no item moon"},
             {"give Ada", "Usage: give PLAYER ITEM [AMOUNT]"},
             {"give Ada gold -5", "Usage: give PLAYER ITEM [AMOUNT]"},
             {"give Ada gold 5k", "Usage: give PLAYER ITEM [AMOUNT]"},
             {"chest Ada mossy_chest 2", "Usage: chest PLAYER ITEM"},
         })
        EXPECT_EQ(server->Console.Run(line), answer) << line;
    EXPECT_NE(server->Console.Run("help").find("take PLAYER ITEM [AMOUNT]"), std::string::npos);
    EXPECT_EQ(ada.Gold, 0);
}
