#include <gtest/gtest-spi.h>

#include "base/Json.h"
#include "base/Random.h"
#include "data/inventory/InventoryLimits.h"
#include "data/items/Enchanting.h"
#include "data/items/ItemUse.h"
#include "data/shop/ShopDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/DebugMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "messages/TaskMessages.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/ItemActions.h"
#include "screens/shop/ShopPurchaseConfirmationPopup.h"
#include "screens/shop/ShopPurchaseMultipleItemsConfirmationPopup.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;
using LocalizationManager::GetLocalizedValue;

namespace
{
const SyncCheck inventory("inventory", [](const Player &serverPlayer, PracticeServer &) {
    const auto &player = PlayerData::Instance();
    const int unlocked = InventoryLimits::UnlockedSlots(serverPlayer);
    for (int slot = 0; slot < player.Inventory.GetSlotCount(); ++slot)
        ASSERT_EQ(player.Inventory.GetSlot(slot), serverPlayer.Inventory.At(slot, unlocked))
            << "slot " << slot;
    EXPECT_EQ(player.Inventory.Slots().Stacks(), serverPlayer.Inventory.Stacks());
    EXPECT_EQ(player.Inventory.Gold(), serverPlayer.Gold);
    EXPECT_EQ(player.Equipment.Worn(), serverPlayer.Equipment);
});

enum : int { PaleGemstone = 225, MiningScroll = 436, EmberScroll = 801 };

/// Performs random item actions, and compares the client's items with the server's after each.
class InventorySyncStory : public Story
{
protected:
    static PlayerData &Client() { return PlayerData::Instance(); }

    void AwaitMessage()
    {
        bool arrived = false;
        const auto counting =
            NetworkClient::OnNetworkMessageReceived.Subscribe([&](MessageType type, const Json &json) {
                arrived = true;
                ++messages[type];
                if (type == MessageType::ErrorMessage)
                    ++errors[FromJson<ErrorMessage>(json).Error];
            });
        ASSERT_TRUE(StepUntil([&] { return arrived; }));
    }
    void Request(const AnyMessage auto &request)
    {
        NetworkClient::SendData(request);
        AwaitMessage();
    }
    void Command(const std::string &verb, int itemId, const std::string &amount = "")
    {
        const auto before = ann.GetItemAmount(itemId);
        server->Console.Run(verb + " Ann " + std::to_string(itemId) + ' ' + amount);
        if (ann.GetItemAmount(itemId) != before)
            AwaitMessage();
    }

    /// Gives the player one item of this type, unless the player has one. Never gives a second one, so that
    /// equipping the item frees its inventory slot.
    void Give(int itemId)
    {
        if (ann.GetItemAmount(itemId) == 0)
            Command("give", itemId);
    }

    void TakeAway(int itemId) { Command("take", itemId, std::to_string(ann.GetItemAmount(itemId))); }

    void TakeARandomStep()
    {
        const auto held = Client().Inventory.GetInventoryItems();
        const auto worn = Client().Equipment.GetEquippedItems();
        const int wanted = AnyItem();
        const int roll = random.Next(140);
        if (roll >= 130)
            BuySomething();
        else if (roll >= 100)
            UseAnItem();
        else if (roll < 35 && !held.empty())
            Equip(Client().Inventory.ContainsItem(wanted) ? wanted : OneOf(held)->ItemId);
        else if (roll < 48 && !worn.empty())
            Request(UnequipItemMessage{.ItemId = OneOf(worn)->ItemId});
        else if (roll < 60)
            Request(InventoryItemSwapMessage{.FromSlot = random.Next(44), .ToSlot = random.Next(46)});
        else if (roll < 68)
            // Sorts often. After sorting, new items are placed one after the other, which shows whether
            // client and server add them in the same order.
            Sort();
        else if (roll < 72)
            SaveALoadout(held, worn);
        else if (roll < 76)
            Request(FastEquipLoadoutMessage{.Index = std::uint8_t(random.Next(3))});
        else if (roll < 82 && !held.empty())
            Command(random.Next(2) ? "take" : "use", OneOf(held)->ItemId);
        else if (roll < 85)
            Command("chest", Chest);
        else if (wanted == Arrow || wanted == BarbedArrow || wanted == Gold)
            Command("give", wanted, std::to_string(random.Next(1, 50)));
        else
            Give(wanted);
    }

    /// Returns a random item. Half of the time, this is one of a few items that compete for the same
    /// equipment slots.
    int AnyItem()
    {
        if (random.Next(2))
            return OneOf(
                std::vector<int>{Spear, Shield, Flaming(Shield), Bow, Greatsword, Arrow, BarbedArrow, Gold});
        return std::next(ItemDatabase::ItemList.begin(), random.Next(int(ItemDatabase::ItemList.Size())))
            ->first;
    }

