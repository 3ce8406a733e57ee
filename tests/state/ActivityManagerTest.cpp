/*
 * Checks how ActivityManager decides what the player is doing and whether a new activity may
 * replace it. The tests drive a signed-in player with server messages and direct calls, then
 * compare the current activity, the open lobbies and the question in the confirmation popup.
 * Running tasks rank above lobbies, a task start closes only the lobby it was requested in, and a
 * boss fight needs confirmation before another activity ends it.
 */
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/ConfirmationPopup.h"

TEST(ActivityManagerTest, PrefersRunningActivitiesToLobbies)
{
    SignedInPlayer game;
    int changes = 0;
    const auto listening = ActivityManager::OnChanged.Subscribe([&] { ++changes; });
    // Resets the counter after reading it, so each step has to raise the event itself. More than
    // one event per step is allowed.
    const auto expectActivity = [&](std::optional<Activity> activity) {
        EXPECT_EQ(ActivityManager::Current(), activity);
        EXPECT_GT(std::exchange(changes, 0), 0);
    };
    game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining), .TaskId = 0});
    expectActivity(Activity::Task);
    // The task stays current, yet an event is still expected because the set of activities has
    // grown.
    game.Receive(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    expectActivity(Activity::Task);
    EXPECT_TRUE(ActivityManager::IsIn(Activity::RaidLobby));
    // Ending the task uncovers the lobby, which has been open behind it since the previous
    // message.
    game.tasks.Reset();
    expectActivity(Activity::RaidLobby);
    game.Receive(LeaveRaidLobbyMessage{.Username = "Ann"});
    expectActivity(std::nullopt);
}

TEST(ActivityManagerTest, AsksGuestsToRegisterWhenTheyApplyToAGroup)
{
    for (const auto lobby : {Activity::GroupLobby, Activity::RaidLobby}) {
        SignedInPlayer game;
        game.guestMode.UpdateGuestStatus(true, false);
        // The callback stands for the application itself. It must not run for a guest, so it fails
        // the test if it is called.
        EXPECT_FALSE(ActivityManager::Apply(lobby, [] { ADD_FAILURE(); }));
        EXPECT_EQ(game.popups.GetPopup<ConfirmationPopup>()->question.Text(),
                  "feature_requires_registration");
    }
}

/// When a task starts, the lobby in which the player requested it closes. A later lobby stays open.
TEST(ActivityManagerTest, EndsOnlyTheLobbyInWhichATaskWasRequested)
{
    struct Case {
        const char *Name;
        /// One letter for each step: `a` requests a task, `l` looks at a monster, `g` creates a group, `j`
        /// joins one, `t` starts the task.
        const char *Steps;
        // Empty means that neither lobby may be open at the end, since an empty optional equals no
        // activity in the comparisons below.
        std::optional<Activity> ExpectedLobby;
    };
    // The order of `a` relative to `l` and `g` decides the result. In "algt" the request precedes
    // the group, so the group survives. "algtat" goes on with a request made inside that group, so
    // the second start closes it.
    const Case cases[] = {
        {"looked at a monster after the request", "alt", Activity::MonsterLobby},
        {"created a group after the request", "algt", Activity::GroupLobby},
        {"created a group in the same lobby", "lagt", Activity::GroupLobby},
        {"requested the task in a lobby", "lat", std::nullopt},
        {"requested the task in a group", "lgat", std::nullopt},
        {"joined a group after the request", "ajt", Activity::GroupLobby},
        {"the task was already running", "lgt", Activity::GroupLobby},
        {"requested another task later", "algtat", std::nullopt},
    };
    for (const auto &[name, stepKeys, expectedLobby] : cases) {
        SCOPED_TRACE(name);
        SignedInPlayer game;
        // Built anew for each case because the functions refer to this round's `game`.
        const std::map<char, std::function<void()>> steps{
            {'a',
             [&] {
                 game.Receive(ReceivePetsInfoMessage()); // Response to the sync request after `CreateTeam`.
                 game.tasks.RequestTask(TaskType::Mining, 0, false);
             }},
            {'l', [&] { game.fight.Setup(TaskDatabase::GetTask(TaskType::Combat, 0)); }},
            {'g', [&] { game.team.CreateTeam(); }},
            {'j',
             [&] {
                 game.Receive(
                     InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}}});
             }},
            {'t', [&] { game.Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)}); }}};
        for (const char step : std::string_view(stepKeys)) {
            // `at` throws on a letter without a step, so a typing error in the table cannot go
            // unnoticed.
            steps.at(step)();
            Clock::Step(1);
        }
        EXPECT_TRUE(ActivityManager::IsIn(Activity::Task));
        // Both lobbies are checked in each case. Creating a group from the monster lobby must
        // therefore also leave the monster lobby, as "algt" expects.
        EXPECT_EQ(ActivityManager::IsIn(Activity::MonsterLobby), expectedLobby == Activity::MonsterLobby);
        EXPECT_EQ(ActivityManager::IsIn(Activity::GroupLobby), expectedLobby == Activity::GroupLobby);
    }
}

