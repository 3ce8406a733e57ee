#include "server/combat/Fights.h"
#include "data/player/UpgradeDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/FrameDriver.h"
#include "engine/GameTime.h"
#include "messages/ClanEventMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/clan/Clans.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
enum { Turkey = 0, Griffin = 5, Kronos = 41, DenKey = 267, Summons = 691 };

class FightsTest : public ServerTest
{
protected:
    FightsTest()
    {
        SampleData::Load(); // a test may have changed it
        GameTime::Set(DateTime(2026, 7, 1));
        server->Fights.Speed = 100;
        server->Random.Seed(5);
        ada.GameMode = GameMode::Default;
        for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
            ada.SetLevel(skill, 100);
        ada.Equipment.ItemIds = {Greatsword};
    }
    ~FightsTest() override { GameTime::Reset(); }

    static JobTask &Edit(int taskId)
    {
        return const_cast<JobTask &>(TaskDatabase::GetTask(TaskType::Combat, taskId));
    }
    LoginDataMessage SignInAgain()
    {
        client.emplace(port);
        client->SignIn(server->Players.IssueTicket(ada), server->WebApi.ConfigVersion(), true);
        return client->Receive<LoginDataMessage>();
    }
    /// Waits for the next message of this type while the fight continues.
    template<AnyMessage Message>
    Message Next()
    {
        return client->Await<Message>(0.005);
    }
    PlayerHitsEnemyMessage NextKill()
    {
        for (;;)
            if (const auto hit = Next<PlayerHitsEnemyMessage>(); hit.Health <= 0)
                return hit;
    }
    StartCombatMessage Begin(int taskId)
    {
        client->Send(StartCombatMessage{.TaskId = taskId});
        return client->Await<StartCombatMessage>();
    }
    void ExpectRejected(const AnyMessage auto &request)
    {
        client->Send(request);
        EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::GenericFailure);
    }
    /// Waits until the server has handled all requests. Returns whether Ada is still in a fight.
    bool IsStillFighting()
    {
        client->Send(RequestPvmStatsMessage());
        client->Await<PvmStatsMessage>();
        return ada.Fight.has_value();
    }
};
} // namespace

TEST_F(FightsTest, FightsMonstersOneAfterAnother)
{
    Edit(Turkey).Loot = {{.ItemId = Ore, .ItemAmountMin = 2, .ItemAmountMax = 2, .Weight = 100}};
    SignInAgain();
    ExpectRejected(StartCombatMessage{.TaskId = 9999});
    ExpectRejected(StartCombatMessage{.TaskId = 18}); // disabled
    const auto start = Begin(Turkey);
    EXPECT_EQ(start.AttackStyleWeakness, AttackStyle::Archery);
    EXPECT_FALSE(start.TeamMemberStats);

    const auto before = ada.Experiences.At(Skill::Health);
    int damage = 0;
    for (int kills = 0; kills < 2;) {
        const auto hit = Next<PlayerHitsEnemyMessage>();
        damage += hit.Damage;
        if (hit.Health > 0)
            continue;
        ++kills;
        EXPECT_EQ(hit.Loot, (std::vector<int>{Ore, 2}));
        EXPECT_EQ(hit.EnemyRespawnTimeMS, 5000);
        EXPECT_FALSE(hit.EndCombat);
    }
    EXPECT_EQ(damage, 20) << "never more than the turkey has";
    EXPECT_GE(ada.Experiences.At(Skill::Health), before + damage) << "a busy machine may be a blow ahead";
    EXPECT_EQ(Next<EnemyHitsPlayerMessage>().NextAttackStyle, int(AttackStyle::Slash));

    client->Send(EndCombatMessage());
    EXPECT_FALSE(IsStillFighting());
    EXPECT_EQ(ada.GetItemAmount(Ore), 0);
    const auto won = ada.Loot.AmountOf(Ore);
    EXPECT_GE(won, 4);
    client->Send(CollectLootMessage{.ItemId = Coal});
    client->Send(CollectLootMessage{.ItemId = Ore});
    IsStillFighting();
    EXPECT_EQ(ada.GetItemAmount(Ore), won) << "the bag outlasts the fight";
    EXPECT_TRUE(ada.Loot.IsEmpty());
}

