#include "server/quests/Quests.h"
#include "data/quests/QuestRules.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/DebugMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "server/combat/Fights.h"
#include "server/quests/QuestGenerator.h"
#include "server/skilling/Tasks.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using namespace std::chrono_literals;
using enum QuestType;

namespace
{
constexpr auto Daily = QuestPeriodType::Daily;
constexpr auto Weekly = QuestPeriodType::Weekly;

class QuestsTest : public ServerTest
{
protected:
    QuestsTest()
    {
        SampleData::Load();
        GameTime::Set(DateTime(2026, 7, 1, 12)); // a Wednesday
        server->Tasks.Speed = 100;
        server->Random.Seed(7);
        ada.TutorialStage = FTUEStage::Completed;
        ada.Quests = {};
    }
    ~QuestsTest() override { GameTime::Reset(); }

    ReceiveQuestsMessage RequestLists()
    {
        client->Send(RequestQuestsMessage());
        return client->Await<ReceiveQuestsMessage>();
    }
    /// Replaces all of Ada's quests.
    void ReplaceQuests(std::initializer_list<std::tuple<QuestPeriodType, QuestType, int>> quests)
    {
        for (auto &[period, list] : server->Quests.ListsOf(ada).ByPeriod)
            list.Quests.clear();
        for (const auto &[period, type, count] : quests) {
            server->Quests.Put(ada, period, *QuestDatabase::TryLoadQuestByType(type), count);
            if (client)
                client->Await<ReceiveQuestsMessage>();
        }
    }
    NetworkQuestEntry Entry(QuestPeriodType period, QuestType type)
    {
        auto *list = ada.Quests.Lists.Find(period);
        auto *entry = list ? list->Find(type) : nullptr;
        return entry ? *entry : NetworkQuestEntry();
    }
    /// Returns the types of quests that Ada can get now.
    std::set<QuestType> GetOfferedQuests()
    {
        std::set<QuestType> offered;
        for (int draw = 0; draw < 100; ++draw)
            for (const auto &entry : QuestGenerator::GenerateList(ada, Daily, server->Random).Quests)
                offered.insert(entry.QuestType);
        return offered;
    }
    /// Waits for the next message of this type while Ada's task continues.
    template<AnyMessage Message>
    Message Next()
    {
        return client->Await<Message>(0.005);
    }
    ErrorType ErrorOf(const AnyMessage auto &request)
    {
        client->Send(request);
        return client->Await<ErrorMessage>().Error;
    }
};
} // namespace

TEST_F(QuestsTest, GivesNewPlayersFullListsWithRerolls)
{
    SignIn();
    for (int day = 0; day < 30; ++day) {
        GameTime::Set(DateTime(2026, 7, 6) + std::chrono::days(7 * day));
        auto lists = RequestLists();
        ASSERT_EQ(lists.DailyQuests.size(), 6u);
        ASSERT_EQ(lists.WeeklyQuests.size(), 4u);
        for (const auto &[period, quests] :
             {std::pair(Daily, lists.DailyQuests), std::pair(Weekly, lists.WeeklyQuests)}) {
            std::set<QuestType> types;
            for (const auto &entry : quests) {
                const auto &quest = *QuestDatabase::TryLoadQuestByType(entry.QuestType);
                types.insert(entry.QuestType);
                EXPECT_TRUE(quest.EnforcedPeriodType == QuestPeriodType::None ||
                            quest.EnforcedPeriodType == period);
                EXPECT_EQ(entry.QuestState, QuestState::InProgress);
                EXPECT_GE(entry.RequiredCompletions, quest.MinCompletions);
                EXPECT_LE(entry.RequiredCompletions, quest.AbsoluteMaxCompletionsWithModifiers);
            }
            EXPECT_EQ(types.size(), quests.size());
            EXPECT_FALSE(types.contains(QuestCombatKillGriffin)) << "she has no level for it";
            for (const auto refused :
                 {ListItem, SellItemOverThousandGold, PurchaseItemFromPlayer, CreateCombatGroup})
                EXPECT_FALSE(types.contains(refused)) << "she is a guest";

            auto disliked = std::uint8_t(quests.front().QuestType);
            for (int reroll = 0; reroll < (period == Daily ? 3 : 2); ++reroll) {
                client->Send(RequestQuestRerollMessage{.Period = period, .QuestType = disliked});
                const auto answer = client->Await<ResponseQuestRerollMessage>();
                EXPECT_EQ(answer.OldQuestType, disliked);
                EXPECT_FALSE(Entry(period, QuestType(disliked)).RequiredCompletions);
                disliked = std::uint8_t(answer.NewQuest.QuestType);
            }
            EXPECT_EQ(ErrorOf(RequestQuestRerollMessage{.Period = period, .QuestType = disliked}),
                      ErrorType::GenericFailure);
        }
        lists = RequestLists();
        EXPECT_EQ(lists.AvailableDailyRerolls + lists.AvailableWeeklyRerolls, 0);
        std::set<QuestType> all;
        for (const auto &quests : {lists.DailyQuests, lists.WeeklyQuests})
            for (const auto &entry : quests)
                all.insert(entry.QuestType);
        EXPECT_EQ(all.size(), 10u) << "one type in both lists";
    }
}

