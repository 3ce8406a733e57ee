#include <sstream>

#include "base/Random.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/ItemUse.h"
#include "data/quests/QuestRules.h"
#include "data/shop/ShopDatabase.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/TaskMessages.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/ItemActions.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "server/NetworkSimulation.h"
#include "server/clan/Clans.h"
#include "server/quests/Quests.h"
#include "server/skilling/Tasks.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "state/loadouts/PlayerLoadouts.h"
#include "state/market/WithdrawalBox.h"
#include "state/shop/ShopPurchases.h"
#include "state/skilling/TaskManager.h"
#include "state/skilling/WeaponRefinement.h"
#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/ResponseCheck.h"
#include "ui/popups/OpenPopup.h"

using namespace SampleItems;

namespace
{
constexpr int EmberScroll = 801;

/// Sends many item actions within one network round trip, while bots act as well.
class RapidActionsStory : public ActivityStory
{
protected:
    void Play()
    {
        auto &clan = server->Clans.Find("Lanternkeepers")->Guild;
        clan.Promote("Ann", GuildRank::deputy);
        clan.AllMembers.At("Ann").HasVaultAccess = true;
        server->Console.Run("veteran Ann");
        for (const auto *item :
             {"bronze_helm 1", "silver_ring 2", "bronze_arrow 300", "roast_dragon_steak 3", "delver_stew 50"})
            server->Console.Run("give Ann " + std::string(item));
        for (const auto type : {TaskType::Mining, TaskType::Woodcutting})
            Ann().TaskLoadouts.Set(type, 1);
        server->Quests.Put(Ann(), QuestPeriodType::Daily,
                           *QuestDatabase::TryLoadQuestByType(QuestType::QuestEasyCopperOre), 1'000'000);
        for (const int itemId : ItemUse::BossPages)
            Ann().AddItem(itemId, 500);
        for (const int itemId : {EmberScroll, int(HasteDraught), int(Chest)})
            Ann().AddItem(itemId, 500);
        ChangeMonster(BogWisp, [](auto &wisp) { wisp["Loot"] = Loot({Ore, Tin, Coal, Helm}); });
        Story::Play(Ann());
        ClanVault::Instance().RequestItems();
        WithdrawalBox::RequestItems();
        Synchronize();
        game->popups.CloseAllActivePopups();
    }

