#include "server/raids/RaidRuns.h"

#include "messages/ClanEventMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/clan/Clans.h"
#include "server/clanevents/ClanCups.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
/// Ada is in a raid, alone or with bots.
class RaidRunsTest : public ServerTest
{
protected:
    RaidRunsTest()
    {
        SampleData::Load();
        server->Random.Seed(7);
        server->RaidRuns.Speed = 1;
        SignIn();
    }

    RaidRun &Begin(RaidType type, const std::vector<BotName> &bots = {})
    {
        std::vector<Player *> party = {&ada};
        for (const auto name : bots)
            party.push_back(&server->Bots[name].Player);
        server->RaidRuns.Begin(party, type);
        client->Await<StartRaidMessage>();
        return *server->RaidRuns.FindByPlayer(ada);
    }
    /// Waits until the raid ends. Returns whether it was won.
    bool WaitForEnd(
        const std::function<void()> &onFrame = [] {}, double secondsPerFrame = 0.25)
    {
        std::optional<RaidEndRunMessage> won;
        std::optional<RaidPartyDefeatedMessage> lost;
        EXPECT_TRUE(StepUntil(
            [&] {
                onFrame();
                won = client->Take<RaidEndRunMessage>();
                lost = client->Take<RaidPartyDefeatedMessage>();
                return won || lost;
            },
            secondsPerFrame));
        return won.has_value();
    }
};
} // namespace

TEST_F(RaidRunsTest, IsWonWithTwoBotsAndLostAlone)
{
    server->Clans.AddMember(server->Clans.Add("Owls", ada), server->Bots[BotName::Runa].Player);
    int won = 0;
    for (int seed = 1; seed <= 3; ++seed) {
        server->Random.Seed(std::uint64_t(seed));
        Begin(RaidType::ReckoningOfTheGods, {BotName::Runa, BotName::Eskil});
        won += WaitForEnd();
    }
    EXPECT_EQ(won, 3);
    Begin(RaidType::ReckoningOfTheGods);
    EXPECT_FALSE(WaitForEnd());
    EXPECT_EQ(ada.Kills.At(PvmStatType::ReckoningOfTheGods), 3);
    const auto objective = ClanCup::ObjectiveFor(PvmStatType::ReckoningOfTheGods, ObjectiveType::CombatKills);
    EXPECT_EQ(server->ClanCups.Running().ByClan.At("Owls").At(objective).Amount, 3)
        << "once for each raid, although two members took part";
    EXPECT_FALSE(server->RaidRuns.IsInRun(ada));
}

/// Ada, a new player, wins a siege if she makes planks or arrows during it, and loses if she does nothing.
/// The number of bots in her party does not matter.
TEST_F(RaidRunsTest, ThePlayersWorkDecidesASiegeForAnyPartySize)
{
    using enum BotName;
    const std::vector<BotName> bots = {Runa, Eskil, Signe, Tjark, Kelda};
    const auto craftingTasks = RaidActivity::GetTaskChoices(TaskType::Crafting);
    const int arrowTaskId = (*std::ranges::find(craftingTasks, Arrow, &JobTask::ItemReward))->TaskId;
    for (const size_t count : {0u, 1u, 5u})
        for (const auto activity : {TaskType::None, TaskType::Carpentry, TaskType::Crafting}) {
            SCOPED_TRACE(EnumName(activity) + ", bots: " + std::to_string(count));
            auto &run = Begin(RaidType::GuardiansOfTheCitadel, {bots.begin(), bots.begin() + count});
            const auto *member = run.Find(ada);
            const double startTime = Clock::Now();
            const auto continueTask = [&] {
                const int taskId = activity == TaskType::Crafting ? arrowTaskId : 0;
                const auto nextActivity = run.FindTaskFor(ada, activity, taskId) ? activity
                                          : run.Vault().HasItem(SpruceLog, 1) ? TaskType::Mining // for a bar
                                                                              : TaskType::Woodcutting;
                if (activity != TaskType::None && !run.IsOver() && member->Activity != nextActivity)
                    run.StartTask(ada, nextActivity, taskId);
            };
            EXPECT_EQ(WaitForEnd(continueTask, 0.5), activity != TaskType::None);
            const double siegeSeconds = Clock::Now() - startTime - run.Level().PreparationTimeSeconds;
            if (activity != TaskType::None)
                EXPECT_TRUE(siegeSeconds > 180 && siegeSeconds < 360) << siegeSeconds;
        }
}