    Player &ann = AddPlayer("Ann");
    /// The number of received messages by type, of errors by reason, and of purchases by what was bought.
    std::map<MessageType, int> messages;
    std::map<ErrorType, int> errors;
    std::map<RewardType, int> purchases;

private:
    /// Sends the request without calling `CanEquipItem` first, so that the server has to check the rules.
    void Equip(int itemId)
    {
        const int stack = Client().Inventory.Slots().AmountOf(itemId);
        Request(
            EquipItemMessage{.ItemId = itemId, .Amount = random.Next(3) ? stack : random.Next(stack) + 1});
    }
    /// Uses a random item in the same way as the item popup. Some requests are invalid, and the server has to
    /// reject them.
    void UseAnItem()
    {
        const auto held = Client().Inventory.GetInventoryItems();
        const auto randomAmount = [this](int itemId) {
            return random.Next(1, int(ann.GetItemAmount(itemId)) + 2);
        };
        switch (random.Next(9)) {
        case 0:
            if (const int sold = held.empty() ? Ore : OneOf(held)->ItemId; true)
                Request(SellItemMessage{.ItemId = sold, .ItemAmount = randomAmount(sold)});
            return;
        case 1:
            for (int chest = 0; chest < 3; ++chest)
                Command("chest", Chest);
            return Request(ActivateItemMessage{.ItemId = Chest, .Amount = randomAmount(Chest)});
        case 2:
            Command("give", PaleGemstone, "3");
            return Request(
                BreakGemstonesMessage{.GemstoneItemId = PaleGemstone, .Amount = randomAmount(PaleGemstone)});
        case 3:
            Give(MiningScroll);
            return Request(ReadMultipleEnchantmentScrollsMessage{.ScrollItemId = MiningScroll,
                                                                 .Amount = randomAmount(MiningScroll)});
        case 4:
            return Enchant();
        case 5:
            for (const int page : ItemUse::BossPages)
                Give(page);
            return PerformItemAction(ItemUse::BossPages[0], ItemActions::Activate);
        case 6:
            Give(CookedFish);
            ann.Health = 5;
            Client().SetCurrentHealth(5);
            return PerformItemAction(CookedFish, ItemActions::Eat);
        case 7:
            Give(EmberScroll);
            Give(Helm);
            return Popups::Open<CosmeticItemCreationPopup>(ItemDatabase::GetItem(Helm),
                                                           ItemDatabase::GetItem(EmberScroll))
                .proceed.click();
        default:
            Give(Flaming(Shield));
            PerformItemAction(Flaming(Shield), ItemActions::RemoveCosmeticEffect);
            Popup<ConfirmationPopup>().accept.click();
        }
    }
    /// Tries to buy a random offer. The player may already have the upgrade, or lack the level.
    void BuySomething()
    {
        const auto kind = OneOf(std::vector{RewardType::Item, RewardType::Upgrade, RewardType::MasteryCape});
        std::vector<const ShopItem *> offers;
        for (const auto *listing : ShopDatabase::SortedShopItems)
            if (listing->RewardType == kind &&
                (kind != RewardType::Upgrade || listing->EntityId != int(UpgradeType::upgrade_bank_space)))
                // Never buys more inventory slots, because the inventory would then never be full.
                offers.push_back(listing);
        const auto &listing = *OneOf(offers);
        Command("give", Gold, "300000");
        if (kind == RewardType::MasteryCape) {
            Popups::Open<ShopPurchaseMultipleItemsConfirmationPopup>(listing).buy.click();
        } else {
            auto &popup = Popups::Open<ShopPurchaseConfirmationPopup>(listing);
            popup.amount.slider.move(random.Next(1, 10));
            popup.confirm.click();
        }
        if (game->popups.PopupIsActive(HardPopup::LoadingPopup)) {
            ++purchases[kind];
            AwaitMessage();
        }
    }
    /// Performs an action that the client applies at once, without a response, such as eating. The client has
    /// to check whether it is possible.
    void PerformItemAction(int itemId, void (*action)(const ItemActions::Selection &))
    {
        if (const int amount = int(Client().GetItemAmount(itemId)))
            action({ItemDatabase::GetItem(itemId), random.Next(1, amount + 1), {}});
    }
    void Enchant()
    {
        Give(MiningScroll);
        Give(Ring);
        const auto &scroll = ItemDatabase::GetItem(MiningScroll);
        if (!FindTargetOf(scroll))
            // A plain ring cannot be enchanted while the player has an enchanted one.
            RemoveEnchantedItems();
        const auto *target = FindTargetOf(scroll);
        if (!target)
            return;
        Client().Enchantments.SendEnchantmentRequestToServer(*Enchanting::GetTask(scroll), scroll, target,
                                                             false);
        if (game->popups.PopupIsActive(HardPopup::LoadingPopup))
            AwaitMessage();
    }
    static const Item *FindTargetOf(const Item &scroll)
    {
        for (const auto *item : Client().Inventory.GetInventoryItems())
            if (Enchanting::CanEnchant(*item, scroll))
                return item;
        return nullptr;
    }
    void RemoveEnchantedItems()
    {
        for (const auto *worn : Client().Equipment.GetEquippedItems())
            if (worn->UsableEnchantmentScroll == EnchantmentScrollType::Common)
                Request(UnequipItemMessage{.ItemId = worn->ItemId});
        for (const auto *held : Client().Inventory.GetInventoryItems())
            if (held->IsEnchanted())
                Request(SellItemMessage{.ItemId = held->ItemId, .ItemAmount = 1});
    }
    void Sort()
    {
        std::vector<ItemCategory> order;
        for (const auto &category : MembersOf<ItemCategory>().All())
            order.insert(order.begin() + random.Next(int(order.size()) + 1), ItemCategory(category.value));
        Request(AutoSortItemsMessage{.OrderedCategories = order});
    }
    /// Saves a loadout of random items that the player has, for most equipment slots.
    void SaveALoadout(std::vector<const Item *> held, const std::vector<const Item *> &worn)
    {
        held.insert(held.end(), worn.begin(), worn.end());
        WornItems loadout;
        for (const auto *item : held)
            if (item->EquipmentSlot != EquipmentSlot::None && random.Next(4) > 0 && HasLevelFor(*item, ann) &&
                loadout.FindReplacedItems(*item).empty())
                loadout.PutOn(*item);
        Request(SaveLoadoutMessage{.Index = std::uint8_t(random.Next(3)), .ItemIds = loadout.ItemIds});
    }
    template<class T>
    T OneOf(const std::vector<T> &choices)
    {
        return choices[size_t(random.Next(int(choices.size())))];
    }