TEST_F(QuestsTest, KeepsRewardsUntilTheyAreClaimed)
{
    SignIn();
    GameTime::Set(DateTime(2026, 7, 5, 23, 59)); // a Sunday
    ReplaceQuests(
        {{Daily, QuestEasyTinOre, 1}, {Daily, QuestEasyCopperOre, 1}, {Weekly, ReadCommonScroll, 1}});
    server->Quests.Complete(ada, QuestEasyTinOre);
    server->Quests.Complete(ada, ReadCommonScroll);
    for (int day = 6; day < 9; ++day) {
        GameTime::Set(DateTime(2026, 7, day, 0, 0, 1));
        const auto lists = RequestLists();
        EXPECT_EQ(lists.DailyQuests.size(), 7u);
        EXPECT_EQ(lists.WeeklyQuests.size(), 5u);
    }
    client->Send(ClaimQuestRewardMessage{.QuestType = QuestEasyTinOre, .Period = Daily});
    EXPECT_EQ(client->Await<ClaimedQuestRewardMessage>().QuestType, QuestEasyTinOre);
    client->Send(ClaimQuestRewardMessage{.QuestType = ReadCommonScroll, .Period = Weekly});
    EXPECT_EQ(client->Await<ClaimedQuestRewardMessage>().QuestType, ReadCommonScroll);
    EXPECT_EQ(ErrorOf(ClaimQuestRewardMessage{.QuestType = QuestEasyTinOre, .Period = Daily}),
              ErrorType::GenericFailure);

    for (int day = 9; day < 30; ++day) { // Ada completes all quests, and claims no reward
        GameTime::Set(DateTime(2026, 7, day));
        const auto lists = RequestLists();
        std::set<QuestType> types;
        for (const auto &quests : {lists.DailyQuests, lists.WeeklyQuests})
            for (const auto &entry : quests) {
                EXPECT_TRUE(types.insert(entry.QuestType).second) << EnumName(entry.QuestType);
                server->Quests.Complete(ada, entry.QuestType);
            }
    }
}

TEST_F(QuestsTest, ShowsMoreRewardsAfterOthersAreClaimed)
{
    SignIn();
    ReplaceQuests({});
    std::set<QuestType> earned;
    for (const auto &[skill, quests] : QuestDatabase::Quests)
        for (const auto *quest : quests) {
            ada.Quests.Lists.Find(Daily)->Quests.push_back(
                {.QuestType = quest->QuestType, .QuestState = QuestState::CompletedRewardNotClaimed});
            earned.insert(quest->QuestType);
        }
    ASSERT_GT(earned.size(), 16u);
    GameTime::Set(DateTime(2026, 7, 3));
    for (auto shown = RequestLists().DailyQuests; !earned.empty();
         shown = client->Take<ReceiveQuestsMessage>().value_or(ReceiveQuestsMessage()).DailyQuests) {
        EXPECT_EQ(shown.size(), 16u);
        const auto reward = std::ranges::find_if(shown, &NetworkQuestEntry::HasReward);
        ASSERT_NE(reward, shown.end()) << earned.size() << " rewards are lost";
        ada.Inventory = {}; // so that everything fits
        client->Send(ClaimQuestRewardMessage{.QuestType = reward->QuestType, .Period = Daily});
        earned.erase(client->Await<ClaimedQuestRewardMessage>().QuestType);
        client->Synchronize();
    }
}

TEST_F(QuestsTest, RenewsTheListsAfterTheClockWasAhead)
{
    SignIn();
    GameTime::Set(DateTime(2030, 1, 1));
    const auto typesOf = [](const std::vector<NetworkQuestEntry> &quests) {
        std::vector<QuestType> types;
        for (const auto &entry : quests)
            types.push_back(entry.QuestType);
        return types;
    };
    const auto drawn = typesOf(RequestLists().DailyQuests);
    GameTime::Set(DateTime(2026, 7, 1, 12));
    EXPECT_EQ(typesOf(RequestLists().DailyQuests), drawn);
    GameTime::Set(DateTime(2026, 7, 2));
    EXPECT_NE(typesOf(RequestLists().DailyQuests), drawn);
}

