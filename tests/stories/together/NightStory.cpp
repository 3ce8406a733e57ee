#include "engine/FrameDriver.h"
#include "engine/PersistentData.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/skilling/LoginPopup.h"
#include "server/clanevents/ClanEvents.h"
#include "state/clanevents/MinigameManager.h"
#include "tests/stories/quests/PlayerQuestStory.h"
#include "tests/stories/together/ActivityStory.h"

using namespace SampleItems;
using namespace std::chrono_literals;
using enum QuestType;

namespace
{
/// Simulates that the computer was suspended, for client and server.
void Suspend(double seconds)
{
    Clock::Advance(seconds);
    FrameDriver::OnResumedFromSleep(seconds);
}

/// The player is away for a night while the activity continues.
class NightStory : public PlayerQuestStory
{
protected:
    static constexpr double EightHours = 8 * 3600;

    enum { Turkey = 0, ThornBoar = 2 };

    /// Gives the player high levels and makes monsters weak.
    void SetUp() override
    {
        PlayerQuestStory::SetUp();
        ChangeGameData([](Json &document) {
            for (auto &zone : document.at("Tasks").at("Combat").as_array())
                for (auto &entry : zone.at("Items").as_array()) {
                    auto &monster = entry.as_object();
                    monster["EnemyAttackInterval"] = 60'000; // a monster dies before its first attack
                    monster["EnemyHealth"] = 1;
                    monster["Loot"] = JsonArray{JsonObject{
                        {"ItemId", int(Ore)}, {"ItemAmountMin", 1}, {"ItemAmountMax", 1}, {"Weight", 100.0}}};
                }
        });
        for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Health})
            Ann().SetLevel(skill, 99);
    }
    void Fight(int taskId)
    {
        auto &fight = FightManager::Instance();
        fight.Setup(TaskDatabase::GetTask(TaskType::Combat, taskId));
        ASSERT_TRUE(fight.SendCombatRequestToServer());
        Synchronize();
    }

    void SignInAgain()
    {
        QuitGame();
        ASSERT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
        StartGame();
        EnterGame(Ann());
    }
    /// Signs in again after the client has lost its connection.
    void SignInAfterDisconnect()
    {
        ASSERT_TRUE(WaitUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
        EXPECT_EQ(NextMessage(), Text("connection_lost"));
        CloseMessage();
        GameTime::Set(Ann().LastSeen + 8h);
        EnterGame(Ann());
    }
    /// Returns different ways to let eight hours pass, such as with the game closed or the computer
    /// suspended. Each has a name.
    std::vector<std::pair<const char *, std::function<void()>>> EightHoursAway()
    {
        return {{"closed",
                 [&] {
                     QuitGame();
                     ASSERT_TRUE(StepUntil([&] { return server->GameServer.SignedInExceptBots().empty(); }));
                     Clock::Step(EightHours);
                     StartGame();
                     EnterGame(Ann());
                 }},
                {"closed with its server", [&] { StayOffline("Ann", 8h); }},
                {"suspended",
                 [&] {
                     Suspend(EightHours);
                     SignInAfterDisconnect();
                 }},
                {"disconnected",
                 [&] {
                     server->Console.Run("end Ann dropped");
                     SignInAfterDisconnect();
                 }},
                {"crashed with its server", [&] {
                     constexpr auto file = "Practice server/world.json";
                     ASSERT_TRUE(server->World.Save());
                     const auto saved = PersistentData::Read(file).value();
                     Clock::Step(40); // not saved before the server stops
                     QuitGame();
                     server.reset();
                     PersistentData::Write(file, saved);
                     StartServer();
                     StartGame();
                     Clock::Step(EightHours - 40);
                     EnterGame(Ann());
                 }}};
    }
    void Claim(QuestType type)
    {
        Click(Row(type).claim);
        Synchronize();
        AdvanceTime(0.3);
        ASSERT_TRUE(Popup<QuestRewardClaimedPopup>().IsOpen());
        Popup<QuestRewardClaimedPopup>().Close();
        AdvanceTime(0.3);
    }
};