    Random random{2024};
};
} // namespace

TEST_F(InventorySyncStory, ClientAndServerAgreeAfterEachOfAThousandSteps)
{
    for (const auto skill :
         {Skill::Rigour, Skill::Defence, Skill::Archery, Skill::Mining, Skill::Crafting, Skill::Magic})
        ann.SetLevel(skill, 15);
    for (const auto skill : {Skill::Archery, Skill::Mining, Skill::Woodcutting})
        ann.SetLevel(skill, 110); // required for the capes and upgrades
    for (const auto upgrade : {UpgradeType::upgrade_master_crafter, UpgradeType::upgrade_ancient_wisdom})
        ann.Upgrades.Set(upgrade, 0);
    for (const int itemId : {Spear, Shield, Bow, Arrow, BarbedArrow, Helm, Boots, Ore})
        ann.AddItem(itemId, 1);
    Play(ann);

    using enum MessageType;
    const std::vector kinds{EquipItemMessage,
                            UnequipItemMessage,
                            InventoryItemSwapMessage,
                            AutoSortItemsMessage,
                            EnchantItemMessage,
                            InformClientAddedItemMessage,
                            ReceiveChestMessage,
                            RemoveItemMessage,
                            InformClientRemovedItemMessage,
                            SellItemMessage,
                            LoadoutEquippedMessage,
                            ReceiveMultipleChestLootMessage,
                            BreakGemstonesMessage,
                            ReadMultipleEnchantmentScrollsMessage};
    const auto hasSeenEnough = [&] {
        return std::ranges::all_of(kinds, [&](MessageType kind) { return messages[kind] >= 10; }) &&
               errors[ErrorType::InventoryTooFull] >= 10 && errors[ErrorType::LoadoutSaveSuccess] >= 10 &&
               errors[ErrorType::InventoryTooFullToEquipLoadout] >= 1 && purchases[RewardType::Item] >= 10 &&
               purchases[RewardType::Upgrade] >= 10 &&
               purchases[RewardType::MasteryCape] >= 5; // all that exist
    };
    for (int step = 0; step < 1000 || !hasSeenEnough(); ++step) {
        SCOPED_TRACE(step);
        ASSERT_LT(step, 5000) << "some types of steps are too rare";
        // Fills the inventory for a while, so that items do not fit.
        while (step % 1000 >= 700 && step % 20 == 0 && ann.Inventory.OccupiedSlotCount() < 44)
            Give(AnyItem());
        // Makes space again.
        while (step % 1000 == 999 && ann.Inventory.OccupiedSlotCount() > 25)
            TakeAway(Client().Inventory.GetInventoryItems().back()->ItemId);
        TakeARandomStep();
        ExpectSynchronized();
        ASSERT_FALSE(HasFailure());
        Popups::CloseAll();
    }

    StartGame();
    Play(ann);
}

