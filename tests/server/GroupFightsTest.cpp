#include "data/player/UpgradeDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "server/clan/Clans.h"
#include "server/combat/Fights.h"
#include "server/party/Parties.h"
#include "server/quests/Quests.h"
#include "server/skilling/Tasks.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;

namespace
{
enum { Turkey = 0, Griffin = 5, Devil = 12, DenKey = 267, DevilKey = 268, Burger = 50 };

/// Ada leads the group, and Bo is a member.
class GroupFightsTest : public ServerTest
{
protected:
    GroupFightsTest()
    {
        SampleData::Load(); // another test may have changed it
        GiveNoQuests(bo);
        server->Fights.Speed = 100;
        server->Random.Seed(5);
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
            for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
                player->SetLevel(skill, 100);
            player->Equipment.ItemIds = {Greatsword};
        }
        SignIn();
        other.SignIn(server->Players.IssueTicket(bo), server->WebApi.ConfigVersion(), true);
        other.Receive<LoginDataMessage>();
    }
    static JobTask &Edit(int taskId)
    {
        return const_cast<JobTask &>(TaskDatabase::GetTask(TaskType::Combat, taskId));
    }
    StartCombatMessage Begin(int taskId)
    {
        client->Send(CreateCombatTeamMessage{.TaskId = taskId});
        client->Send(SendCombatTeamInvitationMessage{.ToUsername = "Bo"});
        other.Await<ReceiveCombatTeamInvitationMessage>();
        other.Send(AcceptCombatTeamInvitationMessage{.Username = "Bo", .TeamLeaderUsername = "Ada"});
        other.Await<InformNewMemberOfExistinGroupMembersMessage>();
        client->Send(StartCombatMessage{.TaskId = taskId});
        EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::GenericFailure) << "Bo is not ready";
        other.Send(ReadyForCombatMessage());
        other.Await<ReadyForCombatMessage>();
        client->Send(StartCombatMessage{.TaskId = taskId});
        other.Await<StartCombatMessage>();
        return client->Await<StartCombatMessage>();
    }
    /// Waits for the next message of this type while the fight continues.
    template<AnyMessage Message>
    static Message Next(BareClient &client)
    {
        return client.Await<Message>(0.005);
    }

    Player &bo = server->Players.Add("Bo");
    BareClient other{port};
};
} // namespace

TEST_F(GroupFightsTest, NotifiesMembersAndUpdatesIndexes)
{
    bo.AddItem(Burger, 3);
    bo.Health = 20;
    const auto start = Begin(Turkey);
    ASSERT_EQ(start.TeamMemberStats.value().size(), 2u);
    EXPECT_EQ(start.TeamMemberStats->back().Username, "Bo");
    EXPECT_EQ(start.TeamMemberStats->back().CurrentHealth, 20);

    std::set<int> strikers;
    while (strikers.size() < 2)
        strikers.insert(Next<PlayerHitsEnemyMessage>(*client).PlayerId);
    other.Send(ManualCombatEatMessage{.ItemId = Burger});
    EXPECT_EQ(Next<GroupCombatPlayerConsumeFoodMessage>(*client).PlayerId, 1);
    EXPECT_EQ(bo.GetItemAmount(Burger), 2);
    other.Send(SendEmojiMessage{.Emoji = EmojiType::Cool});
    const auto emoji = Next<SendEmojiMessage>(*client);
    EXPECT_EQ(std::pair(emoji.Emoji, int(emoji.PlayerId)), std::pair(EmojiType::Cool, 1));
    other.Send(SetAttackTypeDefenseMessage{.AttackType = AttackType::Magic});
    EXPECT_EQ(Next<GroupCombatMemberChangedProtectionMessage>(*client).MemberIndex, 1);
    bo.Equipment.ItemIds = {Spear};
    EXPECT_EQ(Next<GroupMemberEquipmentChangeMessage>(*client).EquippedItems, std::vector<int>{Spear});

    client->Send(EndCombatMessage());
    EXPECT_EQ(Next<PlayerLeftGroupCombatMessage>(other).Username, "Ada");
    while (other.Take<PlayerHitsEnemyMessage>()) {
    }
    EXPECT_EQ(Next<PlayerHitsEnemyMessage>(other).PlayerId, 0) << "Bo fights on, and leads";
    EXPECT_FALSE(ada.Fight);
    other.Send(LeaveCombatLobbyMessage());
    ASSERT_TRUE(StepUntil([&] { return !bo.Fight; }, 0.005));
    EXPECT_FALSE(server->Parties.FindByPlayer(bo));
}