TEST_F(QuestsTest, OffersOnlySuitableQuests)
{
    ada.GameMode = GameMode::Ironman;
    ada.IsVerified = true;
    ada.SetLevel(Skill::Strength, 60);
    ada.Quests.DoneForGood = {QuestEasyTinOre};
    const auto offered = GetOfferedQuests();
    EXPECT_TRUE(offered.contains(QuestCombatKillGoblinInSingleHit));
    for (const auto type : {ListItem, SellItemOverThousandGold, PurchaseItemFromPlayer, CreateCombatGroup})
        EXPECT_FALSE(offered.contains(type)) << EnumName(type) << " is not for ironmen";
    EXPECT_FALSE(offered.contains(QuestEasyTinOre)) << "once is enough";
    EXPECT_FALSE(offered.contains(QuestEasyBronzeHelmet)) << "she can't smith yet";
    EXPECT_FALSE(offered.contains(QuestCombatKillBear)) << "that is for a week";
    EXPECT_FALSE(offered.contains(SendItemToClanVault)) << "she has no clan";
}

TEST_F(QuestsTest, DoesTheChosenActionAfterAQuest)
{
    struct Case {
        QuestPlayerAction Action;
        TaskType Type;
        int TaskId;
    };
    SignIn();
    for (const auto &[action, type, taskId] :
         {Case{QuestPlayerAction::None, TaskType::Mining, 0},
          Case{QuestPlayerAction::ReturnToTaskAfterCompletion, TaskType::Woodcutting, 0},
          Case{QuestPlayerAction::AutoComplete, TaskType::Mining, 1}}) {
        ReplaceQuests({{Daily, QuestEasyCopperOre, 2},
                       {Daily, QuestEasyBronzeArrow, 1}, // Ada lacks the materials
                       {Weekly, QuestEasyTinOre, 1}});
        client->Send(StartTaskMessage{.TaskType = int(TaskType::Woodcutting)});
        client->Await<TaskStartedMessage>();
        client->Send(StartQuestMessage{.TaskType = int(TaskType::Mining),
                                       .UseInventoryConsumables = true,
                                       .QuestActionIndex = std::uint8_t(action)});
        client->Await<TaskStartedMessage>();
        const auto lists = client->Await<ReceiveQuestsMessage>();
        EXPECT_EQ(lists.QuestPlayerAction, int(action));
        EXPECT_EQ(lists.OriginalTaskType, int(TaskType::Woodcutting));

        EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, QuestEasyCopperOre);
        EXPECT_EQ(Entry(Daily, QuestEasyCopperOre).QuestState, QuestState::CompletedRewardNotClaimed);
        ASSERT_TRUE(ada.Task);
        EXPECT_EQ(ada.Task->TaskType, type) << int(action);
        EXPECT_EQ(ada.Task->TaskId, taskId) << int(action);
        EXPECT_EQ(ada.Task->UseInventoryConsumables, type == TaskType::Mining) << "not at the trees";
        while (client->Take<TaskStartedMessage>()) {
        }
    }
    EXPECT_EQ(Next<QuestCompletedMessage>().QuestPeriodType, Weekly);
    EXPECT_EQ(ada.Task->TaskType, TaskType::Woodcutting) << "after the last quest back to the trees";
}

TEST_F(QuestsTest, ResumesTheActivityFromBeforeTheFirstQuest)
{
    constexpr int copper = 0, tin = 1, turkey = 0, boar = 2;
    const auto start = [&](TaskType type, int taskId) {
        client->Send(StartTaskMessage{.TaskType = int(type), .TaskId = taskId});
    };
    const auto fight = [&](int monster) { client->Send(StartCombatMessage{.TaskId = monster}); };
    const struct {
        const char *Name;
        std::function<void()> Before;
        std::optional<TaskType> Task;
        bool Fights = false;
    } cases[] = {
        {"trees", [&] { start(TaskType::Woodcutting, 0); }, TaskType::Woodcutting},
        {"a fight", [&] { fight(turkey); }, {}, true},
        {"a fight that cost a key", [&] { fight(boar); }, {}},
        {"rest", [] {}, {}},
        {"bars, and the ore is gone",
         [&] {
             start(TaskType::Smelting, 0);
             client->Synchronize();
             ada.RemoveItem(Ore, 1);
         },
         {}},
    };
    const_cast<JobTask &>(TaskDatabase::GetTask(TaskType::Combat, boar)).ItemIdRequired = Ring;
    ada.Equipment.ItemIds = {Spear};
    ada.AddItem(Ring, 1);
    ada.AddItem(BronzeBar, 1);
    SignIn();
    for (const auto &[name, before, task, fights] : cases) {
        SCOPED_TRACE(name);
        client->Send(EndCombatMessage());
        client->Synchronize();
        server->GameServer.OnActivityStarted(ada);
        ReplaceQuests({{Daily, QuestEasyCopperOre, 50}, {Daily, QuestEasyTinOre, 3}});
        for (const int itemId : {Ore, Tin})
            ada.RemoveItem(itemId, ada.GetItemAmount(itemId));
        ada.AddItem(Ore, 1);
        ada.AddItem(Tin, 1);
        before();
        client->Synchronize();
        for (const int taskId : {copper, tin})
            client->Send(StartQuestMessage{.TaskType = int(TaskType::Mining),
                                           .TaskId = taskId,
                                           .UseInventoryConsumables = true,
                                           .QuestActionIndex =
                                               std::uint8_t(QuestPlayerAction::ReturnToTaskAfterCompletion)});
        start(TaskType::Mining, tin); // a click on the running task instead of its info button
        client->Synchronize();
        EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, QuestEasyTinOre);
        client->Synchronize();
        EXPECT_EQ(ada.Task ? std::optional(ada.Task->TaskType) : std::nullopt, task);
        EXPECT_FALSE(ada.Task && ada.Task->UseInventoryConsumables);
        EXPECT_EQ(ada.Fight.has_value(), fights);
    }
}

