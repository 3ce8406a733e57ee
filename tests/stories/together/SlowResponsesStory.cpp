#include "data/items/ItemUse.h"
#include "data/shop/ShopDatabase.h"
#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "screens/inventory/InventoryRequests.h"
#include "screens/items/ItemActions.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "screens/pets/CombatPetUpgradeConfirmationPopup.h"
#include "server/NetworkSimulation.h"
#include "server/skilling/Tasks.h"
#include "session/Requests.h"
#include "state/account/AdsManager.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/loadouts/PlayerLoadouts.h"
#include "state/market/WithdrawalBox.h"
#include "state/shop/ShopPurchases.h"
#include "state/skilling/TaskManager.h"
#include "tests/session/SentMessages.h"
#include "tests/stories/together/ActivityStory.h"

using namespace SampleItems;

namespace
{
/// Every response takes longer than the loading popup stays open, so the player can send other requests
/// before it arrives.
class SlowResponsesStory : public ActivityStory
{
protected:
    void PlaySlowly()
    {
        server->Console.Run("veteran Ann");
        Play(Ann());
        NetworkSimulation::Delay = 4;
    }
    /// Returns the shop's offer for arrows.
    static const ShopItem &Arrows()
    {
        return **std::ranges::find_if(ShopDatabase::SortedShopItems, [](const ShopItem *listing) {
            return listing->RewardType == RewardType::Item && listing->EntityId == Arrow;
        });
    }
    static bool ShowsToast(const char *key)
    {
        for (const auto &toast : SoftPopupManager::Instance()->activeMessages)
            if (toast.message.Text() == Text(key))
                return true;
        return false;
    }
    static bool ShowsWaitMessage() { return ShowsToast("request_still_on_its_way"); }
};
} // namespace

TEST_F(SlowResponsesStory, ARepeatedRequestIsSentOnce)
{
    constexpr int hound = 768;
    auto &ann = Ann();
    PlaySlowly();
    for (const auto *command :
         {"pet Ann health 50", "give Ann 225 100", "give Ann 768 1", "market-send Torvald Ann copper_ore 20"})
        server->Console.Run(command);
    Synchronize();
    NetworkClient::SendData(EquipItemMessage{.ItemId = hound, .Amount = 1});
    WithdrawalBox::RequestItems();
    Synchronize();
    game->popups.CloseAllActivePopups();

    const auto upgradePet = [&] {
        CombatPetUpgradeConfirmationPopup::Offer();
        Popup<CombatPetUpgradeConfirmationPopup>().confirm.click();
    };
    const std::pair<const char *, std::function<void()>> presses[] = {
        {"arrows from the shop", [] { ShopPurchases::Buy(Arrows(), 7); }},
        {"the pet's next tier", upgradePet},
        {"a boost", [] { AdsManager::Instance().WatchAd(); }},
        {"a loadout", [] { PlayerLoadouts::Save({.Index = 0, .ItemIds = {Helm}, .Name = "Mining"}); }},
        {"a parcel", [] { WithdrawalBox::Claim({.Sender = "Torvald", .ItemId = Ore}); }},
    };
    for (const auto &[name, press] : presses) {
        SCOPED_TRACE(name);
        SentMessages sent;
        press();
        sent.TakeText();
        PassSeconds(5.5); // the loading popup has closed, the response is still in flight
        press();
        EXPECT_TRUE(sent.IsEmpty());
        ExpectSynchronized();
        game->popups.CloseAllActivePopups();
    }
    EXPECT_EQ(ann.AdBoost.ClaimsToday(), 1);
    EXPECT_EQ(ann.Loadouts[0].Name, "Mining");
}

/// A boss key is used up when it unlocks the boss. A second click during the first request must not use
/// another key.
TEST_F(SlowResponsesStory, OneKeyUnlocksOneBoss)
{
    const auto &boss = *TaskDatabase::FindTaskIf(
        TaskType::Combat, [](const JobTask &monster) { return monster.ItemIdRequired > 0; });
    PlaySlowly();
    ASSERT_TRUE(GoTo(Content::Combat));
    const auto keys = Held(boss.ItemIdRequired);
    BossKeyManager::ConfirmKeyUse(boss);
    Popup<ConfirmationPopup>().accept.click();
    PassSeconds(5.5); // the loading popup has closed, the response is still in flight
    BossKeyManager::ConfirmKeyUse(boss);
    EXPECT_FALSE(Popup<ConfirmationPopup>().IsOpen());
    ExpectSynchronized();
    EXPECT_EQ(Held(boss.ItemIdRequired), keys - 1);
    EXPECT_EQ(Fight().Task(), &boss);
}