TEST_F(GroupFightsTest, UsesTheLeadersKeysUntilAllAreDead)
{
    Edit(Griffin).EnemyHealth = 1;
    ada.AddItem(DenKey, 3);
    client->Send(UseBossKeyMessage{.ItemId = DenKey});
    client->Await<UseBossKeyMessage>();
    Begin(Griffin);
    PlayerHitsEnemyMessage kill;
    int rounds = 0;
    while (!kill.EndCombat)
        if (kill = Next<PlayerHitsEnemyMessage>(*client); kill.Health <= 0)
            ++rounds;
    EXPECT_EQ(rounds, 3);
    EXPECT_EQ(ada.GetItemAmount(DenKey), 0);
    EXPECT_EQ(bo.Kills.At(PvmStatType::Griffin), 3);
    EXPECT_FALSE(bo.Fight);
    client->Send(LeaveCombatLobbyMessage());
    other.Send(LeaveCombatLobbyMessage());
    ASSERT_TRUE(StepUntil([&] { return !server->Parties.FindByPlayer(bo); }, 0));

    auto &griffin = Edit(Griffin);
    griffin.EnemyHealth = 100'000;
    griffin.EnemyStrengthLevel = griffin.EnemyRigourLevel = griffin.EnemyAccuracyBonus = 5000;
    ada.UsedBossKey = DenKey;
    Begin(Griffin);
    Next<GroupCombatMemberDiedMessage>(other);
    EXPECT_TRUE(ada.Fight);
    const auto end = Next<EndCombatMessage>(other);
    EXPECT_EQ(end.Reason, CombatEndReason::Death);
    EXPECT_FALSE(ada.Fight);
}

TEST_F(GroupFightsTest, RejectsKicksDuringABossFight)
{
    ada.UsedBossKey = DenKey;
    Begin(Griffin);
    client->Send(RequestKickCombatGroupMemberMessage{.MemberUsername = "Bo"});
    EXPECT_FALSE(Next<ResponseKickCombatGroupMemberMessage>(*client).Success);
    EXPECT_TRUE(bo.Fight);
}

TEST_F(GroupFightsTest, UsesNoKeyOfTheNextLeader)
{
    ada.AddItem(DenKey, 3);
    bo.AddItem(DenKey, 3);
    ada.UsedBossKey = DenKey;
    Begin(Griffin);
    client->Send(LeaveCombatLobbyMessage());
    Next<EndBossRunMessage>(other);
    PlayerHitsEnemyMessage hit{.Health = 1};
    while (hit.Health > 0)
        hit = Next<PlayerHitsEnemyMessage>(other);
    EXPECT_TRUE(hit.EndCombat);
    EXPECT_EQ(bo.GetItemAmount(DenKey), 3);
    EXPECT_EQ(ada.GetItemAmount(DenKey), 3);
}

TEST_F(GroupFightsTest, ReturnsTheNextKeyIfOnlyBotsRemain)
{
    Edit(Griffin).EnemyHealth = 1;
    for (const bool isBot : {false, true}) {
        ada.AddItem(DenKey, 1);
        ada.UsedBossKey = DenKey;
        Begin(Griffin);
        Next<RemoveItemMessage>(*client); // Ada's key for the next fight
        bo.IsCompanion = isBot;
        client->Send(LeaveCombatLobbyMessage());
        client->Synchronize();
        EXPECT_EQ(ada.GetItemAmount(DenKey), isBot ? 1 : 0);
        bo.IsCompanion = false;
        other.Send(LeaveCombatLobbyMessage());
        ASSERT_TRUE(StepUntil([&] { return !bo.Fight && !server->Parties.FindByPlayer(bo); }, 0.005));
    }
}

