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
        for (const auto *gift :
             {"bronze_helm 1", "silver_ring 2", "bronze_arrow 300", "roast_dragon_steak 3", "delver_stew 50"})
            server->Console.Run("give Ann " + std::string(gift));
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
        const auto held = [&] { return OneOf(random, Client().Inventory.GetInventoryItems()); };
        const auto part = [&](const Item &item) {
            return std::max(1, int(Held(item.ItemId) / random.Next(1, 4)));
        };
        const std::pair<const char *, std::function<void()>> actions[] = {
            {"buys arrows",
             [&] { ShopPurchases::Buy(*ShopDatabase::SortedShopItems[0], random.Next(1, 9)); }},
            {"buys something", [&] { ShopPurchases::Buy(*OneOf(random, ShopDatabase::SortedShopItems), 1); }},
            {"puts something on",
             [&] {
                 if (const auto *item = held(); item->EquipmentSlot != EquipmentSlot::None)
                     InventoryRequests::Equip(*item);
             }},
            {"puts the helm on", [] { InventoryRequests::Equip(ItemDatabase::GetItem(Helm)); }},
            {"takes something off",
             [&] {
                 if (const auto worn = Client().Equipment.GetEquippedItems(); !worn.empty())
                     InventoryRequests::Unequip(*OneOf(random, worn));
             }},
            {"changes clothes", [&] { InventoryRequests::EquipLoadout(random.Next(2)); }},
            {"saves a loadout",
             [&] {
                 PlayerLoadouts::Save({random.Next(2), Client().Equipment.Worn().ItemIds,
                                       "Set " + std::to_string(random.Next(99))});
             }},
            {"sells",
             [&] {
                 const auto &item = *held();
                 ItemActions::Sell({item, part(item), {}});
             }},
            {"eats",
             [&] {
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (item->GetHealing() > 0)
                         return ItemActions::Eat({*item, 1, {}});
             }},
            {"gives something another look",
             [&] {
                 const auto &scroll = ItemDatabase::GetItem(EmberScroll);
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (ItemUse::FindCosmeticResult(*item, scroll))
                         return Popups::Open<CosmeticItemCreationPopup>(*item, scroll).proceed.click();
             }},
            {"gives something its old look back",
             [&] {
                 for (const auto *item : Client().Inventory.GetInventoryItems())
                     if (item->IsCosmeticVariant())
                         return ItemActions::RemoveCosmeticEffect({*item, 1, {}});
             }},
            {"drinks",
             [] {
                 ItemActions::Drink({ItemDatabase::GetItem(HasteDraught), 1, {}});
             }},
            {"opens a chest",
             [] {
                 ItemActions::OpenTreasureChest({ItemDatabase::GetItem(Chest), 1, {}});
             }},
            {"joins pages",
             [] {
                 ItemActions::Activate({ItemDatabase::GetItem(ItemUse::BossPages[0]), 1, {}});
             }},
            {"offers something in her shop",
             [&] {
                 const auto &item = *held();
                 ManageShopPopup::SetupItemExternally(item, part(item), 7);
             }},
            {"offers the helm in her shop",
             [&] { ManageShopPopup::SetupItemExternally(ItemDatabase::GetItem(Helm), 1, 7); }},
            {"offers something on the market",
             [&] {
                 const auto &item = *held();
                 NetworkClient::SendAndWait(
                     CreateSellOfferMessage{.ItemId = item.ItemId, .Amount = part(item), .Price = 3});
             }},
            {"collects from the market",
             [] { NetworkClient::SendAndWait(PlayerMarketCollectAllOffersMessage()); }},
            {"gives to the clan",
             [&] {
                 const auto &item = *held();
                 ItemActions::SendToClan({item, part(item), {}});
             }},
            {"takes from the clan",
             [&] {
                 const auto &vault = GuildManager::GetOurGuild().Vault.Items;
                 if (vault.Size() > 0)
                     ClanVault::TryWithdrawItem(ItemDatabase::GetItem(vault.begin()->first), 1);
             }},
            {"sorts her things", [] { Sort(false); }},
            {"sorts the vault", [] { Sort(true); }},
            {"works",
             [&] { TaskManager::Instance().RequestTask(TaskType::Mining, random.Next(3), random.Next(2)); }},
            {"forges a ring",
             [] {
                 const auto *task = TaskDatabase::FindTaskIf(
                     TaskType::Smithing, [](const JobTask &task) { return task.Name == "tide_ring"; });
                 NetworkClient::SendAndWait(
                     CreateSymbolJewelryMessage{.TaskId = task->TaskId, .ChosenJewelryItemId = Ring});
             }},
            {"sets her pet to work",
             [&] {
                 NetworkClient::SendAndWait(
                     StartPetTaskMessage{.Skill = Skill::Mining, .TaskId = std::uint8_t(random.Next(2))});
             }},
            {"claims a parcel", [] { WithdrawalBox::Claim({.Sender = "Torvald", .ItemId = Ore}); }},
            {"claims all", [] { WithdrawalBox::Claim({}); }},
            {"fights",
             [] {
                 if (State() == CombatState::NotInCombat)
                     Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, BogWisp));
                 Fight().SendCombatRequestToServer();
             }},
            {"collects her loot", [] { Fight().Loot.LootAllItems(); }},
            {"leaves with her loot",
             [] {
                 if (Fight().IsRunning())
                     Fight().LeaveWithLoot();
             }},
            {"fights in another way",
             [&] {
                 const auto style = CombatStyle(random.Next(4));
                 if (!InventoryRequests::MustWaitForEquipment())
                     Client().SetCombatStyle(style);
             }},
            {"asks for her quests", [] { NetworkClient::SendData(RequestQuestsMessage()); }},
            {"invites nobody",
             [] { NetworkClient::SendData(SendGuildInviteMessage{.PlayerReceivingInvite = "Nobdy"}); }},
            {"gets a parcel", [this] { server->Console.Run("market-send Torvald Ann copper_ore 20"); }},
            {"exchanges helms with Torvald",
             [this] {
                 NetworkClient::SendAndWait(SendItemToPlayerMessage{
                     .ItemId = Helm, .ItemAmount = 1, .UserReceivingItem = "Torvald"});
                 server->Console.Run("market-send Torvald Ann bronze_helm 1");
             }},
            {"works for a quest, or where that leads her",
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
                 const bool eats = QuestRules::UsesConsumablesFor(
                     task, {TaskDatabase::FindTask(run.OriginalTaskType, run.OriginalTaskId), run.AteThere},
                     {&TaskDatabase::GetTask(now.TaskType, now.TaskId), now.UseInventoryConsumables});
                 server->Tasks.Change(Ann(), {TaskType::Woodcutting, taskId, eats});
             }},
            {"gets a present", [this] { server->Console.Run("give Ann copper_ore 3"); }},
            {"gets something or loses it all",
             [&] {
                 GiveOrTake(OneOf<int>(random, {Ore, Tin, Coal, CookedFish}));
             }},
            {"gets a quest", [this] { server->Console.Run("quest Ann ListItem"); }},
            {"hears of an error", [this] { server->Console.Run("error Ann DailyEventsAlreadyCompleted"); }},
            {"hears that something failed", [this] { server->Console.Run("error Ann GenericFailure"); }},
            {"hears that Signe sorts the vault", [this] { SendBotRequests(SortMessage(true)); }},
        };
        const auto &[name, act] = actions[random.Next(int(std::size(actions)))];
        const auto press = [&] {
            act();
            if (auto &dialog = Popup<ConfirmationPopup>(); dialog.IsOpen())
                dialog.accept.click();
            game->popups.CloseAllActivePopups();
        };
        done << name << ", ";
        const auto before = random;
        press();
        if (random.Next(4) > 0)
            return;
        done << "again, ";
        PassSeconds(random.Next(8) / 2.0);
        const auto after = std::exchange(random, before);
        press();
        random = after;
    }

    std::ostringstream done;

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
            server->GameServer.Request(*session, ParseJson(ToJson(message)));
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
        done.str("");
        const int room = random.Next(1, 12);
        for (int itemId = 200;
             Ann().Inventory.OccupiedSlotCount() < InventoryLimits::UnlockedSlots(Ann()) - room; ++itemId)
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
        SCOPED_TRACE(std::to_string(seed) + ": she " + done.str());
        // The server sends a change of the clan's credits only on request.
        NetworkClient::SendData(RequestGuildStateMessage());
        ExpectSynchronized();
        game->popups.CloseAllActivePopups();
    }
}
