#include "server/loadouts/LoadoutRequests.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using enum ErrorType;

namespace
{
/// Ada has equipped a spear. The other items are in her inventory.
class LoadoutRequestsTest : public ServerTest
{
protected:
    LoadoutRequestsTest()
    {
        ada.Equipment.ItemIds = {Spear};
        for (const int itemId : {Pickaxe, Shield, Greatsword, RefinedSpear, Ring, Ore})
            ada.AddItem(itemId, 1);
        ada.Loadouts[2].Name = "Duel";
        SignIn();
    }

    ErrorType Answer(const AnyMessage auto &request)
    {
        client->Send(request);
        return client->Receive<ErrorMessage>().Error;
    }
    ErrorType Save(std::uint8_t index, const std::vector<int> &itemIds, const std::string &name = "")
    {
        return Answer(SaveLoadoutMessage{.Index = index, .ItemIds = itemIds, .NewName = name});
    }
    ErrorType Wear(const std::vector<int> &itemIds)
    {
        ada.Loadouts[0].ItemIds = itemIds;
        return Answer(FastEquipLoadoutMessage());
    }
};
} // namespace

TEST_F(LoadoutRequestsTest, SaveOnlyItemsThatCanBeWornTogether)
{
    EXPECT_EQ(Save(0, {Spear, Shield, Ring}, "Miner"), LoadoutSaveSuccess);
    for (const auto &[index, items, name, error] : {
             std::tuple{0, std::vector<int>{Spear}, "Duel", LoadoutNameTaken},
             {0, {Ore}, "Miner", GenericFailure},
             {0, {Spear, Pickaxe}, "Miner", GenericFailure},
             {0, {Shield, Greatsword}, "Miner", GenericFailure},
             {0, {Greatsword, Shield}, "Miner", GenericFailure},
             {0, {Spear}, "A name of thirty-one characters", GenericFailure},
             {3, {Spear}, "Fisher", GenericFailure},
             {255, {Spear}, "Fisher", GenericFailure},
         })
        EXPECT_EQ(Save(std::uint8_t(index), items, name), error) << name;
    client->Send(SaveLoadoutMessage{.ItemIds = {Spear, Helm, 9999}, .NewName = "Miner"});
    EXPECT_EQ(client->Receive<LoadoutItemsNoLongerOwnedMessage>().ItemIds, (std::vector<int>{Helm, 9999}));

    client->Send(RequestLoadoutMessage());
    const auto loadout = client->Receive<SendLoadoutMessage>();
    EXPECT_EQ(loadout.ItemIds, (std::vector<int>{Spear, Shield, Ring}));
    EXPECT_EQ(loadout.LoadoutNames.size(), 18u);
    EXPECT_EQ(loadout.LoadoutNames[0] + loadout.LoadoutNames[1] + loadout.LoadoutNames[2], "MinerDuel");
    EXPECT_EQ(Save(0, {}, "Miner"), LoadoutSaveSuccess) << "it may keep its own name, and be empty";
}

TEST_F(LoadoutRequestsTest, AreEquippedCompletelyOrNotAtAll)
{
    const auto before = ada;
    EXPECT_EQ(Wear({}), LoadoutIsEmpty);
    EXPECT_EQ(Wear({Spear}), LoadoutAlreadyEquipped);
    EXPECT_EQ(Wear({RefinedSpear}), GenericFailure);
    EXPECT_EQ(Answer(FastEquipLoadoutMessage{.Index = 3}), GenericFailure);
    ada.Loadouts[0].ItemIds = {Helm, Spear};
    client->Send(FastEquipLoadoutMessage());
    EXPECT_EQ(client->Receive<LoadoutItemsNoLongerOwnedMessage>().ItemIds, std::vector<int>{Helm});

    for (const int second : {Ring, Greatsword}) // so that equipping one frees no slot
        ada.AddItem(second, 1);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Spear)
            ada.AddItem(itemId, 1);
    const auto full = ada;
    EXPECT_EQ(Wear({Ring, Greatsword}), InventoryTooFullToEquipLoadout);
    EXPECT_EQ(ada.Inventory, full.Inventory);
    EXPECT_EQ(ada.Equipment, before.Equipment);
}