TEST_F(SlowResponsesStory, ClientAndServerAgreeOnTheActivity)
{
    const auto &wisp = TaskDatabase::GetTask(TaskType::Combat, BogWisp);
    PlaySlowly();
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Fight().Setup(wisp);
    Fight().SendCombatRequestToServer();
    PassSeconds(6);
    Fight().SendCombatRequestToServer(); // would restart the fight without its loot
    PassSeconds(25);
    EXPECT_TRUE(ActivityManager::IsIn(Activity::Fight) && !ActivityManager::IsIn(Activity::Task));
    ExpectSynchronized();
    Fight().LeaveWithLoot(); // while hits are in flight
    Synchronize();
    EXPECT_FALSE(ActivityManager::IsIn(Activity::Fight));
    ExpectSynchronized();

    ASSERT_TRUE(GoTo(Content::Raids));
    ActivePage<RaidsContentPage>().entryPages[0].gather.click();
    Fight().Setup(wisp);
    CombatTeamManager::Instance().CreateTeam();
    Synchronize();
    EXPECT_EQ(CurrentActivities(), "RaidLobby");
    ExpectSynchronized();
}

/// The player equips a helm. Before the response arrives, the client shows an unrelated error. The player
/// therefore equips the helm again, although the first request succeeds.
TEST_F(SlowResponsesStory, AnErrorBeforeTheResponseDoesNotEndTheSession)
{
    PlaySlowly();
    const auto &helm = ItemDatabase::GetItem(Helm);
    server->Console.Run("give Ann bronze_helm 1");
    Synchronize();
    server->Console.Run("error Ann GenericFailure");
    PassSeconds(1);
    InventoryRequests::Equip(helm);
    PassSeconds(4);
    EXPECT_EQ(Message(), Text("operation_couldnt_be_completed"));
    CloseMessage();
    InventoryRequests::Equip(helm);
    Synchronize();
    EXPECT_TRUE(NetworkClient::IsConnected());
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Helm, false));
    ExpectSynchronized();
}

/// A notification arrives that looks like the response to the player's request: another player sends the same
/// item, or a quest starts the same task. The real response arrives later.
TEST_F(SlowResponsesStory, ANotificationLikeTheResponseDoesNotEndTheSession)
{
    Ann().Loadouts[1] = {"Miner", {Boots}};
    Ann().AddItem(Boots, 1);
    Ann().AddItem(Helm, 2);
    Ann().Quests.Run = {.Action = QuestPlayerAction::ReturnToTaskAfterCompletion};
    PlaySlowly();
    const auto helms = int(Held(Helm));
    const std::tuple<int, std::function<void()>, std::function<void()>> notifications[] = {
        {Helm,
         [&] {
             NetworkClient::SendData(SendItemToPlayerMessage{
                 .ItemId = Helm, .ItemAmount = helms, .UserReceivingItem = "Torvald"});
         },
         [&] { server->Console.Run("market-send Torvald Ann bronze_helm " + std::to_string(helms)); }},
        {Boots, [] { TaskManager::Instance().RequestTask(TaskType::Mining, 0, false); },
         [&] {
             server->Tasks.Change(Ann(), {TaskType::Mining, 0});
             Ann().TaskLoadouts.Set(TaskType::Mining, 1);
         }},
    };
    for (const auto &[itemId, sendRequest, sendNotification] : notifications) {
        SCOPED_TRACE(ItemDatabase::GetItem(itemId).Name);
        sendRequest();
        sendNotification();
        PassSeconds(5);
        ASSERT_GT(Held(itemId), 0);
        InventoryRequests::Equip(ItemDatabase::GetItem(itemId));
        EXPECT_TRUE(ShowsWaitMessage());
        ExpectSynchronized();
        EXPECT_EQ(Held(itemId), 0);
    }
}