TEST_F(QuestsTest, ContinuesATaskThatAnotherQuestNeeds)
{
    SignIn();
    ReplaceQuests(
        {{Daily, QuestEasyTinOre, 1}, {Daily, QuestEasyCopperOre, 1}, {Weekly, QuestEasyCopperOre, 50}});
    client->Send(StartQuestMessage{.TaskType = int(TaskType::Mining),
                                   .QuestActionIndex = std::uint8_t(QuestPlayerAction::AutoComplete)});
    EXPECT_EQ(Next<QuestCompletedMessage>().QuestPeriodType, Daily);
    EXPECT_EQ(ada.Task->TaskId, 0);
}

TEST_F(QuestsTest, GivesEachRewardOnceAndOnlyIfItFits)
{
    SignIn();
    server->Quests.BringsPet = true;
    ReplaceQuests({{Weekly, QuestEasyCopperOre, 2}});
    const ClaimQuestRewardMessage claim{.QuestType = QuestEasyCopperOre, .Period = Weekly};
    EXPECT_EQ(ErrorOf(claim), ErrorType::GenericFailure);
    EXPECT_TRUE(server->Quests.Complete(ada, QuestEasyCopperOre));
    const auto slots = ada.Inventory;
    for (const auto &[id, item] : ItemDatabase::ItemList)
        if (id != Gold && !ada.Inventory.Contains(id))
            ada.AddItem(id, 1);
    EXPECT_EQ(ErrorOf(claim), ErrorType::InventoryTooFull);

    ada.Inventory = slots;
    client->Send(claim);
    const auto reward = client->Await<ClaimedQuestRewardMessage>();
    EXPECT_GE(reward.ReceivedExperience, 800);
    EXPECT_LE(reward.ReceivedExperience, 2400);
    EXPECT_EQ(reward.ReceivedExperience % 4, 0);
    EXPECT_EQ(reward.ReceivedPetItemId, 749) << "the miner's";
    EXPECT_EQ(ada.Experiences.At(Skill::Mining), reward.ReceivedExperience);
    EXPECT_EQ(ada.GetItemAmount(reward.ItemId), reward.ItemAmount);
    EXPECT_EQ(ErrorOf(claim), ErrorType::GenericFailure);

    ReplaceQuests({{Daily, QuestEasyTinOre, 1}});
    server->Quests.Complete(ada, QuestEasyTinOre);
    client->Send(ClaimQuestRewardMessage{.QuestType = QuestEasyTinOre, .Period = Daily});
    EXPECT_EQ(client->Await<ClaimedQuestRewardMessage>().ReceivedPetItemId, 0) << "she has that one";
}

