#include "state/clanevents/ClanBossFightManager.h"

#include "data/skilling/TaskDatabase.h"
#include "engine/Clock.h"
#include "engine/LocalizationManager.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "session/NetworkEvents.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/SoftPopupManager.h"

using namespace SampleItems;
using enum ClanEventBossType;

namespace
{
constexpr int SpiderHealth = 600;

/// The local player Ann has the fighter id 0, and Bo has the id 4.
class ClanBossFightManagerTest : public testing::Test
{
protected:
    ClanBossFightManagerTest() { game.clan.SetGuild(Guild{.Name = "Lanternkeepers", .ClanCredits = 100}); }

    void Start(ClanEventBossType boss = MalignantSpider)
    {
        game.Receive(
            StartClanBossFightMessage{.ParticipatingPlayers = {{{"Ann", 0, 40, 40}, {"Bo", 4, 30, 30}}},
                                      .BossType = boss,
                                      .PlayerAttackSpeedMs = 3000});
    }
    void AttackBoss(std::uint8_t ann, std::uint8_t bo)
    {
        game.Receive(ClanBossPlayersAttackedEnemyMessage{.PlayerDamagesByIndex = {{0, ann}, {4, bo}},
                                                         .PlayerAttackIntervalMs = 2800});
    }
    const ClanBossFighter &Ann() { return fight.Fighters().At(0); }
    std::int64_t AmountOf(int itemId) { return game.player.GetItemAmount(itemId); }

    SignedInPlayer game{SamplePlayer({{CookedFish, 5}})};
    ClanBossFightManager &fight = game.clanBossFight;
};
} // namespace

TEST_F(ClanBossFightManagerTest, AppliesAttacksOfPlayersAndBoss)
{
    Start();
    EXPECT_EQ(fight.EnemyHealth(), SpiderHealth);
    const float experience = game.player.Skills.GetExperience(Skill::Health);
    game.Receive(ClanBossPlayersAttackedEnemyMessage{.PlayerDamagesByIndex = {{0, 20}, {4, 30}, {9, 5}},
                                                     .PlayerAttackIntervalMs = 2800});
    EXPECT_EQ(fight.EnemyHealth(), SpiderHealth - 55) << "includes the damage of an unknown player";
    EXPECT_GT(game.player.Skills.GetExperience(Skill::Health), experience);
    EXPECT_EQ(fight.SharedPlayerAttackSpeedMs, 2800);
    EXPECT_EQ(fight.Statistics->PlayerDamageDealt, 20);

    game.Receive(ClanBossEnemyAttackedPlayersMessage{
        .PlayerDamagesByIndex = {{0, {12, 35, CookedFish}}, {4, {30, 0, CookedFish}}, {9, {1, 1}}},
        .PlayersKilledById = {4}});
    EXPECT_EQ(AmountOf(CookedFish), 4) << "other players use their own food";
    EXPECT_EQ(Ann().CurrentHealth, 35);
    EXPECT_TRUE(fight.Fighters().At(4).IsDead);
    EXPECT_FALSE(fight.LocalPlayerIsDead());

    game.Receive(LeaveClanBossFightMessage{.Username = "Bo", .LeaveReason = ClanBossLeaveReason::PlayerLeft});
    EXPECT_EQ(fight.Fighters().Size(), 1);
    game.Receive(
        LeaveClanBossFightMessage{.Username = "Ann", .LeaveReason = ClanBossLeaveReason::DefeatedByBoss});
    EXPECT_FALSE(fight.IsActive());
    EXPECT_EQ(game.Message(), "defeated_by_clan_boss");
    EXPECT_FALSE(game.fight.Timers.ActiveTask());
    AttackBoss(1, 1);
    EXPECT_EQ(Ann().DamageDealt, 20) << "the fight is over";
}