TEST_F(SlowResponsesStory, AnIgnoredRequestCanBeRepeated)
{
    PlaySlowly();
    NetworkSimulation::Delay = 0.1;
    server->Console.Run("ignore AdWatchedMessage on");
    AdsManager::Instance().WatchAd();
    PassSeconds(4);
    server->Console.Run("ignore AdWatchedMessage off");
    AdsManager::Instance().WatchAd();
    PassSeconds(1);
    EXPECT_EQ(Ann().AdBoost.ClaimsToday(), 0) << "the first request may still be in flight";
    PassSeconds(6); // the loading popup has closed, and the client has sent a sync request
    AdsManager::Instance().WatchAd();
    Synchronize();
    EXPECT_EQ(Ann().AdBoost.ClaimsToday(), 1);
    ExpectSynchronized();
}

/// The server rejects a request, but the error does not say which one. The client still treats the request as
/// unanswered, so it does not send the same request again yet.
TEST_F(SlowResponsesStory, ARepeatedRequestThatIsNotSentShowsAMessage)
{
    PlaySlowly();
    NetworkSimulation::Delay = 1;
    const auto offerTooMuch = [] {
        return NetworkClient::SendAndWait(
            CreateBuyOfferMessage{.ItemId = Ore, .Amount = 1000, .Price = 2'000'000});
    };
    EXPECT_TRUE(offerTooMuch());
    PassSeconds(2.5);
    EXPECT_NE(Message(), "");
    CloseMessage();
    EXPECT_FALSE(offerTooMuch());
    PassSeconds(2.5);
    EXPECT_TRUE(ShowsToast("request_couldnt_be_processed_try_again"));
    EXPECT_TRUE(offerTooMuch());
}

/// The paused server has received the purchase and will complete it. A second request would buy the arrows
/// twice.
TEST_F(SlowResponsesStory, APurchaseDuringAServerPauseIsCompleted)
{
    PlaySlowly();
    const auto arrows = Held(Arrow);
    NetworkSimulation::Delay = std::numeric_limits<double>::infinity();
    ShopPurchases::Buy(Arrows(), 7);
    for (int seconds = 0; seconds < 29; ++seconds) {
        PassSeconds(1);
        EXPECT_FALSE(ShowsToast("request_couldnt_be_processed_try_again"));
    }
    NetworkSimulation::Delay = 0;
    NetworkSimulation::DeliverAll();
    ExpectSynchronized();
    EXPECT_EQ(Held(Arrow), arrows + 7);
}

TEST_F(SlowResponsesStory, AMessageShowsWhyEquippingHasToWait)
{
    PlaySlowly();
    const auto &helm = ItemDatabase::GetItem(Helm);
    server->Console.Run("give Ann bronze_helm 1");
    Synchronize();
    const std::pair<std::string, std::function<void()>> requests[] = {
        {"StartQuestMessage",
         [] { NetworkClient::SendData(StartQuestMessage{.TaskType = int(TaskType::Mining)}); }},
        {"UpgradeEquippedPetMessage", [] { NetworkClient::SendData(UpgradeEquippedPetMessage()); }},
        {"StartTaskMessage", [] { TaskManager::Instance().RequestTask(TaskType::Mining, 0, false); }},
    };
    for (const auto &[name, sendRequest] : requests) {
        SCOPED_TRACE(name);
        PassSeconds(15); // all messages are processed
        EXPECT_FALSE(ShowsWaitMessage());
        server->Console.Run("ignore " + name + " on");
        sendRequest();
        InventoryRequests::Equip(helm);
        PassSeconds(0.5);
        EXPECT_TRUE(ShowsWaitMessage());
        EXPECT_FALSE(Requests::CountUnanswered<EquipItemMessage>());
        server->Console.Run("ignore " + name + " off");
    }
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    Synchronize();
    InventoryRequests::Equip(helm);
    Synchronize();
    EXPECT_TRUE(Client().Equipment.ItemIsEquipped(Helm, false));
    ExpectSynchronized();
}