TEST_F(QuestsTest, CountsFightsScrollsAndStyles)
{
    constexpr int turkey = 0, scroll = 436;
    const_cast<JobTask &>(TaskDatabase::GetTask(TaskType::Combat, turkey)).Loot = {
        {.ItemId = 225, .ItemAmountMin = 3, .ItemAmountMax = 3, .Weight = 100}};
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Health, Skill::Magic, Skill::Enchanting})
        ada.SetLevel(skill, 110);
    ada.Equipment.ItemIds = {177}; // a single hit will do
    ada.AddItem(scroll, 6);
    ada.AddItem(Ring, 1);
    ada.Upgrades.Set(UpgradeType::upgrade_ancient_wisdom, 0);
    SignIn();
    ReplaceQuests({{Daily, QuestCombatKillGoblinInSingleHit, 1},
                   {Weekly, QuestCombatFindRefinedGemstone, 2},
                   {Daily, ChangeCombatStyle, 1},
                   {Daily, UseCommonScroll, 1},
                   {Daily, ReadCommonScroll, 5}});
    server->Fights.Speed = 100;
    client->Send(StartCombatMessage{.TaskId = turkey});
    std::set<QuestType> completed{Next<QuestCompletedMessage>().QuestType,
                                  Next<QuestCompletedMessage>().QuestType};
    EXPECT_EQ(completed, std::set({QuestCombatKillGoblinInSingleHit, QuestCombatFindRefinedGemstone}));
    EXPECT_EQ(ada.Quests.DoneForGood, std::vector{QuestCombatKillGoblinInSingleHit});
    client->Send(EndCombatMessage());

    client->Send(
        UpdateCombatStyleMessage{.CombatStyle = std::uint8_t(ada.GetCombatStyleFor(AttackStyle::Slash))});
    client->Send(UpdateCombatStyleMessage{.CombatStyle = 2});
    EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, ChangeCombatStyle);

    client->Send(EnchantItemMessage{.ScrollItemId = scroll, .TargetItemId = Ring});
    EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, UseCommonScroll);
    client->Send(ReadMultipleEnchantmentScrollsMessage{.ScrollItemId = scroll, .Amount = 5});
    EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, ReadCommonScroll);
}

TEST_F(QuestsTest, AsksForAnEnchantmentOnlyIfOneIsLeft)
{
    constexpr int miningScroll = 436, woodcuttingScroll = 437, tideRing = 46, enchantedTideRing = 47;
    ada.SetLevel(Skill::Magic, 5);
    for (const int itemId : {int(Ring), tideRing})
        ada.AddItem(itemId, 1);
    for (const int itemId : {miningScroll, woodcuttingScroll})
        ada.AddItem(itemId, 2);
    SignIn();
    ReplaceQuests({});
    for (const auto &[scroll, ring] : {std::pair(miningScroll, int(Ring)),
                                       {woodcuttingScroll, int(EnchantedRing)},
                                       {miningScroll, tideRing},
                                       {woodcuttingScroll, enchantedTideRing}}) {
        EXPECT_TRUE(GetOfferedQuests().contains(UseCommonScroll));
        client->Send(EnchantItemMessage{.ScrollItemId = scroll, .TargetItemId = ring});
        client->Synchronize();
    }
    EXPECT_EQ(ada.GetItemAmount(miningScroll) + ada.GetItemAmount(woodcuttingScroll), 0);
    EXPECT_FALSE(GetOfferedQuests().contains(UseCommonScroll));
}