TEST_F(InventorySyncStory, ShowsToastsForGiftsAndChests)
{
    Play(ann);
    Command("give", Gold, "1234567");
    Command("chest", Chest); // without a running task, no toast is shown
    AdvanceTime(1);
    TaskManager::Instance().StartTask(TaskType::Agility, 0);
    SkipSyncCheck("task"); // this task runs only on the client, so it produces no items
    Command("chest", Chest);
    AdvanceTime(50);

    std::vector<std::string> toasts;
    for (const auto &toast : SoftPopupManager::Instance()->activeMessages)
        toasts.push_back(toast.message.Text());
    EXPECT_EQ(toasts,
              (std::vector{GetLocalizedValue("received_item_gift", "1,234,567", GetLocalizedValue("gold")),
                           GetLocalizedValue("found_item_while_doing_activity2", GetLocalizedValue("agility"),
                                             GetLocalizedValue("mossy_chest"))}));
    EXPECT_EQ(Client().GetItemAmount(Chest), 2);
}

TEST_F(InventorySyncStory, PlayersDoNotShareItems)
{
    auto &bo = AddPlayer("Bo");
    bo.AddItem(Spear, 1);
    Play(ann);
    auto other = Join(bo);
    EXPECT_EQ(other.LoginData.Username, "Bo");

    server->Console.Run("give Bo gold 7");
    other.Send(EquipItemMessage{.ItemId = Spear, .Amount = 1});
    EXPECT_EQ(other.Await<EquipItemMessage>().ItemId, Spear);
    EXPECT_EQ(other.Await<InformClientAddedItemMessage>().ItemAmount, 7);

    server->Console.Run("give Bo gold 8");
    server->Console.Run("give " + ann.Username + " gold 9");
    Synchronize(other);
    EXPECT_EQ(other.Take<InformClientAddedItemMessage>().value().ItemAmount, 8);
    EXPECT_FALSE(other.Take<InformClientAddedItemMessage>());
}

TEST_F(InventorySyncStory, TheSyncCheckDetectsADifference)
{
    Play(ann);
    server->GameServer.Notify(ann, InformClientAddedItemMessage{.ItemId = Gold, .ItemAmount = 1});
    EXPECT_NONFATAL_FAILURE(ExpectSynchronized(), "Gold");
    SkipSyncCheck("inventory"); // this gold exists only on the client
}

TEST_F(InventorySyncStory, NewLoginDataDuringPlayReplacesItemsAndGold)
{
    ann.AddItem(Gold, 500);
    ann.AddItem(Ore, 3);
    Play(ann);
    ann.Gold = 200;
    ann.Inventory.Swap(0, 9);
    ann.SetLevel(Skill::Mining, 7);
    Request(DebugSimulateOfflineProgressionMessage{.Hours = 1});
    ExpectSynchronized();
    EXPECT_EQ(Client().GetLevel(Skill::Mining), 7);
}

TEST_F(InventorySyncStory, AnInvalidResponseChangesNothing)
{
    ann.AddItem(Spear, 1);
    Play(ann);
    for (const auto *response :
         {R"({"MsgType":69,"FromSlot":"left"})", R"({"MsgType":69,"ToSlot":140})",
          R"({"MsgType":13,"ItemId":9999,"Amount":1})", R"({"MsgType":13,"ItemId":13})"}) {
        SCOPED_TRACE(response);
        Popups::ShowLoading();
        server->GameServer.SendText(*server->GameServer.Find(ann), response);
        AwaitMessage();
        AdvanceTime(0.5);
        EXPECT_FALSE(game->popups.PopupIsActive(HardPopup::LoadingPopup));
        ExpectSynchronized();
    }
}

TEST_F(InventorySyncStory, UnknownEquipmentEndsTheSignIn)
{
    ann.Equipment.ItemIds = {9999};
    NetworkClient::CanConnect = true;
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(ann)});

    ASSERT_TRUE(StepUntil([&] { return !Message().empty() && !Scenes::IsChanging(); }));
    EXPECT_EQ(Message(), GetLocalizedValue("login_initialization_error"));
    EXPECT_EQ(Scenes::ActiveScene(), "MainMenu");
    EXPECT_FALSE(PlayerData::Exists());
}