TEST_F(FightsTest, PutsLootIntoTheChosenPlace)
{
    Edit(Turkey).Loot = {{.ItemId = Ore, .ItemAmountMin = 1, .ItemAmountMax = 1, .Weight = 100}};
    ada.Upgrades = {{UpgradeType::upgrade_automatic_looting, 0}};
    ada.Settings.Set(PlayerToggleableSetting::AutoLoot, true);
    SignInAgain();
    Begin(Turkey);
    const auto wins = [&](const auto &place) {
        return StepUntil([&] { return place.AmountOf(Ore) > 0; }, 0.005);
    };
    EXPECT_TRUE(wins(ada.Inventory));
    EXPECT_TRUE(ada.Loot.IsEmpty());

    client->Send(SetPlayerSettingMessage{.Setting = PlayerToggleableSetting::AutoLoot});
    IsStillFighting();
    const auto held = ada.GetItemAmount(Ore);
    EXPECT_TRUE(wins(ada.Loot));
    EXPECT_EQ(ada.GetItemAmount(Ore), held);
    client->Send(CollectAllLootMessage());
    client->Send(CollectAllLootMessage()); // there is nothing left to collect
    IsStillFighting();
    EXPECT_EQ(ada.GetItemAmount(Ore), held + 1);
    EXPECT_TRUE(ada.Loot.IsEmpty());
}

TEST_F(FightsTest, UsesOneKeyForEachBossFight)
{
    Edit(Griffin).EnemyHealth = 1;
    SignInAgain();
    ExpectRejected(StartCombatMessage{.TaskId = Griffin});
    ExpectRejected(UseBossKeyMessage{.ItemId = DenKey});
    ada.AddItem(Ore, 1);
    ExpectRejected(UseBossKeyMessage{.ItemId = Ore});

    ada.AddItem(DenKey, 2);
    ada.Health = 30;
    client->Send(UseBossKeyMessage{.ItemId = DenKey});
    const auto used = client->Await<UseBossKeyMessage>();
    EXPECT_FALSE(used.SaveKey);
    EXPECT_EQ(used.NpcAttackStyleWeakness, AttackStyle::None);
    EXPECT_EQ(SignInAgain().UsedBossKey, DenKey) << "the door stays open";
    client->Send(UseBossKeyMessage{.ItemId = DenKey});
    EXPECT_TRUE(client->Await<UseBossKeyMessage>().SaveKey) << "an open door takes no other";
    EXPECT_EQ(Begin(Griffin).AttackStyleWeakness, AttackStyle::Slash);
    EXPECT_TRUE(NextKill().EndCombat);
    EXPECT_FALSE(IsStillFighting());
    EXPECT_EQ(ada.CurrentHealth(), 100);
    EXPECT_EQ(ada.GetItemAmount(DenKey), 1);
    ExpectRejected(StartCombatMessage{.TaskId = Griffin});
}

TEST_F(FightsTest, RepeatsABossFightUntilTheRunIsEnded)
{
    Edit(Griffin).EnemyHealth = 1;
    ada.Upgrades = {{UpgradeType::upgrade_boss_slayer, 0}};
    ada.AddItem(DenKey, 4);
    SignInAgain();
    ExpectRejected(EndBossRunMessage());
    client->Send(UseBossKeyMessage{.ItemId = DenKey});
    client->Await<UseBossKeyMessage>();
    Begin(Griffin);
    EXPECT_FALSE(NextKill().EndCombat);
    EXPECT_EQ(Next<RemoveItemMessage>().ItemId, DenKey);
    client->Send(EndBossRunMessage());
    client->Await<EndBossRunMessage>();
    EXPECT_TRUE(NextKill().EndCombat);
    EXPECT_EQ(ada.GetItemAmount(DenKey), 2);
    ExpectRejected(StartCombatMessage{.TaskId = Griffin});
    client->Send(RequestPvmStatsMessage());
    const auto stats = client->Await<PvmStatsMessage>().Stats;
    EXPECT_EQ(stats.At(PvmStatType::Griffin), 2);
    EXPECT_EQ(stats.At(PvmStatType::Kronos), 0);
}