TEST_F(QuestsTest, CountsTradesAndGroupActivities)
{
    constexpr auto sunniva = BotName::Sunniva;
    ada.IsVerified = true;
    ada.Gold = 10'000;
    ada.AddItem(Ore, 1000);
    server->Console.Run("clan-join Ada Lanternkeepers");
    server->Bots[sunniva].Player.AddItem(Plank, 1);
    SignIn();
    const auto sell = [&](int amount, int price) {
        server->Console.Run("market-offer Sunniva buys copper_ore 100 11");
        client->Send(CreateSellOfferMessage{.ItemId = Ore, .Amount = amount, .Price = price});
        client->Synchronize();
    };
    const struct {
        QuestType Quest;
        std::function<void()> Deed;
    } cases[] = {
        {ListItem, [&] { sell(1, 11); }},
        {SellItemOverThousandGold, [&] { sell(100, 11); }},
        {PurchaseItemFromPlayer,
         [&] {
             client->Send(CreateBuyOfferMessage{.ItemId = Plank, .Amount = 1, .Price = 30});
             server->Console.Run("market-offer Sunniva sells spruce_plank 1 30");
         }},
        {PurchaseItemFromPlayer,
         [&] {
             server->Bots[sunniva].Player.Shop = {{Plank, 1, 30}};
             client->Send(PurchasePlayerShopItemMessage{
                 .ShopOwnerName = "Sunniva", .ItemAmount = 1, .ItemId = Plank, .ItemPrice = 30});
         }},
        {SellItemOverThousandGold,
         [&] {
             ada.Shop = {{Plank, 1, 1001}};
             server->Bots[sunniva].Send(PurchasePlayerShopItemMessage{
                 .ShopOwnerName = "Ada", .ItemAmount = 1, .ItemId = Plank, .ItemPrice = 1001});
         }},
        {SendItemToClanVault, [&] { client->Send(SendItemToGuildMessage{.ItemId = Ore, .ItemAmount = 1}); }},
        {CreateCombatGroup, [&] { client->Send(CreateCombatTeamMessage()); }},
        {ParticipateInClanEvent,
         [&] {
             client->Send(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
             client->Send(StartClanEventMessage());
         }},
    };
    for (const auto &[quest, deed] : cases) {
        ReplaceQuests({{Daily, quest, 1}});
        deed();
        EXPECT_EQ(Next<QuestCompletedMessage>().QuestType, quest);
    }

    ReplaceQuests({{Daily, SellItemOverThousandGold, 1}});
    sell(90, 11);
    EXPECT_EQ(Entry(Daily, SellItemOverThousandGold).Completions, 0) << "only 990 gold";
}

TEST_F(QuestsTest, CountsAnOfferThatIsSoldInPartsOnce)
{
    ada.IsVerified = true;
    ada.AddItem(Ore, 80);
    SignIn();
    ReplaceQuests({{Daily, SellItemOverThousandGold, 2}});
    for (int offer = 1; offer <= 2; ++offer) {
        client->Send(CreateSellOfferMessage{.ItemId = Ore, .Amount = 40, .Price = 50});
        client->Synchronize();
        for (int part = 0; part < 4; ++part)
            server->Console.Run("market-offer Torvald buys copper_ore 10 50");
        EXPECT_EQ(Entry(Daily, SellItemOverThousandGold).Completions, offer);
    }
}

TEST_F(QuestsTest, DoesTheChosenActionsOffline)
{
    using enum QuestPlayerAction;
    constexpr PlayerTask copper{TaskType::Mining, 0}, bars{TaskType::Smelting, 0},
        trees{TaskType::Woodcutting, 0}, arrows{TaskType::Crafting, 2};
    const DateTime noon(2026, 7, 1, 12), tenToMidnight(2026, 7, 1, 23, 50);
    const struct {
        const char *Name;
        DateTime Leaves;
        PlayerTask Before, Quest;
        QuestPlayerAction Choice;
        std::initializer_list<std::tuple<QuestPeriodType, QuestType, int>> Quests;
        PlayerTask After;
        std::map<int, int> Changes;
    } cases[] = {
        {"the same task", noon, trees, copper, None, {{Daily, QuestEasyCopperOre, 8}}, copper, {{Ore, 315}}},
        {"back to the furnace",
         noon,
         bars,
         copper,
         ReturnToTaskAfterCompletion,
         {{Daily, QuestEasyCopperOre, 8}},
         bars,
         {{Ore, 8 - 350}, {Tin, -350}, {BronzeBar, 350}}},
        {"quest after quest, and then back",
         noon,
         trees,
         copper,
         AutoComplete,
         {{Daily, QuestEasyCopperOre, 8},
          {Daily, QuestEasyBronzeArrow, 2}, // there are only materials for one
          {Daily, QuestEasySprucePlank, 7}, // there are just enough materials
          {Weekly, QuestEasyTinOre, 10}},
         trees,
         {{Plank, 7}, {Gold, -70}, {Ore, 8}, {Tin, 10}, {SpruceLog, 291 - 7}}},
        {"quests that need no materials last, so that the last task continues",
         noon,
         {},
         copper,
         AutoComplete,
         {{Daily, QuestEasyCopperOre, 8}, {Daily, QuestEasyTinOre, 10}, {Daily, QuestEasySprucePlank, 7}},
         {TaskType::Mining, 1},
         {{Ore, 8}, {Plank, 7}, {Gold, -70}, {SpruceLog, -7}, {Tin, 301}}},
        {"back to the only quest that needs no materials",
         noon,
         {},
         copper,
         AutoComplete,
         {{Daily, QuestEasyCopperOre, 8}, {Daily, QuestEasySprucePlank, 7}},
         copper,
         {{Ore, 309}, {Plank, 7}, {Gold, -70}, {SpruceLog, -7}}},
        {"back to the trees when the materials have run out",
         noon,
         trees,
         arrows,
         ReturnToTaskAfterCompletion,
         {{Daily, QuestEasyBronzeArrow, 2}},
         trees,
         {{BronzeBar, -1}, {Arrow, 15}, {SpruceLog, 314 - 1}}},
        {"nothing else when the materials have run out",
         noon,
         {},
         arrows,
         ReturnToTaskAfterCompletion,
         {{Daily, QuestEasyBronzeArrow, 2}},
         arrows, // the client shows what is missing
         {{BronzeBar, -1}, {Arrow, 15}, {SpruceLog, -1}}},
        {"until the day is over",
         tenToMidnight,
         trees,
         copper,
         ReturnToTaskAfterCompletion,
         {{Daily, QuestEasyCopperOre, 1000}},
         trees,
         {{Ore, 150}, {SpruceLog, 165}}},
    };
    server->Tasks.Speed = 1;
    ada.Quests.DoneForGood = {QuestEasyCopperOre}; // otherwise the next day might have this quest again
    for (const auto &[name, leaves, before, quest, choice, quests, after, changes] : cases) {
        SCOPED_TRACE(name);
        client.reset();
        ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }));
        GameTime::Set(leaves);
        ReplaceQuests(quests);
        ada.Inventory = {};
        for (const auto &[itemId, amount] : {std::pair(Ore, 500), {Tin, 500}, {BronzeBar, 1}, {SpruceLog, 7}})
            ada.AddItem(itemId, amount);
        ada.Gold = 70;
        ada.Task = quest;
        ada.Quests.Run = {choice, before.TaskType, before.TaskId};
        ada.LastSeen = leaves;
        const auto playerBefore = ada;

        GameTime::Set(leaves + 21min);
        // `SignIn` also checks that the `LoginDataMessage` comes first.
        const auto report = SignIn().SkillingOfflineProgress.value();
        for (const auto &[itemId, change] : changes)
            EXPECT_EQ(ada.GetItemAmount(itemId) - playerBefore.GetItemAmount(itemId), change) << itemId;
        EXPECT_EQ(report.ReceivedItemIds.size() + report.ItemsLost.size(), changes.size());
        EXPECT_EQ(report.TaskTypeToContinue, after.TaskType);
        EXPECT_EQ(report.TaskIdToContinue, after.TaskId);
    }
}