TEST_F(ClanBossFightManagerTest, ContinuesAfterAKillOnlyWithTheUpgrade)
{
    Start();
    for (const bool hasUpgrade : {false, true}) {
        if (hasUpgrade)
            game.clan.OurGuild->AddUnlockedUpgrade(UpgradeType::clan_upgrade_auto_clan_boss);
        while (fight.EnemyHealth() > 200)
            AttackBoss(100, 100);
        AttackBoss(100, 100);
        EXPECT_EQ(fight.EnemyHealth(), hasUpgrade ? SpiderHealth : 0);
        EXPECT_EQ(fight.HasKilledBoss(), hasUpgrade);
        if (!hasUpgrade)
            Start();
    }
}

TEST_F(ClanBossFightManagerTest, KeepsDamageToTheNextBossWhenTheKillIsConfirmed)
{
    Start();
    game.clan.OurGuild->AddUnlockedUpgrade(UpgradeType::clan_upgrade_auto_clan_boss);
    while (fight.EnemyHealth() > 200)
        AttackBoss(100, 100);
    AttackBoss(100, 100);
    AttackBoss(10, 20);
    game.Receive(ClanBossDefeatedMessage{.BossType = MalignantSpider});
    EXPECT_EQ(fight.EnemyHealth(), SpiderHealth - 30);
    game.Receive(ClanBossDefeatedMessage{.BossType = MalignantSpider});
    EXPECT_EQ(fight.EnemyHealth(), SpiderHealth) << "the boss had less health than the client expected";
}

TEST_F(ClanBossFightManagerTest, ReportsLootThatDoesNotFit)
{
    for (const auto &[itemId, item] : ItemDatabase::ItemList)
        if (itemId != Ore)
            game.player.Inventory.AddItem(*item, 1, false);
    Start();
    SoftPopupManager toasts;
    toasts.SetActive(true);
    game.Receive(ClanBossDefeatedMessage{.BossType = MalignantSpider, .Loot = {{Ore, 3, "Ann"}}});
    EXPECT_EQ(AmountOf(Ore), 0);
    Clock::Step(1);
    ASSERT_EQ(toasts.activeMessages.Size(), 1);
    EXPECT_EQ(toasts.activeMessages[0].message.Text(),
              LocalizationManager::GetLocalizedValue("minigame_rewards_wait"));
}