    void PerformRandomAction(Random &random)
    {
        const auto randomItem = [&] { return OneOf(random, Client().Inventory.GetInventoryItems()); };
        const auto partOfStack = [&](const Item &item) {
            return std::max(1, int(Held(item.ItemId) / random.Next(1, 4)));
        };
        const std::pair<const char *, std::function<void()>> actions[] = {
            {"buys arrows",
             [&] { ShopPurchases::Buy(*ShopDatabase::SortedShopItems[0], random.Next(1, 9)); }},
            {"buys a random offer",
             [&] { ShopPurchases::Buy(*OneOf(random, ShopDatabase::SortedShopItems), 1); }},
            {"equips a random item",
             [&] {
                 if (const auto *item = randomItem(); item->EquipmentSlot != EquipmentSlot::None)
                     InventoryRequests::Equip(*item);
             }},
            {"equips the helm", [] { InventoryRequests::Equip(ItemDatabase::GetItem(Helm)); }},
            {"unequips a random item",
             [&] {
                 if (const auto worn = Client().Equipment.GetEquippedItems(); !worn.empty())
                     InventoryRequests::Unequip(*OneOf(random, worn));
             }},
            {"equips a loadout", [&] { InventoryRequests::EquipLoadout(random.Next(2)); }},
            {"saves a loadout",
             [&] {
                 PlayerLoadouts::Save({random.Next(2), Client().Equipment.Worn().ItemIds,
                                       "Set " + std::to_string(random.Next(99))});
             }},
            {"sells a random item",
             [&] {
                 const auto &item = *randomItem();
                 ItemActions::Sell({item, partOfStack(item), {}});
             }},
            {"eats food",
             [&] {
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (item->GetHealing() > 0)
                         return ItemActions::Eat({*item, 1, {}});
             }},
            {"changes an item's appearance",
             [&] {
                 const auto &scroll = ItemDatabase::GetItem(EmberScroll);
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (ItemUse::FindCosmeticResult(*item, scroll))
                         return Popups::Open<CosmeticItemCreationPopup>(*item, scroll).proceed.click();
             }},
            {"restores an item's appearance",
             [&] {
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (item->IsCosmeticVariant())
                         return ItemActions::RemoveCosmeticEffect({*item, 1, {}});
             }},
            {"drinks a potion",
             [] {
                 ItemActions::Drink({ItemDatabase::GetItem(HasteDraught), 1, {}});
             }},
            {"opens a chest",
             [] {
                 ItemActions::OpenTreasureChest({ItemDatabase::GetItem(Chest), 1, {}});
             }},
            {"combines boss pages",
             [] {
                 ItemActions::Activate({ItemDatabase::GetItem(ItemUse::BossPages[0]), 1, {}});
             }},
            {"offers a random item in the player's shop",
             [&] {
                 const auto &item = *randomItem();
                 ManageShopPopup::SetupItemExternally(item, partOfStack(item), 7);
             }},
            {"offers the helm in the player's shop",
             [&] { ManageShopPopup::SetupItemExternally(ItemDatabase::GetItem(Helm), 1, 7); }},
            {"offers a random item on the market",
             [&] {
                 const auto &item = *randomItem();
                 NetworkClient::SendAndWait(
                     CreateSellOfferMessage{.ItemId = item.ItemId, .Amount = partOfStack(item), .Price = 3});
             }},
            {"collects from the market",
             [] { NetworkClient::SendAndWait(PlayerMarketCollectAllOffersMessage()); }},
            {"puts an item into the clan's vault",
             [&] {
                 const auto &item = *randomItem();
                 ItemActions::SendToClan({item, partOfStack(item), {}});
             }},
            {"takes an item from the clan's vault",
             [&] {
                 const auto &vault = GuildManager::GetOurGuild().Vault.Items;
                 if (vault.Size() > 0)
                     ClanVault::TryWithdrawItem(ItemDatabase::GetItem(vault.begin()->first), 1);
             }},
            {"sorts the inventory", [] { Sort(false); }},
            {"sorts the vault", [] { Sort(true); }},
            {"starts mining",
             [&] { TaskManager::Instance().RequestTask(TaskType::Mining, random.Next(3), random.Next(2)); }},
            {"adds a symbol to a ring",
             [] {
                 const auto *task = TaskDatabase::FindTaskIf(
                     TaskType::Smithing, [](const JobTask &task) { return task.Name == "tide_ring"; });
                 NetworkClient::SendAndWait(
                     CreateSymbolJewelryMessage{.TaskId = task->TaskId, .ChosenJewelryItemId = Ring});
             }},
            {"starts a pet task",
             [&] {
                 NetworkClient::SendAndWait(
                     StartPetTaskMessage{.Skill = Skill::Mining, .TaskId = std::uint8_t(random.Next(2))});
             }},
            {"claims a received item", [] { WithdrawalBox::Claim({.Sender = "Torvald", .ItemId = Ore}); }},
            {"claims all received items", [] { WithdrawalBox::Claim({}); }},
            {"starts a fight",
             [] {
                 if (State() == CombatState::NotInCombat)
                     Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, BogWisp));
                 Fight().SendCombatRequestToServer();
             }},
            {"collects the loot", [] { Fight().Loot.LootAllItems(); }},
            {"leaves the fight with the loot",
             [] {
                 if (Fight().IsRunning())
                     Fight().LeaveWithLoot();
             }},
            {"changes the combat style",
             [&] {
                 const auto style = CombatStyle(random.Next(4));
                 if (!InventoryRequests::MustWaitForEquipment())
                     Client().SetCombatStyle(style);
             }},
            {"requests the quests", [] { NetworkClient::SendData(RequestQuestsMessage()); }},
            {"invites a player who does not exist",
             [] { NetworkClient::SendData(SendGuildInviteMessage{.PlayerReceivingInvite = "Nobdy"}); }},
            {"receives an item from Torvald",
             [this] { server->Console.Run("market-send Torvald Ann copper_ore 20"); }},
            {"exchanges helms with Torvald",
             [this] {
                 NetworkClient::SendAndWait(SendItemToPlayerMessage{
                     .ItemId = Helm, .ItemAmount = 1, .UserReceivingItem = "Torvald"});
                 server->Console.Run("market-send Torvald Ann bronze_helm 1");
             }},
            {"starts a quest's task, or the task after the quest",
             [&] {
                 auto &tasks = TaskManager::Instance();
                 if (!Ann().Task || !Ann().Quests.Run)
                     return tasks.RequestTask(TaskType::Mining, 0, random.Next(2),
                                              int(QuestPlayerAction::ReturnToTaskAfterCompletion));
                 const int taskId = random.Next(3);
                 const auto &task = TaskDatabase::GetTask(TaskType::Woodcutting, taskId);
                 tasks.RequestTask(TaskType::Woodcutting, taskId, random.Next(2));
                 const auto &now = *Ann().Task;
                 const auto &run = *Ann().Quests.Run;
                 const bool usesConsumables = QuestRules::UsesConsumablesFor(
                     task, {TaskDatabase::FindTask(run.OriginalTaskType, run.OriginalTaskId), run.AteThere},
                     {&TaskDatabase::GetTask(now.TaskType, now.TaskId), now.UseInventoryConsumables});
                 server->Tasks.Change(Ann(), {TaskType::Woodcutting, taskId, usesConsumables});
             }},
            {"receives ore", [this] { server->Console.Run("give Ann copper_ore 3"); }},
            {"receives an item or loses all of its type",
             [&] {
                 GiveOrTake(OneOf<int>(random, {Ore, Tin, Coal, CookedFish}));
             }},
            {"receives a quest", [this] { server->Console.Run("quest Ann ListItem"); }},
            {"receives an error about daily events",
             [this] { server->Console.Run("error Ann DailyEventsAlreadyCompleted"); }},
            {"receives a general error", [this] { server->Console.Run("error Ann GenericFailure"); }},
            {"is notified that Signe sorts the vault", [this] { SendBotRequests(SortMessage(true)); }},
        };
        const auto &[name, action] = actions[random.Next(int(std::size(actions)))];
        const auto performAction = [&] {
            action();
            if (auto &dialog = Popup<ConfirmationPopup>(); dialog.IsOpen())
                dialog.accept.click();
            game->popups.CloseAllActivePopups();
        };
        performedActions << name << ", ";
        const auto before = random;
        performAction();
        if (random.Next(4) > 0)
            return;
        performedActions << "again, ";
        PassSeconds(random.Next(8) / 2.0);
        const auto after = std::exchange(random, before);
        performAction();
        random = after;
    }

    std::ostringstream performedActions;