TEST_F(QuestsTest, EquipsTheLoadoutOfATaskThatStartedOffline)
{
    ada.AddItem(Helm, 1);
    ada.Loadouts[0] = {"Woodcutter", {Helm}};
    ada.TaskLoadouts.Set(TaskType::Woodcutting, 0);
    ReplaceQuests({{Daily, QuestEasyCopperOre, 3}});
    ada.Task = {TaskType::Mining, 0};
    ada.Quests.Run = {QuestPlayerAction::ReturnToTaskAfterCompletion, TaskType::Woodcutting, 0};
    ada.LastSeen = GameTime::Now();
    GameTime::Set(GameTime::Now() + 1h);
    SignIn();
    EXPECT_EQ(client->Await<LoadoutEquippedMessage>().LoadoutName, "Woodcutter");
}

TEST_F(QuestsTest, RestoresTheEquipmentForAResumedFight)
{
    ada.Equipment.ItemIds = {Spear};
    ada.AddItem(Helm, 1);
    ada.Loadouts[0] = {"Miner", {Helm}};
    ada.TaskLoadouts.Set(TaskType::Mining, 0);
    SignIn();
    ReplaceQuests({{Daily, QuestEasyCopperOre, 1}});
    client->Send(StartCombatMessage{.TaskId = 0});
    client->Await<StartCombatMessage>();
    client->Send(
        StartQuestMessage{.TaskType = int(TaskType::Mining),
                          .QuestActionIndex = std::uint8_t(QuestPlayerAction::ReturnToTaskAfterCompletion)});
    EXPECT_EQ(client->Await<LoadoutEquippedMessage>().ItemIds, std::vector<int>{Helm});
    Next<StartCombatMessage>();
    EXPECT_EQ(client->Await<LoadoutEquippedMessage>().ItemIds, std::vector<int>{Spear});
    EXPECT_EQ(ada.Equipment.ItemIds, std::vector<int>{Spear});
}

TEST_F(QuestsTest, ResumesAFightOffline)
{
    constexpr int turkey = 0;
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        ada.SetLevel(skill, 60);
    server->Tasks.Speed = 1;
    ReplaceQuests({{Daily, QuestEasyCopperOre, 150}});
    const auto killsInAnHour = [&] {
        ada.LastSeen = GameTime::Now();
        GameTime::Set(GameTime::Now() + 1h);
        return SignIn().CombatOfflineProgress.value().MonsterKillsByTaskId.At(turkey);
    };
    ada.Task = {TaskType::Mining, 0};
    ada.Quests.Run = {.Action = QuestPlayerAction::ReturnToTaskAfterCompletion,
                      .OriginalTaskType = TaskType::Combat,
                      .OriginalTaskId = turkey,
                      .WornThere = {Helm}}; // Ada has unequipped it manually
    const int after = killsInAnHour();      // ten minutes of mining, then the fight
    EXPECT_EQ(ada.GetItemAmount(Ore), 150);
    EXPECT_FALSE(ada.Task);
    client.reset();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }));
    EXPECT_NEAR(double(after) / killsInAnHour(), 50.0 / 60, 0.05);
}

TEST_F(QuestsTest, ANewActivityReplacesTheOneToResume)
{
    SignIn();
    ada.Quests.Run = {QuestPlayerAction::ReturnToTaskAfterCompletion, TaskType::Woodcutting, 0};
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    Next<CompleteTaskMessage>();
    ASSERT_TRUE(ada.Task);
    EXPECT_EQ(ada.Task->TaskType, TaskType::Mining);
}