/// Ada has used the key for the second of several boss fights, and stops before it begins. She can still
/// fight as often as if she had continued.
TEST_F(FightsTest, LosesNoKeyBetweenTwoBossFights)
{
    auto &griffin = Edit(Griffin);
    griffin.EnemyHealth = 1;
    griffin.EnemyStrengthLevel = 0;
    griffin.EnemyAttackInterval = 100; // attacks first
    ada.Upgrades = {{UpgradeType::upgrade_boss_slayer, 0}};
    const auto yoink = UpgradeType::clan_upgrade_yoink;
    server->Clans.Add("Oarsmen", ada).Guild.AddUnlockedUpgrade(yoink);
    const auto leave = [&] {
        client->Send(EndCombatMessage());
        client->Synchronize();
    };
    const struct {
        const char *Name;
        std::function<void()> Stop;
        int ReturnedKeys;
    } cases[] = {
        {"leaves", leave, 1},
        {"starts a task", [&] { client->Send(StartTaskMessage{.TaskType = int(TaskType::Woodcutting)}); }, 1},
        {"loses the connection", [&] { server->GameServer.SignOut(*server->GameServer.Find(ada)); }, 1},
        {"has no room for the key",
         [&] {
             for (const auto &[itemId, item] : ItemDatabase::ItemList)
                 if (itemId != DenKey)
                     ada.AddItem(itemId, 1);
             leave();
             ada.RemoveItem(Ore, 1);
         },
         1},
        {"leaves after the first attack", [&] { Next<EnemyHitsPlayerMessage>(), leave(); }, 0},
    };
    for (const bool isSaved : {false, true})
        for (const auto &[name, stop, returnedKeys] : cases) {
            SCOPED_TRACE(testing::Message() << name << (isSaved ? ", and the clan has saved the key" : ""));
            const_cast<Upgrade *>(UpgradeDatabase::Upgrades.At(yoink))->TierUnlocks = {isSaved ? 100 : 0};
            ada.Inventory = {};
            ada.AddItem(DenKey, isSaved ? 1 : 2);
            ada.UsedBossKey = 0;
            SignInAgain();
            client->Send(UseBossKeyMessage{.ItemId = DenKey});
            Begin(Griffin);
            NextKill();
            client->Synchronize();
            while (client->Take<EnemyHitsPlayerMessage>()) {
            }
            stop();
            ASSERT_TRUE(StepUntil([&] { return !ada.Fight || !server->GameServer.Find(ada); }, 0));
            const bool isUnlocked = SignInAgain().UsedBossKey == DenKey;
            client->Synchronize();
            EXPECT_EQ(ada.GetItemAmount(DenKey) + isUnlocked, returnedKeys + isSaved);
        }
}

TEST_F(FightsTest, RollsTheWeaknessAndExtraLootOfTheLastBoss)
{
    Edit(Kronos).EnemyHealth = 1;
    Edit(Kronos).Loot = {{.ItemId = Ore, .ItemAmountMin = 7, .ItemAmountMax = 7, .Weight = 100}};
    const_cast<Upgrade *>(UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_kronos_item_boost))
        ->TierUnlocks = {100};
    ada.Upgrades = {{UpgradeType::upgrade_kronos_item_boost, 0}};
    ada.AddItem(Summons, 1);
    SignInAgain();
    client->Send(UseBossKeyMessage{.ItemId = Summons});
    const auto weakness = client->Await<UseBossKeyMessage>().NpcAttackStyleWeakness;
    EXPECT_TRUE(weakness >= AttackStyle::Stab && weakness <= AttackStyle::Magic);
    EXPECT_EQ(SignInAgain().KronosAttackStyleWeakness, weakness);
    EXPECT_EQ(Begin(Kronos).AttackStyleWeakness, weakness);
    const auto extra = Next<KronosExtraLootTriggeredMessage>();
    EXPECT_EQ(std::pair(extra.ItemId, extra.Amount), std::pair(int(Ore), 7));
    EXPECT_TRUE(NextKill().EndCombat);
    EXPECT_EQ(ada.GetItemAmount(Ore), 7);
    EXPECT_EQ(ada.Loot.AmountOf(Ore), 7);
}

TEST_F(FightsTest, AllowsOneActivityAtATime)
{
    SignInAgain();
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    Begin(Turkey);
    EXPECT_FALSE(ada.Task);
    client->Send(StartTaskMessage{.TaskType = int(TaskType::Mining)});
    client->Await<TaskStartedMessage>();
    EXPECT_FALSE(IsStillFighting());
    Clock::Step(1);
    EXPECT_FALSE(client->Take<EndCombatMessage>() || client->Take<ActiveTaskCancelledMessage>());

    Begin(Turkey);
    EXPECT_EQ(server->Console.Run("endfight Ada"), "The fight of Ada is over");
    EXPECT_EQ(Next<EndCombatMessage>().Reason, CombatEndReason::Undefined);
    EXPECT_EQ(server->Console.Run("endfight Ada"), "Ada is not in a fight");
}