private:
    static AutoSortItemsMessage SortMessage(bool isVault)
    {
        AutoSortItemsMessage message{.IsClanVault = isVault};
        for (const auto &member : MembersOf<ItemCategory>().All())
            if (member.value != int(ItemCategory::None))
                message.OrderedCategories.push_back(ItemCategory(member.value));
        return message;
    }
    static void Sort(bool isVault) { NetworkClient::SendAndWait(SortMessage(isVault)); }
    void SendBotRequests(const AnyMessage auto &message)
    {
        if (auto *session = server->GameServer.Find(*server->Players.Find("Signe")))
            server->GameServer.HandleRequest(*session, ParseJson(ToJson(message)));
    }
    template<class T>
    static T OneOf(Random &random, const std::vector<T> &choices)
    {
        return choices[size_t(random.Next(int(choices.size())))];
    }

    const ResponseCheck responseCheck;
};
} // namespace

/// `TRIES=1500 FROM=700` tests 1500 random seeds, starting with 700. A failure reports its seed.
TEST_F(RapidActionsStory, ClientAndServerAgreeAfterConcurrentActions)
{
    Play();
    const int first = std::max(1, qEnvironmentVariableIntValue("FROM"));
    const int tries = std::max(30, qEnvironmentVariableIntValue("TRIES"));
    for (int seed = first; seed < first + tries && !HasFailure(); ++seed) {
        Random random{std::uint64_t(seed)};
        server->Random.Seed(std::uint64_t(seed));
        performedActions.str("");
        const int freeSlots = random.Next(1, 12);
        for (int itemId = 200;
             Ann().Inventory.OccupiedSlotCount() < InventoryLimits::UnlockedSlots(Ann()) - freeSlots;
             ++itemId)
            if (ItemDatabase::FindItem(itemId) && !Ann().Inventory.Contains(itemId))
                server->Console.Run("give Ann " + std::to_string(itemId) + " 1");
        Synchronize();
        Ann().Health = 1; // low health, so that food is eaten
        Client().SetCurrentHealth(1);
        for (int step = 0; step < 12; ++step) {
            if (random.Next(4) == 0)
                NetworkSimulation::Delay =
                    random.Next(1, 50) / 10.0; // with a longer delay, the server would disconnect the client
            PerformRandomAction(random);
            PassSeconds(random.Next(6) / 2.0);
        }
        SCOPED_TRACE(std::to_string(seed) + ": the player " + performedActions.str());
        // The server sends a change of the clan's credits only on request.
        NetworkClient::SendData(RequestGuildStateMessage());
        ExpectSynchronized();
        game->popups.CloseAllActivePopups();
    }
}