/// The laptop's lid is closed and opened again during an activity.
class SuspendStory : public ActivityStory
{
protected:
    void SetUp() override
    {
        ActivityStory::SetUp();
        // Lets the monster attack as often as the player.
        ChangeMonster(BogWisp, [](auto &wisp) { wisp["EnemyAttackInterval"] = 3000; });
    }
};
} // namespace

TEST_F(NightStory, OfflineProgressIsAppliedOnce)
{
    for (const auto &[description, passNight] : EightHoursAway()) {
        SCOPED_TRACE(description);
        Ann().RemoveItem(Ore, Ann().GetItemAmount(Ore));
        Play(Ann());
        Tasks().RequestTask(TaskType::Mining, 0, false);
        Synchronize();
        Clock::Step(9);
        Synchronize();
        ASSERT_EQ(Client().GetItemAmount(Ore), 2);
        passNight();
        EXPECT_NEAR(double(Client().GetItemAmount(Ore)), 2 + 7200, 5);
        EXPECT_TRUE(Popup<LoginPopup>().IsOpen());
        EXPECT_TRUE(Tasks().IsActive(TaskType::Mining, 0));
        ExpectSynchronized();
        SignInAgain();
        EXPECT_NEAR(double(Client().GetItemAmount(Ore)), 2 + 7200, 5)
            << "offline progress must be applied only once";
        QuitGame();
        StartGame();
    }
}

TEST_F(NightStory, AFightContinues)
{
    // Seconds per fight: 3 for the attack, 5 until the next turkey appears.
    constexpr double maxFights = EightHours / (3 + 5);
    for (const auto &[description, passNight] : EightHoursAway()) {
        SCOPED_TRACE(description);
        Ann().RemoveItem(Ore, Ann().GetItemAmount(Ore));
        Play(Ann());
        Fight(Turkey);
        Clock::Step(20);
        Synchronize();
        passNight();
        const auto receivedOre = double(Client().GetItemAmount(Ore));
        EXPECT_GT(receivedOre, maxFights * 0.8) << "some attacks miss";
        EXPECT_LE(receivedOre, maxFights + 5);
        EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().IsOpen());
        EXPECT_TRUE(ActivityManager::IsIn(Activity::Fight));
        ExpectSynchronized();
        SignInAgain();
        EXPECT_NEAR(double(Client().GetItemAmount(Ore)), receivedOre, 5)
            << "offline progress must be applied only once";
        FightManager::Instance().EndCombat(true);
        Synchronize();
        QuitGame();
        StartGame();
    }
}

TEST_F(NightStory, AQuestCompletedByAFightIsKeptOverMidnight)
{
    GameTime::Set(DateTime(2030, 2, 10, 20)); // a Sunday
    SetQuests({{Daily, QuestCombatKillBear, 30}});
    Play(Ann());
    Fight(ThornBoar);
    StayOffline("Ann", 11h);
    EXPECT_TRUE(Button().badge.IsVisible());
    TakeScreenshot("quests-after-a-nights-fight");
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.3);
    OpenQuests();
    Claim(QuestCombatKillBear);
    ExpectSynchronized();
}

TEST_F(NightStory, TheWelcomePopupListsAQuestCompletedBeforeTheFight)
{
    SetQuests({{Daily, QuestEasyTinOre, 8}});
    Play(Ann());
    Fight(Turkey);
    OpenQuests();
    BeginTask(QuestEasyTinOre, QuestPlayerAction::ReturnToTaskAfterCompletion);
    StayOffline("Ann", 1h);
    auto &welcome = Popup<LoginPopupCombatOfflineProgression>();
    ASSERT_TRUE(welcome.IsOpen());
    EXPECT_TRUE(welcome.kills.IsVisible());
    ASSERT_EQ(welcome.skillingProgress.received.Size(), 1u);
    EXPECT_EQ(welcome.skillingProgress.received[0].ItemAmount(), 8);
    TakeScreenshot("night-of-a-quest-and-a-fight");
    ExpectSynchronized();
}