TEST_F(ClanBossFightManagerTest, AddsLootAfterThePlayerHasLeft)
{
    const ClanBossDefeatedMessage kill{
        .BossType = MalignantSpider,
        .Loot = {{Ore, 3, "Ann"}, {99'999, 1, "Ann"}, {Tin, 2, "Bo"}, {Ore, 1, "Ann"}}};
    Start();
    game.Receive(
        LeaveClanBossFightMessage{.Username = "Ann", .LeaveReason = ClanBossLeaveReason::PlayerLeft});
    game.Receive(kill);
    EXPECT_EQ(AmountOf(Ore), 4);
    EXPECT_EQ(AmountOf(Tin), 0);
    EXPECT_EQ(fight.FightLoot().ItemsByUsername.At("Ann"), (OrderedMap<int, int>{{Ore, 4}}));
    EXPECT_EQ(fight.FightLoot().MostRecent.size(), 3);

    Start();
    EXPECT_EQ(fight.FightLoot().Kills, 0) << "a new fight has begun";
    game.Receive(ClanBossEnemyAttackedPlayersMessage{.PlayerDamagesByIndex = {{0, {40, 0}}},
                                                     .PlayersKilledById = {0}});
    EXPECT_TRUE(fight.LocalPlayerIsDead());
    game.Receive(kill);
    EXPECT_EQ(Ann().CurrentHealth, 40) << "the player is revived";
    EXPECT_EQ(fight.Statistics->EnemiesKilled, 1);

    // The message about the end of the fight can arrive before the message about the kill.
    game.Receive(
        LeaveClanBossFightMessage{.Username = "Ann", .LeaveReason = ClanBossLeaveReason::BossDefeated});
    game.Receive(kill);
    EXPECT_EQ(fight.Statistics->EnemiesKilled, 2);
}

TEST_F(ClanBossFightManagerTest, EndsOtherActivities)
{
    game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    game.Receive(StartClanEventMessage{.ParticipatingPlayers = {{{.Username = "Ann"}}},
                                       .EventType = ClanEventType::Gathering,
                                       .Skill = Skill::Fishing});
    Start(ClanEventBossType(77));
    EXPECT_TRUE(game.clanEvent.CurrentMinigame) << "the boss is unknown";
    Start();
    EXPECT_FALSE(game.clanEvent.CurrentMinigame);
    EXPECT_FALSE(game.tasks.ActiveTask) << "the event would have resumed the task";
    EXPECT_EQ(game.fight.Timers.ActiveTask(), &fight.Task());
}

/// The server starts the boss fight while the player's request for another fight is in flight. When it
/// processes that request, it ends the boss fight and starts the other one.
TEST_F(ClanBossFightManagerTest, EndsWhenARequestedFightStarts)
{
    game.fight.Setup(TaskDatabase::GetTask(TaskType::Combat, 0));
    EXPECT_TRUE(game.fight.SendCombatRequestToServer());
    Start();
    game.Receive(
        LeaveClanBossFightMessage{.Username = "Ann", .LeaveReason = ClanBossLeaveReason::PlayerLeft});
    game.Receive(StartCombatMessage{.TaskId = 0});
    EXPECT_TRUE(game.fight.IsRunning());
}

TEST_F(ClanBossFightManagerTest, RecognizesThePlayerAfterAChangeOfUsername)
{
    Start();
    game.player.UpdateUsername("Annika");
    AttackBoss(20, 30);
    game.Receive(ClanBossEnemyAttackedPlayersMessage{.PlayerDamagesByIndex = {{0, {12, 35, CookedFish}}}});
    EXPECT_EQ(fight.Statistics->PlayerDamageDealt, 20);
    EXPECT_EQ(AmountOf(CookedFish), 4);
}

TEST_F(ClanBossFightManagerTest, PaysOnlyForExistingTiers)
{
    const auto buy = [&](int tier) {
        game.Receive(
            ClanBossPurchaseModifierPurchasedMessage{.Username = "Bo",
                                                     .BossType = SkeletonWarrior,
                                                     .ModifierType = ClanBossModifierType::AttackSpeed,
                                                     .NewTier = tier});
        return game.clan.OurGuild->ClanCredits;
    };
    EXPECT_EQ(buy(1), 60);
    EXPECT_EQ(buy(9), 60);
}

TEST_F(ClanBossFightManagerTest, InvitesTheClanAtMostEveryFifteenSeconds)
{
    auto &party = game.clanBossParty;
    game.Receive(JoinClanBossFightMessage{
        .Username = "Bo", .BossType = MalignantSpider, .ExistingParticipants = {{"Ann", "Bo"}}});
    EXPECT_EQ(party.Participants().size(), 2);
    const auto invites = [&] {
        party.InviteClan();
        const bool sent = !game.sent.IsEmpty();
        game.sent.Clear();
        return sent;
    };
    EXPECT_TRUE(invites());
    Clock::Step(14.9);
    EXPECT_FALSE(invites());
    Clock::Step(0.1);
    EXPECT_TRUE(invites());
    game.clan.SetGuild(std::nullopt);
    EXPECT_FALSE(party.Boss());
    EXPECT_TRUE(game.sent.IsEmpty()) << "the player has already left the party";
}

/// Joining a group would end the boss fight without a warning.
TEST_F(ClanBossFightManagerTest, PreventsJoiningAGroup)
{
    Start();
    game.sent.Clear();
    game.groupInvitations.AcceptInvitation({.FromUsername = "Bo"});
    EXPECT_EQ(game.Message(), "leave_clan_boss_fight_before_doing_that");
    EXPECT_TRUE(game.sent.IsEmpty());
}