TEST_F(QuestsTest, KeepsQuestsAfterARestartAndCountsOfflineProgress)
{
    EXPECT_TRUE(server->Quests.ListsOf(ada).Find(Daily));
    ReplaceQuests(
        {{Daily, QuestEasyCopperOre, 30}, {Weekly, QuestEasySpruce, 60}, {Weekly, QuestCombatKillBear, 5}});
    ada.GameMode = GameMode::Default;
    ada.TutorialStage = FTUEStage::Completed;
    ada.Task = {TaskType::Mining, 0};
    ada.Quests.Run = {QuestPlayerAction::ReturnToTaskAfterCompletion, TaskType::Woodcutting, 0};
    ada.LastSeen = GameTime::Now();
    server.reset();
    server = std::make_unique<PracticeServer>(port);
    auto &again = *server->Players.Find("Ada");
    const auto signInAt = [&](DateTime now) {
        GameTime::Set(now);
        client.reset();
        client.emplace(port, server->Players.IssueTicket(again), server->WebApi.ConfigVersion());
        const auto snapshot = client->LoginData;
        EXPECT_FALSE(client->Take<QuestCompletedMessage>());
        client->Send(RequestQuestsMessage());
        return std::pair(snapshot.ShouldShowQuestsNotification, client->Await<ReceiveQuestsMessage>());
    };
    EXPECT_TRUE(again.Quests.Run);
    // Ada signs in after she has mined 30 pieces of ore and cut 20 logs offline.
    const auto [notifies, lists] = signInAt(DateTime(2026, 7, 1, 12, 3, 22));
    EXPECT_TRUE(notifies);
    ASSERT_EQ(lists.DailyQuests.size(), 1u);
    EXPECT_EQ(lists.DailyQuests[0].Completions, 30);
    EXPECT_EQ(lists.DailyQuests[0].QuestState, QuestState::CompletedRewardNotClaimed);
    EXPECT_EQ(lists.WeeklyQuests[0].Completions, 20);
    EXPECT_EQ(lists.QuestPlayerAction, 0) << "his choice has been followed";

    again.Task.reset();
    const auto nextDay = signInAt(DateTime(2026, 7, 2, 0, 0, 1)).second;
    EXPECT_EQ(nextDay.DailyQuests.size(), 7u) << "new ones, and that with the reward";
    EXPECT_EQ(nextDay.WeeklyQuests.size(), 2u) << "the week goes on";
    EXPECT_EQ(signInAt(DateTime(2026, 7, 6)).second.WeeklyQuests.size(), 4u);
}

TEST_F(QuestsTest, KeepsOldQuestsUntilOfflineProgressIsCounted)
{
    const auto sell = QuestFilters::OfType(SellItemOverThousandGold);
    ReplaceQuests({{Daily, QuestEasyCopperOre, 30}, {Weekly, SellItemOverThousandGold, 2}});
    ada.Task = {TaskType::Mining, 0};
    ada.LastSeen = GameTime::Now();
    for (const int hour : {20, 26}) { // one of her market offers is sold while she is offline
        GameTime::Set(DateTime(2026, 7, 1) + std::chrono::hours(hour));
        server->Quests.Count(ada, sell);
    }
    GameTime::Set(DateTime(2026, 7, 2, 7));
    SignIn();
    const auto lists = RequestLists();
    for (const auto &[quests, type] :
         {std::pair(lists.DailyQuests, QuestEasyCopperOre), {lists.WeeklyQuests, SellItemOverThousandGold}}) {
        const auto entry = std::ranges::find(quests, type, &NetworkQuestEntry::QuestType);
        ASSERT_NE(entry, quests.end()) << EnumName(type);
        EXPECT_TRUE(entry->HasReward()) << EnumName(type);
    }
}

TEST_F(QuestsTest, TheConsoleAddsAndCompletesQuests)
{
    SignIn();
    const auto run = [&](const char *line) { return server->Console.Run(line); };
    run("quest Ada QuestEasyCopperOre weekly 7");
    EXPECT_EQ(Entry(Weekly, QuestEasyCopperOre).RequiredCompletions, 7);
    run("quest Ada QuestEasyCopperOre 3");
    EXPECT_EQ(Entry(Daily, QuestEasyCopperOre).RequiredCompletions, 3);
    run("finish Ada QuestEasyCopperOre");
    EXPECT_EQ(client->Await<QuestCompletedMessage>().QuestType, QuestEasyCopperOre);
    EXPECT_EQ(Entry(Weekly, QuestEasyCopperOre).QuestState, QuestState::CompletedRewardNotClaimed);
    EXPECT_NE(run("finish Ada QuestEasyCopperOre").find("no such quest"), std::string::npos);
    EXPECT_NE(run("quest Ada 200").find("no quest"), std::string::npos);
}