TEST_F(NightStory, QuestRewardsAreKeptOverMidnight)
{
    GameTime::Set(DateTime(2030, 2, 10, 23)); // a Sunday
    SetQuests({{Daily, QuestEasyCopperOre, 8}, {Daily, QuestEasyTinOre, 10}, {Weekly, QuestEasySpruce, 20}});
    Play(Ann());
    OpenQuests();
    BeginTask(QuestEasyCopperOre, QuestPlayerAction::AutoComplete);
    StayOffline("Ann", 8h);
    EXPECT_TRUE(Button().badge.IsVisible());
    TakeScreenshot("quests-after-the-night");
    game->popups.CloseAllActivePopups();
    AdvanceTime(0.3);

    OpenQuests();
    EXPECT_EQ(Tab().quests.Size(), 8u) << "six new quests were added";
    TakeScreenshot("quests-of-two-days");
    Claim(QuestEasyCopperOre);
    Claim(QuestEasyTinOre);
    Quests().Close();
    OpenQuests();
    EXPECT_TRUE(Quests().weekly.IsActive()) << "the tab with an unclaimed reward opens";
    EXPECT_EQ(Tab().quests.Size(), 5u);
    Claim(QuestEasySpruce);
    EXPECT_TRUE(Button().badge.IsVisible()) << "other quests are open";
    ExpectSynchronized();

    Quests().Close();
    StayOffline("Ann", 24h);
    game->popups.CloseAllActivePopups();
    OpenQuests();
    EXPECT_EQ(Tab().quests.Size(), 6u) << "claimed quests are removed";
}

TEST_F(NightStory, QuestRewardsAreKeptOverMidnightDuringPlay)
{
    SetQuests({{Daily, QuestEasyTinOre, 5}});
    Play(Ann());
    GameTime::Set(DateTime(2030, 2, 6, 23, 55));
    server->Quests.Complete(Ann(), QuestEasyTinOre);
    Synchronize();
    OpenQuests();
    Quests().Close();
    Clock::Step(600);
    EXPECT_TRUE(Button().badge.IsVisible());
    OpenQuests();
    Claim(QuestEasyTinOre);
}

TEST_F(SuspendStory, ActivitiesContinueAfterSuspend)
{
    Window();
    Play(Ann());
    int blows = 0;
    const auto counting = FightManager::OnPlayerAttack.Subscribe([&](auto &) { ++blows; });
    for (const auto activity : {Activity::Task, Activity::Fight, Activity::GroupFight, Activity::Raid,
                                Activity::ClanBossFight, Activity::ClanEvent}) {
        Begin(activity);
        const auto doing = CurrentActivities();
        SCOPED_TRACE(doing);
        ASSERT_TRUE(ActivityManager::IsIn(activity));
        const auto ore = Held(Ore);
        blows = 0;
        Suspend(120);
        Synchronize();
        AdvanceTime(0.5);
        EXPECT_EQ(CurrentActivities(), doing);
        if (activity == Activity::Task)
            EXPECT_NEAR(double(Held(Ore) - ore), 30, 1);
        if (activity == Activity::Fight)
            EXPECT_GE(blows, 14) << "an attack takes 3 seconds, and the next monster appears after 5";
        if (activity == Activity::ClanEvent)
            EXPECT_EQ(MinigameManager::Instance().Find("Ann")->EventProgress,
                      server->ClanEvents.FindByPlayer(Ann())->Describe().at(0).CurrentProgress);
        TakeScreenshot("lid-" + QString::number(int(activity)));
        ExpectSynchronized();
        LeaveAllExceptTask();
    }
}