TEST_F(RaidRunsTest, NotifiesOfTasksAndRejectsThoseWithoutMaterials)
{
    const auto &run = Begin(RaidType::ReckoningOfTheGods);
    client->Send(RaidPlayerStartPrepActivityMessage{.TaskType = TaskType::Cooking});
    client->Await<RaidPlayerFailedToStartTaskMessage>();
    client->Send(RaidPlayerStartPrepActivityMessage{.TaskType = TaskType::Mining});
    EXPECT_EQ(client->Await<RaidPlayerStartedPrepActivityMessage>().TaskTimeMs, 4000);
    ASSERT_TRUE(StepUntil([&] { return run.Vault().HasItem(BronzeBar, 1); }, 0.1));
    EXPECT_EQ(client->Await<RaidPlayerCompletedTaskMessage>().AmountToGive, 1);
    EXPECT_EQ(client->Await<RaidAddLootToVaultMessage>().ItemId, BronzeBar);
    EXPECT_EQ(run.Vault().AmountOf(Ore), 1);

    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::CantDoThatWhileInRaid);
    client->Send(StartQuestMessage{.TaskType = int(TaskType::Mining)});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::CantDoThatWhileInRaid);
    client->Send(RaidPlayerEndPrepActivityMessage());
    client->Await<RaidPlayerEndedPrepActivityMessage>();
}

/// An item from another player or from a pet may take the last free slot during the raid.
TEST_F(RaidRunsTest, KeepARewardUntilThereIsRoom)
{
    constexpr auto type = RaidType::GuardiansOfTheCitadel;
    constexpr int gemstone = 227;
    const_cast<RaidsLevelInfo *>(RaidsDatabases::TryGetRaidLevelInfoByRaidType(type))->Rewards = {
        {.ItemId = gemstone, .ItemAmountMin = 2, .ItemAmountMax = 2, .Weight = 100}};
    auto &run = Begin(type);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != gemstone)
            ada.AddItem(itemId, 1);
    run.EndPreparation();
    ASSERT_TRUE(StepUntil([&] { return !run.Nodes().IsPreparation(); }, 0.5));
    run.DecideBattle(true);
    EXPECT_EQ(client->Await<RaidEndRunMessage>(0.5).Rewards.At("Ada").Item, gemstone);

    SignIn();
    client->Send(SellItemMessage{.ItemId = ada.Inventory.Items().front()->ItemId, .ItemAmount = 1});
    EXPECT_EQ(client->Await<CollectAllMinigameRewardItemsMessage>().ClaimedItems.At(gemstone), 2);
    EXPECT_EQ(ada.GetItemAmount(gemstone), 2);
}

TEST_F(RaidRunsTest, EquipsItemsFromTheVault)
{
    auto &run = Begin(RaidType::ReckoningOfTheGods);
    run.Give(ItemDatabase::GetItem(Shield), 1);
    const auto use = [this](int itemId) {
        client->Send(InteractWithRaidVaultItemMessage{.ItemId = itemId});
        return client->Await<RaidPlayerEquippedItemMessage>().UnequippedItemId;
    };
    EXPECT_EQ(use(Shield), 0);
    EXPECT_EQ(use(Pickaxe), 0);
    EXPECT_EQ(use(Bow), Pickaxe);
    EXPECT_EQ(client->Await<RaidPlayerUnequippedItemMessage>().ItemId, Shield) << "the bow takes both hands";
    EXPECT_TRUE(run.Vault().HasItem(Shield, 1));
    client->Send(InteractWithRaidVaultItemMessage{.ItemId = Spear});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::GenericFailure);
    client->Send(RaidPlayerUnequippedItemMessage{.ItemId = Bow});
    EXPECT_EQ(client->Await<RaidPlayerUnequippedItemMessage>().ItemId, Bow);
}

TEST_F(RaidRunsTest, LetsRealPlayersChooseEquipmentFirst)
{
    auto &run = Begin(RaidType::ReckoningOfTheGods, {BotName::Runa});
    const auto &runa = *run.Find(server->Bots[BotName::Runa].Player);
    run.Give(ItemDatabase::GetItem(Helm), 2);
    ASSERT_TRUE(StepUntil([&] { return runa.Equipment.Contains(Helm); }, 0.25));
    EXPECT_TRUE(run.Vault().HasItem(Bow, 1)) << "the only one";
    run.EndPreparation();
    EXPECT_TRUE(StepUntil([&] { return runa.Equipment.Contains(Bow); }, 0.25));
}

TEST_F(RaidRunsTest, KeepsAPlayerWhoseClientIsSilentForTwoMinutes)
{
    Begin(RaidType::ReckoningOfTheGods, {BotName::Runa});
    client->FailSyncRequests();
    const double began = Clock::Now();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }, 0.25));
    EXPECT_GE(Clock::Now() - began, 120);
    EXPECT_LE(Clock::Now() - began, 240);
}

TEST_F(RaidRunsTest, EndsWithoutARealPlayer)
{
    Begin(RaidType::ReckoningOfTheGods, {BotName::Runa});
    server->RaidRuns.Leave(ada);
    EXPECT_FALSE(server->RaidRuns.IsInRun(server->Bots[BotName::Runa].Player));
}