/// In each case, Ada has used her key for the fight, and has three pieces of ore in her loot bag. She gets
/// the key back if the fight ends without victory or defeat, because of lost connections.
TEST_F(GroupFightsTest, UsesUpTheKeyOnlyIfTheFightIsWonOrLost)
{
    auto &griffin = Edit(Griffin);
    const auto disconnect = [&](Player &player) {
        if (auto *session = server->GameServer.Find(player))
            server->GameServer.SignOut(*session);
    };
    const auto die = [&](Player &player) {
        player.Health = 1;
        griffin.EnemyStrengthLevel = 20;
        Next<GroupCombatMemberDiedMessage>(other); // Bo receives it even if Ada is offline
        griffin.EnemyStrengthLevel = 0;
    };
    const auto dieAndConfirm = [&](Player &player) {
        die(player);
        bool isRead = false;
        server->GameServer.WhenDelivered(player, [&] { isRead = true; });
        server->Fights.Speed = 1; // otherwise the fight would already be over
        ASSERT_TRUE(StepUntil([&] { return isRead; }, 0.005));
        server->Fights.Speed = 100;
    };
    const auto loseConnection = [&] { client->FailSyncRequests(); };
    const auto waitForEnd = [&](const Player &player) {
        ASSERT_TRUE(StepUntil([&] { return !player.Fight; }, 0.005));
    };
    const auto leave = [](BareClient &client) {
        client.Send(LeaveCombatLobbyMessage());
        client.Send(EndCombatMessage());
        client.Synchronize();
    };
    const auto signInAgain = [&](bool keepsKey) {
        const bool isBossUnlocked = SignIn().UsedBossKey == DenKey;
        EXPECT_EQ(isBossUnlocked || ada.RemoveItem(DenKey, 1), keepsKey)
            << "the boss is unlocked, or Ada has the key";
    };
    constexpr int tough = 1'000'000, weak = 300;
    const struct {
        const char *Name;
        int BossHealth;
        std::function<void()> Run;
        bool KeepsKey;
        int Ore;
    } cases[] = {
        {"both disconnect, Ada first", tough, [&] { disconnect(ada), disconnect(bo); }, true, 3},
        {"both disconnect, Bo first", tough, [&] { disconnect(bo), disconnect(ada); }, true, 3},
        {"Ada returns, then Bo disconnects", tough,
         [&] { disconnect(ada), signInAgain(false), disconnect(bo); }, true, 3},
        {"Ada disconnects, then Bo leaves", tough, [&] { disconnect(ada), leave(other); }, true, 3},
        {"Ada disconnects, then Bo wins", weak, [&] { disconnect(ada), waitForEnd(bo); }, false, 3},
        {"Bo dies, then Ada disconnects", tough, [&] { die(bo), disconnect(ada); }, true, 3},
        {"Ada dies, then both disconnect", tough,
         [&] { dieAndConfirm(ada), disconnect(ada), disconnect(bo); }, false, 0},
        {"Ada dies and disconnects, then Bo wins", weak,
         [&] { dieAndConfirm(ada), disconnect(ada), waitForEnd(bo); }, false, 3},
        {"Ada dies, then Bo disconnects", tough, [&] { dieAndConfirm(ada), disconnect(bo), waitForEnd(ada); },
         false, 0},
        {"Ada dies with a lost connection", tough,
         [&] { loseConnection(), die(ada), disconnect(ada), disconnect(bo); }, true, 3},
        {"Bo dies, then Ada with a lost connection", tough,
         [&] { loseConnection(), die(bo), die(ada), waitForEnd(ada); }, true, 3},
        {"Ada dies with a lost connection, then Bo dies", tough,
         [&] { loseConnection(), die(ada), die(bo), waitForEnd(ada); }, true, 3},
        {"Ada dies with a lost connection, then Bo wins", weak,
         [&] { loseConnection(), die(ada), waitForEnd(bo); }, false, 3},
        {"Ada disconnects, then Bo dies", tough, [&] { disconnect(ada), die(bo), waitForEnd(bo); }, true, 3},
        {"Ada returns, then Bo dies", tough,
         [&] { disconnect(ada), signInAgain(false), die(bo), waitForEnd(bo); }, true, 3},
        {"Ada leaves", tough, [&] { leave(*client), disconnect(bo); }, false, 0},
        {"Ada disconnects, and only a bot is left", tough, [&] { bo.IsCompanion = true, disconnect(ada); },
         true, 3},
        {"Ada dies and disconnects, and only a bot is left", tough,
         [&] { dieAndConfirm(ada), bo.IsCompanion = true, disconnect(ada); }, false, 0},
        {"Ada dies with a lost connection, then a bot dies", tough,
         [&] { loseConnection(), bo.IsCompanion = true, die(ada), die(bo), waitForEnd(ada); }, true, 3},
    };
    for (const auto &[name, health, run, keepsKey, ore] : cases) {
        SCOPED_TRACE(name);
        griffin.EnemyHealth = health;
        griffin.EnemyStrengthLevel = 0;
        ada.Health = bo.Health = 0;
        ada.UsedBossKey = DenKey;
        Begin(Griffin);
        ada.Loot.Add(Ore, 3);
        const auto before = ada.GetItemAmount(Ore);
        run();
        signInAgain(keepsKey);
        EXPECT_EQ(ada.GetItemAmount(Ore) - before, ore);
        EXPECT_EQ(bo.UsedBossKey, 0);
        bo.IsCompanion = false;
        disconnect(bo);
        other.SignIn(server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
        other.Await<LoginDataMessage>();
    }

    ada.UsedBossKey = DenKey;
    Begin(Griffin);
    disconnect(ada);
    EXPECT_TRUE(bo.Fight);
    server.reset(); // before Bo has decided the fight
    server = std::make_unique<PracticeServer>(port);
    auto &saved = *server->Players.Find("Ada");
    BareClient again(port, server->Players.IssueTicket(saved), server->WebApi.ConfigVersion());
    EXPECT_EQ(again.LoginData.UsedBossKey, DenKey);
}

/// In each case, Ada loses her connection in the fight and signs in again, while Bo continues the fight. She
/// gets the key back if Bo does not win.
TEST_F(GroupFightsTest, ReturnsTheKeyWhateverItsOwnerDoesMeanwhile)
{
    constexpr int tough = 1'000'000, weak = 300;
    const auto useKey = [&](int key) {
        ada.AddItem(key, 1);
        client->Send(UseBossKeyMessage{.ItemId = key});
        client->Await<UseBossKeyMessage>();
    };
    const auto fight = [&](int taskId) {
        Edit(taskId).EnemyHealth = tough;
        client->Send(StartCombatMessage{.TaskId = taskId});
        client->Await<StartCombatMessage>();
    };
    const auto die = [&](int taskId) {
        auto &monster = Edit(taskId);
        monster.EnemyStrengthLevel = monster.EnemyRigourLevel = monster.EnemyAccuracyBonus = 5000;
        fight(taskId);
        ASSERT_TRUE(StepUntil([&] { return !ada.Fight; }, 0.005));
    };
    const auto fillInventory = [&] {
        for (const auto &[itemId, item] : ItemDatabase::ItemList)
            if (item->EquipmentSlot != EquipmentSlot::None)
                ada.AddItem(itemId, 1);
    };
    const struct {
        const char *Name;
        std::function<void()> Run;
        int NextKey; ///< the key of the boss that is unlocked afterwards
    } cases[] = {
        {"uses another key", [&] { useKey(DenKey); }, DenKey},
        {"uses another key and returns again", [&] { useKey(DenKey), SignIn(); }, DenKey},
        {"fights the same boss", [&] { useKey(DenKey), fight(Griffin); }, DenKey},
        {"fights another boss", [&] { useKey(DevilKey), fight(Devil); }, DevilKey},
        {"dies in another fight", [&] { die(Turkey), StepUntil([&] { return !ada.EndedFight; }); }, 0},
        {"dies in another boss fight with a lost connection",
         [&] { useKey(DevilKey), client->FailSyncRequests(), die(Devil), SignIn(); }, DevilKey},
        {"has no room for the key", fillInventory, 0},
    };
    Edit(Griffin).EnemyStrengthLevel = Edit(Devil).EnemyStrengthLevel = 0;
    for (const auto &[name, run, nextKey] : cases)
        for (const bool isWon : {false, true}) {
            SCOPED_TRACE(testing::Message() << name << (isWon ? ", Bo wins" : ", Bo leaves"));
            Edit(Griffin).EnemyHealth = isWon ? weak : tough;
            ada.UsedBossKey = DenKey;
            Begin(Griffin);
            EXPECT_EQ(SignIn().UsedBossKey, 0);
            run();
            ASSERT_TRUE(bo.Fight);
            if (!isWon)
                other.Send(EndCombatMessage());
            ASSERT_TRUE(StepUntil([&] { return !bo.Fight; }, 0.005));
            EXPECT_EQ(SignIn().UsedBossKey, nextKey);
            ada.RemoveItem(Helm, 1); // makes room
            client->Synchronize();
            EXPECT_EQ(ada.RemoveItem(DenKey, 1), !isWon);
            other.Send(LeaveCombatLobbyMessage());
            other.Synchronize();
        }
}

TEST_F(GroupFightsTest, ReturnsNoKeyThatTheClanHasSaved)
{
    const auto yoink = UpgradeType::clan_upgrade_yoink;
    server->Clans.Add("Oarsmen", ada).Guild.AddUnlockedUpgrade(yoink);
    const_cast<Upgrade *>(UpgradeDatabase::Upgrades.At(yoink))->TierUnlocks = {100};
    Edit(Griffin).EnemyHealth = 1'000'000;
    Edit(Griffin).EnemyStrengthLevel = 0;
    ada.AddItem(DenKey, 1);
    client->Send(UseBossKeyMessage{.ItemId = DenKey});
    EXPECT_TRUE(client->Await<UseBossKeyMessage>().SaveKey);
    for (const bool usesKeyAgain : {false, true, false}) {
        Begin(Griffin);
        client.reset();
        Next<PlayerLeftGroupCombatMessage>(other);
        EXPECT_EQ(SignIn().UsedBossKey, 0) << "he goes on with it";
        if (usesKeyAgain) {
            client->Send(UseBossKeyMessage{.ItemId = DenKey});
            EXPECT_TRUE(client->Await<UseBossKeyMessage>().SaveKey);
        }
        other.Send(LeaveCombatLobbyMessage());
        other.Send(EndCombatMessage());
        other.Synchronize();
        EXPECT_EQ(ada.GetItemAmount(DenKey), 1);
        EXPECT_EQ(ada.UsedBossKey, DenKey) << "nobody has decided the fight";
    }
}

TEST_F(GroupFightsTest, CountsKillsOncePerClanAndBoostsClanMembers)
{
    auto &clan = server->Clans.Add("Oarsmen", ada);
    server->Clans.AddMember(clan, bo);
    clan.Guild.DailyCombatQuests = {{.EntityId = Turkey, .FullAmountRequired = 1000}};
    clan.Guild.AddUnlockedUpgrade(UpgradeType::clan_upgrade_strength_in_numbers);
    const auto before = ada.Experiences.At(Skill::Health);
    Begin(Turkey);
    int kills = 0, damage = 0;
    const auto book = [&](const PlayerHitsEnemyMessage &hit) {
        kills += hit.Health <= 0;
        damage += hit.PlayerId == 0 ? hit.Damage : 0;
    };
    while (kills < 3)
        book(Next<PlayerHitsEnemyMessage>(*client));
    client->Send(LeaveCombatLobbyMessage());
    ASSERT_TRUE(StepUntil([&] { return !ada.Fight; }, 0));
    const int counted = clan.Guild.DailyCombatQuests[0].AmountContributed;
    client->Send(RequestPvmStatsMessage());
    client->Await<PvmStatsMessage>();
    while (const auto hit = client->Take<PlayerHitsEnemyMessage>())
        book(*hit);
    EXPECT_EQ(counted, kills);
    EXPECT_NEAR(ada.Experiences.At(Skill::Health) - before, damage * 1.1, 0.5);
}

TEST_F(GroupFightsTest, MembersContinueAloneOffline)
{
    Edit(Turkey).Loot = {{.ItemId = Ore, .ItemAmountMin = 1, .ItemAmountMax = 1, .Weight = 100}};
    Begin(Turkey);
    ASSERT_TRUE(StepUntil([&] { return !ada.Loot.IsEmpty() && !bo.Loot.IsEmpty(); }, 0.005));
    client.reset();
    EXPECT_EQ(Next<PlayerLeftGroupCombatMessage>(other).Username, "Ada");
    server.reset(); // while Bo is still in the fight
    server = std::make_unique<PracticeServer>(port);
    for (const auto *name : {"Ada", "Bo"}) {
        SCOPED_TRACE(name);
        auto &saved = *server->Players.Find(name);
        const auto won = saved.Loot.AmountOf(Ore);
        EXPECT_GT(won, 0);
        saved.LastSeen = saved.LastSeen - std::chrono::minutes(10);
        BareClient again(port, server->Players.IssueTicket(saved), server->WebApi.ConfigVersion());
        const auto report = again.LoginData.CombatOfflineProgress.value();
        EXPECT_FALSE(report.CombatEnded);
        const int kills = report.MonsterKillsByTaskId.At(report.TaskId);
        EXPECT_GT(kills, 0);
        EXPECT_EQ(report.ReceivedLoot.At(Ore), won + kills);
        EXPECT_EQ(saved.GetItemAmount(Ore), won + kills);
    }
}

/// Ada is stronger. Her loot is worth more than her food.
TEST_F(GroupFightsTest, AWeakMemberWhoDiesAloneKeepsTheFood)
{
    constexpr int ashDragon = 9;
    for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
        bo.SetLevel(skill, 30);
    Begin(ashDragon);
    for (auto *player : {&ada, &bo}) {
        SCOPED_TRACE(player->Username);
        server->GameServer.SignOut(*server->GameServer.Find(*player));
        player->Upgrades.Set(UpgradeType::upgrade_automatic_eating, 0);
        player->Settings.Set(PlayerToggleableSetting::AutoEat, true);
        player->AddItem(Burger, 50);
        player->LastSeen = player->LastSeen - std::chrono::hours(3);
        BareClient again(port, server->Players.IssueTicket(*player), server->WebApi.ConfigVersion());
        const auto report = again.LoginData.CombatOfflineProgress.value();
        EXPECT_TRUE(report.PlayerDied);
        EXPECT_EQ(report.ConsumedFood.IsEmpty(), player == &bo);
        EXPECT_EQ(player->GetItemAmount(Burger), player == &bo ? 50 : 0);
    }
}

/// Ada automatically gets a new assignment when she has completed one. If she fought alone, she would also
/// switch to the assigned monster. In a group she does not.
TEST_F(GroupFightsTest, KeepsItsMonsterWhenAMemberGetsANewAssignment)
{
    constexpr int thornBoar = 2;
    ada.SetLevel(Skill::Exterminating, 3);
    ada.Exterminating.Unlocks = {ExterminatingShopUnlockType::AutoComplete};
    ada.Settings.Set(PlayerToggleableSetting::ExterminatingAutoComplete, true);
    ada.Exterminating.Assignment = ActiveExterminatingAssignment{
        .AssigningExpertId = 1, .MonsterName = "thorn_boar", .KillsRequired = 1};
    Begin(thornBoar);
    EXPECT_FALSE(Next<ReceiveExterminatingAssignmentMessage>(*client).StartCombat);
    EXPECT_EQ(ada.Exterminating.Assignment->MonsterName, "thorn_boar") << "so that it counts again";
    for (const auto *player : {&ada, &bo})
        EXPECT_EQ(player->Fight->TaskId, thornBoar);
}

/// Ada only returns if she has chosen to, because the monster may be too strong for her alone.
TEST_F(GroupFightsTest, AMemberReturnsAloneAfterAQuest)
{
    server->Tasks.Speed = 100;
    for (const auto choice :
         {QuestPlayerAction::AutoComplete, QuestPlayerAction::ReturnToTaskAfterCompletion}) {
        server->Quests.Put(ada, QuestPeriodType::Daily,
                           *QuestDatabase::TryLoadQuestByType(QuestType::QuestEasyCopperOre), 1);
        Begin(Turkey);
        client->Send(
            StartQuestMessage{.TaskType = int(TaskType::Mining), .QuestActionIndex = std::uint8_t(choice)});
        Next<QuestCompletedMessage>(*client);
        client->Synchronize();
        EXPECT_EQ(ada.Fight.has_value(), choice == QuestPlayerAction::ReturnToTaskAfterCompletion);
        EXPECT_TRUE(bo.Fight->InGroup);
        other.Send(LeaveCombatLobbyMessage());
        ASSERT_TRUE(StepUntil([&] { return !server->Parties.FindByPlayer(bo); }, 0.005));
    }
    ASSERT_TRUE(ada.Fight);
    EXPECT_EQ(ada.Fight->TaskId, Turkey);
    EXPECT_FALSE(ada.Fight->InGroup);
}