TEST_F(LoadoutRequestsTest, CountACosmeticVariantOnlyWhileItIsEquipped)
{
    ada.RemoveItem(Pickaxe, 1);
    ada.AddItem(Flaming(Pickaxe), 1);
    ada.Loadouts[0].ItemIds = {Pickaxe};
    client->Send(FastEquipLoadoutMessage());
    EXPECT_EQ(client->Receive<LoadoutItemsNoLongerOwnedMessage>().ItemIds, std::vector<int>{Pickaxe});
    ada.Equipment.ItemIds = {Flaming(Pickaxe)};
    EXPECT_EQ(Wear({Pickaxe}), LoadoutAlreadyEquipped);
}

TEST_F(LoadoutRequestsTest, AreEquippedBeforeALinkedTask)
{
    const auto link = [&](TaskType type, int index) {
        client->Send(SetTaskLoadoutMessage{.TaskType = type, .LoadoutIndex = index});
    };
    const auto start = [&] { client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)}); };
    ada.Loadouts[1] = {"Miner", {Pickaxe}};
    link(TaskType::Mining, 1);
    link(TaskType::Mining, 3);
    link(TaskType::Fishing, 2);
    link(TaskType::Fishing, -1);
    link(TaskType::Combat, 1);
    link(TaskType(99), 1);
    client->Send(RequestTaskLoadoutsMessage());
    const auto links = client->Receive<SendTaskLoadoutsMessage>().TaskLoadouts;
    EXPECT_EQ(links.Size(), 15u);
    for (const auto &[type, index] : links)
        EXPECT_EQ(index, type == TaskType::Mining ? 1 : -1) << EnumName(type);

    start();
    EXPECT_EQ(client->Receive<LoadoutEquippedMessage>().LoadoutName, "Miner");
    client->Receive<TaskStartedMessage>();
    start();
    client->Receive<TaskStartedMessage>();

    ada.Loadouts[1].ItemIds = {Helm};
    start();
    client->Receive<LoadoutItemsNoLongerOwnedMessage>();
    client->Receive<TaskStartedMessage>();
    ada.Loadouts[1].ItemIds = {};
    start();
    client->Receive<TaskStartedMessage>();
}

TEST_F(LoadoutRequestsTest, AreEquippedBeforeFightingAnAssignedMonster)
{
    constexpr int turkey = 0, boar = 2;
    ada.Loadouts[1] = {"Hunter", {Greatsword}};
    ada.TaskLoadouts.Set(TaskType::Exterminating, 1);
    ada.Exterminating.Assignment = {.MonsterName = "thorn_boar", .KillsRequired = 9};
    client->Send(StartCombatMessage{.TaskId = turkey});
    client->Receive<StartCombatMessage>();
    client->Send(StartCombatMessage{.TaskId = boar});
    EXPECT_EQ(client->Receive<LoadoutEquippedMessage>().LoadoutName, "Hunter");
    client->Receive<StartCombatMessage>();
}

TEST_F(LoadoutRequestsTest, TolerateARequestSentBeforeAnAutomaticChange)
{
    ada.Loadouts[1] = {"Miner", {Pickaxe}};
    ada.TaskLoadouts.Set(TaskType::Mining, 1);
    const UnequipItemMessage takeOff{.ItemId = Spear};
    EquipLoadoutAutomatically(server->GameServer, ada, TaskType::Mining);
    client->Send(takeOff);
    client->Receive<LoadoutEquippedMessage>();
    EXPECT_EQ(client->Receive<ErrorMessage>().Error, GenericFailure);
    ASSERT_TRUE(StepUntil([&] { return server->GameServer.Find(ada)->UnreadMessages.empty(); }, 0.1));
    EXPECT_EQ(Answer(takeOff), InventoryMismatch) << "she knows it by now";
}
