/*
 * Plays through clan events from offer or start to reward and checks the manager, the fight and
 * the player's items. The fixture fixes the date and signs Ann in; Start then begins an event with
 * Ann and Bo, and tests send further messages, step the clock or leave. Many cases concern
 * messages that cross on their way, such as rewards or a next event arriving after the player has
 * left. What the client sends is collected in `game.sent`, where Take removes a message, so a
 * following check for emptiness proves that nothing else was sent.
 */
#include "state/clanevents/MinigameManager.h"

#include "engine/Application.h"
#include "engine/Clock.h"
#include "engine/FrameDriver.h"
#include "engine/GameTime.h"
#include "engine/ServerClock.h"
#include "messages/TaskMessages.h"
#include "tests/SampleItems.h"
#include "tests/state/SignedInPlayer.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
class MinigameManagerTest : public testing::Test
{
protected:
    MinigameManagerTest() { GameTime::Set(DateTime(2026, 12, 24, 12)); }
    ~MinigameManagerTest() override { GameTime::Reset(); }

    // Ann gets index 0 and Bo index 1. Their attack powers 5 and 7 differ, so that progress can be
    // traced to one of them.
    void Start(ClanEventType type, Skill skill, bool autoRun = false)
    {
        SignedInPlayer::Receive(
            StartClanEventMessage{.ParticipatingPlayers = {{{.Username = "Ann", .AttackPower = 5},
                                                            {.Username = "Bo", .AttackPower = 7}}},
                                  .EventType = type,
                                  .Skill = skill,
                                  .AutoRun = autoRun});
    }
    // The second item does not exist in the game data, so using this reward also checks that the
    // known one is still added.
    static MinigameEndedMessage Reward()
    {
        return {.ItemRewards = {{{Ore, 4}, {99'999, 1}}}, .GainedExperience = 50, .Progress = 10};
    }
    std::int64_t AmountOfOre() { return game.player.GetItemAmount(Ore); }

    SignedInPlayer game;
    // Both references point into `game`, which therefore has to be declared before them.
    MinigameManager &event = game.clanEvent;
    const ClanEventFight &fight = game.clanEventFight;
};
} // namespace

TEST_F(MinigameManagerTest, NumbersParticipantsInTheOrderOfArrival)
{
    Start(ClanEventType::Gathering, Skill::Mining);
    game.Receive(PlayerJoinedMinigameMessage{.Player = {.Username = "Cid"}});
    // Bo is replaced and gets a new number: 0 and 1 went to the first two, 2 to Cid, so this is 3
    // although only three take part.
    game.Receive(PlayerJoinedMinigameMessage{.Player = {.Username = "Bo", .AttackPower = 9}});
    EXPECT_EQ(event.Find("Cid")->Index, 2);
    EXPECT_EQ(event.Find("Bo")->Index, 3) << "the replaced participant is counted too";
    game.Receive(PlayerLeftMinigameMessage{.Username = "Bo"});
    // Leaving without having taken part changes nothing; Ann and Cid remain.
    game.Receive(PlayerLeftMinigameMessage{.Username = "Nobody"});
    EXPECT_FALSE(event.Find("Bo"));
    EXPECT_EQ(event.Participants().size(), 2);
}

TEST_F(MinigameManagerTest, AddsParticipantsThatAreSentAfterTheStart)
{
    // Starts without participants. Ann counts as taking part once the next message lists her, and
    // only then can the reward be hers.
    game.Receive(StartClanEventMessage{.EventType = ClanEventType::Gathering, .Skill = Skill::Mining});
    game.Receive(PlayerMinigameStartMessage{.Players = {{.Username = "Bo"}, {.Username = "Ann"}}});
    EXPECT_EQ(event.Participants().size(), 2);
    EXPECT_TRUE(ActivityManager::IsIn(Activity::ClanEvent));
    game.Receive(Reward());
    EXPECT_EQ(AmountOfOre(), 4);
}

TEST_F(MinigameManagerTest, AddsTheRewardsThatTheServerSends)
{
    Start(ClanEventType::Gathering, Skill::Mining);
    Clock::Step(3);
    Clock::Step(3);
    // Bo has attacked twice in six seconds, with 7 progress each time.
    EXPECT_EQ(event.Find("Bo")->EventProgress, 14);
    game.Receive(Reward());
    EXPECT_EQ(AmountOfOre(), 4) << "an unknown item is skipped";
    EXPECT_FALSE(event.CurrentMinigame);
    // The first reward has ended the event, so a repeated message finds nothing to reward.
    game.Receive(Reward());
    EXPECT_EQ(AmountOfOre(), 4) << "rewards are added only once";
}

TEST_F(MinigameManagerTest, AddsRewardsThatWereInFlightWhenThePlayerLeft)
{
    Start(ClanEventType::Crafting, Skill::Smithing);
    event.Leave();
    game.sent.Take<LeaveMinigameMessage>();
    // The reward is still accepted 20 seconds after leaving, but once: the second copy adds no
    // ore.
    Clock::Step(20);
    game.Receive(Reward());
    game.Receive(Reward());
    EXPECT_EQ(AmountOfOre(), 4);
}

TEST_F(MinigameManagerTest, LeavesAnEventThatStartedBeforeThePlayerLeftTheParty)
{
    game.clanEventParty.Enter(ClanEventType::Gathering, {{"Ann"}});
    game.clanEventParty.Leave();
    // Drops the messages of entering and leaving the party, so that the leave message taken below
    // must come from the event.
    game.sent.Clear();
    // The server started the event before it knew that the player had left. The client does not
    // enter it and answers by leaving.
    Start(ClanEventType::Gathering, Skill::Fishing);
    EXPECT_FALSE(event.CurrentMinigame);
    game.sent.Take<LeaveMinigameMessage>();
}

TEST_F(MinigameManagerTest, DoesNotStartTheNextEventAfterThePlayerHasLeft)
{
    // The start is marked as an automatic one, as it follows directly on a finished event.
    const auto startNext = [this] { Start(ClanEventType::Gathering, Skill::Mining, true); };
    startNext();
    event.Leave();
    game.Receive(Reward()); // This message and the next event were in flight when the player left.
    startNext();
    EXPECT_FALSE(event.CurrentMinigame);
    // Leaving wards off one automatic start and no more; a further one has to belong to a new
    // party.
    startNext();
    EXPECT_TRUE(event.CurrentMinigame) << "the player has joined another party";
}

TEST_F(MinigameManagerTest, RecognizesThePlayerAfterAChangeOfUsername)
{
    Start(ClanEventType::Gathering, Skill::Mining);
    // The server listed the participant as Ann. The player must still be matched to that entry, or
    // the reward would be lost.
    game.player.UpdateUsername("Annika");
    EXPECT_TRUE(event.IsActiveAndLocalPlayerIsParticipating());
    game.Receive(Reward());
    EXPECT_EQ(AmountOfOre(), 4);
}

TEST_F(MinigameManagerTest, ResumesTheTaskWithItsSettings)
{
    game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    // Set to a value that has to survive the interruption, since resuming by type and ID alone
    // would lose it.
    game.tasks.UseInventoryConsumables = true;
    Start(ClanEventType::Gathering, Skill::Fishing);
    EXPECT_FALSE(game.tasks.ActiveTask);
    game.Receive(PlayerLeftMinigameMessage{.Username = "Ann"}); // The server has removed the player.
    EXPECT_FALSE(event.CurrentMinigame);
    EXPECT_TRUE(game.tasks.IsActive(TaskType::Mining, 0));
    EXPECT_TRUE(game.tasks.UseInventoryConsumables);
    // The server has removed the player by itself, so neither leaving nor resuming the task may
    // send anything.
    EXPECT_TRUE(game.sent.IsEmpty());
}

TEST_F(MinigameManagerTest, KeepsTheRunningEventWhenAnotherOneIsOffered)
{
    const auto start = GameTime::Now() + std::chrono::minutes(5);
    game.Receive(OfferMinigameEventMessage{.Skill = Skill::Strength, .StartTime = start});
    // An offer already fills `CurrentMinigame`, so code that needs a running event has to ask for
    // more than its presence.
    EXPECT_TRUE(event.CurrentMinigame);
    EXPECT_FALSE(event.IsActiveAndLocalPlayerIsParticipating());
    EXPECT_EQ(event.CurrentMinigame->EndTime - start, std::chrono::minutes(60));
    game.Receive(PlayerJoinedMinigameMessage{.Player = {.Username = "Ann"}});
    EXPECT_TRUE(event.Participants().empty()) << "the event has not begun yet";
    EXPECT_TRUE(event.IsOffered());
    int changes = 0;
    const auto listening = MinigameManager::OnChanged.Subscribe([&] { ++changes; });
    // The event would begin after exactly these five minutes. No start has arrived, so the offer
    // lapses at that moment, with a single notification.
    Clock::Step(300);
    EXPECT_FALSE(event.IsOffered()) << "the offer has expired";
    EXPECT_EQ(changes, 1);

    Start(ClanEventType::Gathering, Skill::Mining);
    // An offer must not overwrite an event that is under way.
    game.Receive(OfferMinigameEventMessage{.Skill = Skill::Fishing, .StartTime = GameTime::Now()});
    EXPECT_EQ(event.CurrentMinigame->EventType, ClanEventType::Gathering);
}

TEST_F(MinigameManagerTest, RequestsTheStateAfterTheDeviceWasAsleep)
{
    // Outside an event there is no state to ask for, so waking up sends nothing.
    FrameDriver::OnResumedFromSleep(300);
    EXPECT_TRUE(game.sent.IsEmpty());
    Start(ClanEventType::Gathering, Skill::Mining);
    FrameDriver::OnResumedFromSleep(300);
    game.sent.Take<RequestMinigameStateMessage>();
}

TEST_F(MinigameManagerTest, KnowsTheStartTimeOfAnEventThatBeganWhileTheGameWasPaused)
{
    ServerClock::Synchronize(DateTime::SystemNow());
    // The second time is 25 seconds behind the first, which makes the start that follows count as
    // 25 seconds old. The client then asks for the state it has missed.
    ServerClock::Synchronize(DateTime::SystemNow() - 25s);
    Start(ClanEventType::CombatBigLootDaily, Skill::Strength);
    // The tolerance below allows for the real time that passes between the calls.
    const std::chrono::duration<double> passed = GameTime::Now() - event.CurrentMinigame->StartTime;
    EXPECT_NEAR(passed.count(), 25, 0.5);
    game.sent.Take<RequestMinigameStateMessage>();
    // The clock is shared between tests, so the delay is taken out again.
    ServerClock::Synchronize(DateTime::SystemNow());
}

TEST_F(MinigameManagerTest, MultipliesExperienceOnlyUpToTheLimit)
{
    Start(ClanEventType::CombatBigExpDaily, Skill::Strength);
    const int health = fight.EnemyHealth();
    // Returns the experience that Ann gains from one hit. Index 9 belongs to nobody, yet its
    // damage of 1 still wears down the enemy: 100 + 1 = 101.
    const auto hit = [&](int damage) {
        const float before = event.Find("Ann")->ExperienceReceived;
        game.Receive(CombatClanEventPlayersDealtDamageMessage{.PlayerDamagesByIndex = {{0, damage}, {9, 1}}});
        return event.Find("Ann")->ExperienceReceived - before;
    };
    const float multiplied = hit(100);
    EXPECT_EQ(fight.EnemyHealth(), health - 101) << "includes the damage of an unknown index";
    // Hits until the experience passes 200,000. Beyond that the multiplier of 2 no longer applies,
    // so the same hit gives half as much.
    while (event.Find("Ann")->ExperienceReceived <= 200'000)
        hit(10'000);
    EXPECT_FLOAT_EQ(hit(100) * 2, multiplied);
}

TEST_F(MinigameManagerTest, AddsLootImmediatelyAndAfterThePlayerHasLeft)
{
    Start(ClanEventType::CombatBigLootDaily, Skill::Strength);
    // Sent three times in all. Ann gets 5 ore each time, Bo 2, and the entry of Cid with item -1
    // stands for no loot, so he is not among the receivers.
    const CombatClanLootEventPlayersDealtDamageMessage drops{
        .PlayerDamagesByIndex = {{0, 3}},
        .ReceivedLoot = {{"Bo", {Ore, 2}}, {"Ann", {Ore, 5}}, {"Cid", {-1, 0}}}};
    game.Receive(drops);
    game.Receive(drops);
    EXPECT_EQ(AmountOfOre(), 10);
    EXPECT_EQ(event.Find("Bo")->LootRolls, 2);
    event.RemovePlayer("Bo");
    ASSERT_EQ(fight.LootReceivers().size(), 2);
    EXPECT_EQ(fight.LootReceivers()[0].Username, "Bo") << "the player has left but keeps the loot";
    ASSERT_EQ(fight.LootReceivers()[0].Loot.size(), 1);
    // Two drops of 2 ore are merged into one entry of 4.
    EXPECT_EQ(fight.LootReceivers()[0].Loot[0].Amount, 4);
    event.Leave();
    const float experience = game.player.Skills.GetExperience(Skill::Health);
    // Comes after leaving, but the player has earned it: the ore rises from 10 to 15 and the
    // Health experience grows as well.
    game.Receive(drops);
    EXPECT_EQ(AmountOfOre(), 15);
    EXPECT_GT(game.player.Skills.GetExperience(Skill::Health), experience);
}

TEST_F(MinigameManagerTest, RequestsTheStateOnceAfterAPause)
{
    Application::OnApplicationFocus(false);
    Application::OnApplicationFocus(true);
    EXPECT_TRUE(game.sent.IsEmpty());
    Start(ClanEventType::Gathering, Skill::Mining);
    // The platform reports one interruption in two ways, as lost focus and as a pause. Coming back
    // must lead to one request, not two.
    Application::OnApplicationFocus(false);
    Application::OnApplicationPause(true);
    Application::OnApplicationPause(false);
    Application::OnApplicationFocus(true);
    game.sent.Take<RequestMinigameStateMessage>();
    EXPECT_TRUE(game.sent.IsEmpty());

    // Replaces the progress by that of the server. The 3750 ms are turned into a time on the local
    // clock, which also sets the last attack of Bo.
    game.Receive(ResponseMinigameStateMessage{
        .PlayerStates = {{.Username = "Bo", .AttackPower = 7, .CurrentProgress = 70}, {.Username = "Cid"}},
        .MsSinceLocalPlayerPreviousAttack = 3750});
    EXPECT_NEAR(Clock::Now() - event.Find("Bo")->LastAttackTime, 3.75, 1e-6);
    // A single short frame is enough for the next attack, because the 3.75 seconds already count:
    // 70 + 7 = 77.
    Clock::Step(0.016);
    EXPECT_EQ(event.Find("Bo")->EventProgress, 77);
}