/// Errors do not name the request that they reject. Other requests sent at the same time must still succeed.
TEST_F(SlowResponsesStory, ARejectedRequestDoesNotUndoOthers)
{
    const auto inviteNobody = [](RaidType type) {
        NetworkClient::SendData(
            InvitePlayerToRaidsMessage{.Username = "Nobdy", .RaidType = type, .RequestResponse = true});
    };
    const auto offerTooMuch = [] {
        NetworkClient::SendData(CreateBuyOfferMessage{.ItemId = Ore, .Amount = 1000, .Price = 2'000'000});
    };
    PlaySlowly();
    for (const auto *command : {"market-send Torvald Ann copper_ore 20", "market-send Torvald Ann tin_ore 5"})
        server->Console.Run(command);
    WithdrawalBox::RequestItems();
    Synchronize();
    const auto arrows = Held(Arrow), ore = Held(Ore);

    NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    inviteNobody(RaidType::ReckoningOfTheGods);
    ShopPurchases::Buy(Arrows(), 7);
    offerTooMuch();
    WithdrawalBox::Claim({.Sender = "Torvald", .ItemId = Ore});
    server->Console.Run("error Ann DailyEventsAlreadyCompleted"); // as after the last event of a series
    WithdrawalBox::Claim({.Sender = "Torvald", .ItemId = Tin});
    ExpectSynchronized();
    EXPECT_EQ(Held(Arrow), arrows + 7);
    EXPECT_EQ(Held(Ore), ore + 20);
    EXPECT_EQ(CurrentActivities(), "RaidLobby");

    NetworkClient::SendData(LeaveRaidLobbyMessage());
    Synchronize();
    Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, BogWisp));
    CombatTeamManager::Instance().CreateTeam();
    offerTooMuch();
    Synchronize();
    EXPECT_EQ(CurrentActivities(), "GroupLobby");
    ExpectSynchronized();
    offerTooMuch();
    Fight().SendCombatRequestToServer();
    inviteNobody(RaidType::ReckoningOfTheGods);
    Synchronize();
    EXPECT_EQ(CurrentActivities(), "FightAway");
    ExpectSynchronized();
}

/// The request to equip arrows contains the size of the stack. While it is in flight, the task uses some of
/// them.
TEST_F(SlowResponsesStory, EquippingArrowsThatTheTaskUsesDoesNotEndTheSession)
{
    PlaySlowly();
    server->Console.Run("give Ann 260 400");
    server->Console.Run("give Ann 3 50");
    Synchronize();
    const auto *barbed = TaskDatabase::FindTaskIf(
        TaskType::Crafting, [](const JobTask &task) { return task.ItemReward == BarbedArrow; });
    TaskManager::Instance().RequestTask(TaskType::Crafting, barbed->TaskId, false);
    Synchronize();
    const auto before = Held(Arrow);
    for (int tries = 0; tries < 5; ++tries) {
        InventoryRequests::Equip(ItemDatabase::GetItem(Arrow));
        Synchronize();
        game->popups.CloseAllActivePopups();
    }
    EXPECT_LT(Held(Arrow), before);
    EXPECT_TRUE(NetworkClient::IsConnected());
    ExpectSynchronized();
}

/// The client predicts that boss pages are combined into a scroll, and the server rejects it. What is bought
/// right after it must not be lost.
TEST_F(SlowResponsesStory, ARejectedPredictionIsUndone)
{
    PlaySlowly();
    const auto &page = ItemDatabase::GetItem(ItemUse::BossPages[0]);
    const auto pages = Held(page.ItemId), scrolls = Held(ItemUse::BossScroll);
    ItemActions::Activate({page, 1, {}});
    EXPECT_EQ(Held(ItemUse::BossScroll), scrolls + 1);
    const auto arrows = Held(Arrow);
    ShopPurchases::Buy(Arrows(), 7);
    server->Console.Run("take Ann " + std::to_string(page.ItemId) + ' ' + std::to_string(pages));
    ExpectSynchronized();
    EXPECT_EQ(Held(ItemUse::BossScroll), scrolls);
    EXPECT_EQ(Held(ItemUse::BossPages[1]), pages);
    EXPECT_EQ(Held(Arrow), arrows + 7);
}