TEST(ActivityManagerTest, AsksBeforeAnActivityCostsTheBossKey)
{
    using enum Activity;
    constexpr int griffin = 5, ore = 1;
    SignedInPlayer game;
    // Returns the question, or an empty text if the request was sent immediately.
    const auto ask = [&](auto request, Activity activity) {
        // The request returns true if it went ahead without asking. The empty callback keeps the
        // check from starting anything, so the same fight can be used for many activities.
        return request(activity, [] {}) ? "" : game.popups.GetPopup<ConfirmationPopup>()->question.Text();
    };
    const auto keyQuestion = Markup::Localized("leave_boss_fight_confirmation");
    // The player fights alone here, so the key at stake is the player's own.
    game.Receive(StartCombatMessage{.TaskId = griffin});
    for (const auto activity : {Task, ClanEvent, EventParty, ClanBossFight})
        EXPECT_EQ(ask(ActivityManager::Begin, activity), keyQuestion) << int(activity);
    for (const auto activity : {GroupLobby, EventParty, RaidLobby})
        EXPECT_EQ(ask(ActivityManager::Join, activity), keyQuestion) << int(activity);
    EXPECT_EQ(ask(ActivityManager::Begin, BossParty), "") << "the fight continues";
    // Drops what was sent so far, so that the later check covers only the two clan starts.
    game.sent.Clear();
    ClanBossParty::Start();
    ClanEventParty::Instance().Start(false);
    // The first dialog asks whether to start the event, and the second one about the key.
    game.popups.GetPopup<ConfirmationPopup>()->accept.click();
    EXPECT_EQ(game.popups.GetPopup<ConfirmationPopup>()->question.Text(), keyQuestion);
    // Accepting the first dialog must only lead to the second. Nothing may reach the server until
    // the question about the key is answered too.
    EXPECT_TRUE(game.sent.IsEmpty());

    // Loot adds a second paragraph to the question, because leaving would now cost the items as
    // well.
    game.Receive(PlayerHitsEnemyMessage{.Damage = 1, .Loot = {{ore, 1}}});
    EXPECT_EQ(ask(ActivityManager::Begin, Task),
              keyQuestion + "<br><br>" + Markup::Localized("looted_items_would_be_lost"));
    // Ends the solo fight so that its key and loot cannot influence the group fight below.
    game.fight.EndCombat(false);

    // Bo is already in the group when the player joins, which makes Bo the leader whose key is
    // used.
    game.Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{.Username = "Bo"}},
                                                             .TaskId = griffin});
    game.Receive(StartCombatMessage{.TaskId = griffin,
                                    .TeamMemberStats = {{{.Username = "Bo"}, {.Username = "Ann"}}}});
    const auto fightQuestion = Markup::Localized("doing_this_will_cancel_combat_short");
    EXPECT_EQ(ask(ActivityManager::Begin, Task), fightQuestion) << "it is the leader's key";
    // The leadership passes on during the fight, but the question must depend on who paid for it,
    // not on who leads now.
    game.Receive(PlayerLeftGroupCombatMessage{.Username = "Bo"});
    EXPECT_EQ(ask(ActivityManager::Begin, Task), fightQuestion) << "Ann leads now, but has not used a key";
}