TEST_F(FightsTest, SavesCombatSettings)
{
    SignInAgain();
    client->Send(UpdateCombatStyleMessage{.CombatStyle = int(CombatStyle::Defensive)});
    client->Send(UpdateCombatStyleMessage{.CombatStyle = 77});
    client->Send(StartCombatMessage{.TaskId = Turkey, .EatPercentage = 37});
    client->Await<StartCombatMessage>();
    ada.Equipment.ItemIds = {Bow};
    client->Send(UpdateCombatStyleMessage{.CombatStyle = int(CombatStyle::Accurate)});
    IsStillFighting();

    server.reset();
    server = std::make_unique<PracticeServer>(port);
    auto &saved = *server->Players.Find("Ada");
    const auto snapshot = Snapshot(saved);
    EXPECT_EQ(snapshot.CombatStyle, int(CombatStyle::Defensive));
    EXPECT_EQ(snapshot.ArcheryCombatStyle, int(CombatStyle::Accurate));
    EXPECT_EQ(snapshot.MagicCombatStyle, int(CombatStyle::Mixed));
    EXPECT_EQ(snapshot.AutoEatPercentage, 37);
    EXPECT_TRUE(saved.Fight);
}

TEST_F(FightsTest, ContinuesOffline)
{
    Edit(Turkey).Loot = {{.ItemId = Ore, .ItemAmountMin = 1, .ItemAmountMax = 1, .Weight = 100}};
    ada.Equipment = {{Arrow, Bow}, 50};
    ada.AddItem(CookedFish, 3);
    SignInAgain();
    Begin(Turkey);
    NextKill();
    client.reset();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }, 0));
    const auto before = ada;

    GameTime::Set(GameTime::Now() + 1h);
    const auto snapshot = SignInAgain();
    const auto &report = snapshot.CombatOfflineProgress.value();
    EXPECT_EQ(snapshot.OfflineHours, 1);
    EXPECT_EQ(snapshot.InventoryJson, Snapshot(before).InventoryJson)
        << "the client applies the report itself";
    EXPECT_EQ(snapshot.EquippedAmmunitionAmount, before.Equipment.AmmunitionAmount);
    EXPECT_EQ(snapshot.SkillExperiencesJson, Snapshot(ada).SkillExperiencesJson);

    const int kills = report.MonsterKillsByTaskId.At(Turkey);
    EXPECT_GT(kills, 30);
    EXPECT_EQ(report.ReceivedLoot.At(Ore), kills + before.Loot.AmountOf(Ore));
    EXPECT_EQ(ada.GetItemAmount(Ore), report.ReceivedLoot.At(Ore));
    EXPECT_EQ(report.UsedAmmoAmount, before.Equipment.AmmunitionAmount);
    EXPECT_EQ(ada.Equipment, (WornItems{{Bow}}));
    EXPECT_EQ(report.ExperiencesReceived.At(int(Skill::Health)) / 10, kills) << "a turkey has 10 health";
    EXPECT_FALSE(report.CombatEnded);
    EXPECT_TRUE(ada.Loot.IsEmpty());
    Next<PlayerHitsEnemyMessage>(); // the fight still continues
}

TEST_F(FightsTest, AppliesPotionsOfflineUntilTheyEnd)
{
    Edit(Turkey).EnemyAttackInterval = 0;
    const DateTime evening(2026, 7, 5, 20);
    std::vector<int> kills;
    for (const auto lasts : {0h, 4h, 8h}) {
        client.reset();
        ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }, 0));
        ada.Fight = PlayerFight{Turkey};
        ada.PotionEnds.Set(PotionType::Swiftness, evening + lasts);
        ada.LastSeen = evening;
        GameTime::Set(evening + 8h);
        kills.push_back(SignInAgain().CombatOfflineProgress.value().MonsterKillsByTaskId.At(Turkey));
    }
    const double gained = kills[2] - kills[0];
    EXPECT_GT(gained, 100);
    EXPECT_NEAR(kills[1] - kills[0], gained / 2, gained / 5);
}