/// The player equips boots while the request to offer them in the shop is unanswered. Then the player takes
/// off a cape while the request to exchange it is unanswered.
TEST_F(SlowResponsesStory, EquippingAnItemInAPendingRequestDoesNotEndTheSession)
{
    constexpr int cape = 54;
    auto &ann = Ann();
    ann.SetLevel(Skill::Archery, 120);
    ann.Equipment.PutOn(ItemDatabase::GetItem(cape));
    ann.AddItem(Boots, 1);
    PlaySlowly();
    const auto &boots = ItemDatabase::GetItem(Boots);
    const auto capes = std::ranges::find_if(ShopDatabase::SortedShopItems, [](const ShopItem *listing) {
        return !listing->MultipleItemEntries.empty() && listing->MultipleItemEntries[0].ItemId == cape;
    });
    ManageShopPopup::SetupItemExternally(boots, 1, 7);
    PassSeconds(5.5); // the loading popup has closed, the response is still in flight
    InventoryRequests::Equip(boots);
    ExpectSynchronized();
    EXPECT_EQ(Held(Boots), 0);

    ShopPurchases::Buy(**capes, 1);
    PassSeconds(5.5);
    InventoryRequests::Unequip(ItemDatabase::GetItem(cape));
    ExpectSynchronized();
    EXPECT_FALSE(Client().Equipment.ItemIsEquipped(cape, true));
}

/// The client treats a request as rejected if a later one gets its response first. A notification that only
/// looks like that response must not undo a purchase.
TEST_F(SlowResponsesStory, ANotificationLikeAResponseDoesNotUndoOtherRequests)
{
    PlaySlowly();
    for (const auto *command : {"give Ann gravel_mole", "pet Ann mining 20"})
        server->Console.Run(command);
    Synchronize();
    AutoSortItemsMessage sorting;
    for (const auto &member : MembersOf<ItemCategory>().All())
        if (member.value != int(ItemCategory::None))
            sorting.OrderedCategories.push_back(ItemCategory(member.value));
    const std::pair<const char *, std::function<void()>> notifications[] = {
        {"Signe sorts the clan's vault",
         [&] {
             NetworkClient::SendData(sorting);
             auto sortingOfVault = sorting;
             sortingOfVault.IsClanVault = true;
             server->GameServer.HandleRequest(*server->GameServer.Find(*server->Players.Find("Signe")),
                                              ParseJson(ToJson(sortingOfVault)));
         }},
        {"a quest starts the task that the player has requested",
         [&] {
             TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
             server->Tasks.Change(Ann(), {TaskType::Mining, 0});
         }},
        {"the pet's task ends",
         [&] {
             NetworkClient::SendData(StartPetTaskMessage{.Skill = Skill::Mining});
             server->GameServer.Notify(Ann(), CancelPetTaskMessage());
         }},
    };
    for (const auto &[name, sendNotification] : notifications) {
        SCOPED_TRACE(name);
        const auto arrows = Held(Arrow);
        ShopPurchases::Buy(Arrows(), 7);
        sendNotification();
        ExpectSynchronized();
        EXPECT_EQ(Held(Arrow), arrows + 7);
    }
}

/// A potion increases selling prices for some time. The client cannot know whether the server handles a sale
/// before or after the potion's effect ends, so it must expect the lower price.
TEST_F(SlowResponsesStory, PredictedGoldIsNeverMoreThanTheServers)
{
    Ann().AddItem(RawFish, 300);
    Play(Ann());
    NetworkSimulation::Delay = 4;
    const auto sellBeforeItEnds = [&](int seconds) {
        const auto end = GameTime::Now() + std::chrono::seconds(seconds);
        Ann().PotionEnds.Set(PotionType::Negotiation, end);
        Client().Potions.ApplyPotionEffect(PotionType::Negotiation, end);
        NetworkClient::SendData(SellItemMessage{.ItemId = RawFish, .ItemAmount = 100});
        PassSeconds(9);
    };
    for (const int seconds : {20, 2}) {
        sellBeforeItEnds(seconds);
        ExpectSynchronized();
    }
    sellBeforeItEnds(6);
    EXPECT_EQ(Held(RawFish), 0);
    EXPECT_LT(Client().Inventory.Gold(), Ann().Gold);
    SkipSyncCheck("inventory");
}