TEST_F(FightsTest, CatchesUpOnAttacksAfterAShortSleep)
{
    const int interval = CombatCalc::GetPlayerAttackIntervalMS(ada);
    server->Fights.Speed = 1;
    Edit(Turkey).EnemyHealth = 100'000;
    Edit(Turkey).EnemyAttackInterval = interval; // player and monster always attack at the same time
    SignInAgain();
    Begin(Turkey);
    Clock::Advance(120);
    FrameDriver::OnResumedFromSleep(120);
    client->Synchronize();
    int blows = 0;
    while (client->Take<PlayerHitsEnemyMessage>())
        ++blows;
    EXPECT_NEAR(blows, 120'000 / interval, 1);
}

TEST_F(FightsTest, EndsOfflineWithADeathOrABoss)
{
    ada.SetLevel(Skill::Defence, 1);
    ada.SetLevel(Skill::Health, 10);
    ada.AddItem(CookedFish, 1);
    SignInAgain();
    Begin(1);
    ada.Fight = PlayerFight{10}; // against a giant
    client.reset();
    ASSERT_TRUE(StepUntil([&] { return !server->GameServer.Find(ada); }, 0));
    GameTime::Set(GameTime::Now() + 2h);
    const auto report = SignInAgain().CombatOfflineProgress.value();
    EXPECT_TRUE(report.PlayerDied && report.CombatEnded);
    EXPECT_GT(report.TimeOfDeathMilliseconds, 0);
    EXPECT_LT(report.TimeOfDeathMilliseconds, 600'000);
    EXPECT_FALSE(ada.Fight);

    ada.Fight = PlayerFight{Griffin};
    EXPECT_FALSE(SignInAgain().CombatOfflineProgress);
    EXPECT_FALSE(ada.Fight);
    ada.Loot.Add(Ore, 3);
    EXPECT_FALSE(SignInAgain().CombatOfflineProgress) << "she has left that fight herself";

    for (const bool leads : {false, true}) { // the server was stopped during a group fight
        ada.UsedBossKey = leads ? DenKey : 0;
        ada.HasEntered = leads;
        ada.Fight = PlayerFight{.TaskId = Griffin, .InGroup = true};
        EXPECT_EQ(SignInAgain().UsedBossKey, leads ? DenKey : 0);
    }
    ada.UsedBossKey = 0;
    ada.Fight = PlayerFight{.TaskId = Griffin, .InGroup = true, .Leads = true};
    EXPECT_EQ(SignInAgain().UsedBossKey, DenKey) << "an older version has saved that fight";
}

TEST_F(FightsTest, DeliversUncollectedLootOnce)
{
    const struct {
        const char *Name;
        int BossHealth, BossStrength;
        std::function<void()> End;
        int IsDelivered;
    } cases[] = {
        {"the boss falls", 1, 0, [] {}, 3},
        {"the server ends it", 100'000, 0, [&] { server->Console.Run("endfight Ada"); }, 3},
        {"others begin with her", 100'000, 0, [&] { server->GameServer.OnActivityStarted(ada); }, 3},
        {"she leaves it behind", 100'000, 0, [&] { client->Send(EndCombatMessage()); }, 0},
        {"she agreed to lose it", 100'000, 0,
         [&] { client->Send(StartTaskMessage{.TaskType = int(TaskType::Woodcutting)}); }, 0},
    };
    auto &griffin = Edit(Griffin);
    griffin.Loot.clear();
    for (const auto &[name, health, strength, end, isDelivered] : cases) {
        SCOPED_TRACE(name);
        griffin.EnemyHealth = health;
        griffin.EnemyStrengthLevel = griffin.EnemyRigourLevel = griffin.EnemyAccuracyBonus = strength;
        ada.UsedBossKey = DenKey;
        SignInAgain();
        Begin(Griffin);
        ada.Loot.Add(Ore, 3);
        end();
        ASSERT_TRUE(StepUntil([&] { return !ada.Fight; }, 0.005));
        const auto before = ada.GetItemAmount(Ore);
        for (int visit = 0; visit < 2; ++visit) {
            EXPECT_EQ(SignInAgain().CombatOfflineProgress.has_value(), isDelivered > 0 && visit == 0);
            EXPECT_EQ(ada.GetItemAmount(Ore) - before, isDelivered);
        }
        EXPECT_EQ(ada.UsedBossKey, 0);
    }
}

TEST_F(FightsTest, UnlocksTheBossAgainAfterAnUndecidedFight)
{
    auto &kronos = Edit(Kronos);
    kronos.EnemyHealth = 100'000;
    kronos.EnemyStrengthLevel = 0;
    ada.AddItem(Summons, 1);
    SignInAgain();
    client->Send(UseBossKeyMessage{.ItemId = Summons});
    const auto weakness = client->Await<UseBossKeyMessage>().NpcAttackStyleWeakness;
    for (int visit = 0; visit < 2; ++visit) {
        Begin(Kronos);
        EXPECT_TRUE(ada.HasEntered);
        const auto snapshot = SignInAgain(); // her connection was lost
        EXPECT_EQ(snapshot.UsedBossKey, Summons);
        EXPECT_EQ(snapshot.KronosAttackStyleWeakness, weakness);
    }
    Begin(Kronos);
    client->Send(EndCombatMessage());
    EXPECT_FALSE(IsStillFighting());
    EXPECT_EQ(SignInAgain().UsedBossKey, 0) << "she has left it herself";
}

TEST_F(FightsTest, CountsADeathOnlyIfTheClientKnowsOfIt)
{
    const struct {
        const char *Name;
        int Monster;
        bool IsConnected;
        std::function<void()> Follows;
        int Key, Ore;
    } cases[] = {
        {"a boss, on a dead line", Griffin, false, [] {}, DenKey, 3},
        {"a boss", Griffin, true, [] {}, 0, 0},
        {"a boss, and she is quicker than her line", Griffin, false, [&] { Begin(Turkey); }, 0, 0},
        {"a boss, and others begin with her on a dead line", Griffin, false,
         [&] { server->GameServer.OnActivityStarted(ada); }, DenKey, 3},
        {"a turkey, on a dead line", Turkey, false, [] {}, 0, 3},
        {"a turkey", Turkey, true, [] {}, 0, 0},
    };
    for (const auto &[name, taskId, isConnected, follows, key, ore] : cases) {
        SCOPED_TRACE(name);
        auto &monster = Edit(taskId);
        monster.EnemyHealth = 1'000'000;
        monster.EnemyStrengthLevel = monster.EnemyRigourLevel = monster.EnemyAccuracyBonus = 5000;
        ada.UsedBossKey = taskId == Griffin ? DenKey : 0;
        SignInAgain();
        if (!isConnected)
            client->FailSyncRequests();
        Begin(taskId);
        ada.Loot.Add(Ore, 3);
        ASSERT_TRUE(StepUntil([&] { return !ada.Fight; }, 0.005));
        follows();
        ASSERT_TRUE(StepUntil([&] { return !ada.EndedFight || ore > 0; }, 0.005));
        const auto before = ada.GetItemAmount(Ore);
        for (int visit = 0; visit < 2; ++visit) {
            EXPECT_EQ(SignInAgain().UsedBossKey, key);
            EXPECT_EQ(ada.GetItemAmount(Ore) - before, ore);
        }
    }
}

TEST_F(FightsTest, TheConsoleArmsAPlayer)
{
    EXPECT_EQ(server->Console.Run("arm Ada 50"), "Ada is equipped for level 50");
    EXPECT_EQ(ada.CurrentHealth(), 50);
    EXPECT_GT(ada.Equipment.ItemIds.size(), 2u);
    EXPECT_EQ(ada.GetItemAmount(Greatsword), 1) << "what she wore is put away";
    EXPECT_EQ(ada.GetItemAmount(Summons), 5);
    EXPECT_EQ(server->Console.Run("arm Ada 200"), "200 is not between 1 and 120");
}

TEST_F(FightsTest, KeepsBossLootUntilThereIsRoom)
{
    ada.EndedFight = {Griffin};
    ada.Loot.Add(Summons, 1);
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Summons)
            ada.AddItem(itemId, 1);
    SignInAgain();
    EXPECT_EQ(ada.GetItemAmount(Summons), 0);
    ada.RemoveItem(Ore, 1);
    client->Synchronize();
    EXPECT_EQ(client->Await<CollectAllMinigameRewardItemsMessage>().ClaimedItems.At(Summons), 1);
    EXPECT_EQ(ada.GetItemAmount(Summons), 1);
}
