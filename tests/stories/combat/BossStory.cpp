#include "messages/ItemMessages.h"
#include "screens/combat/BossDefeatedPopup.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/combat/PvMStatsPopup.h"
#include "screens/player/ProfilePanel.h"
#include "screens/skilling/ContentPageTasks.h"
#include "server/NetworkSimulation.h"
#include "session/Requests.h"
#include "tests/stories/combat/FightStory.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
constexpr int Devil = 12, DenKey = 267;

class BossStory : public FightStory
{
protected:
    void SetUp() override
    {
        FightStory::SetUp();
        ChangeMonster(Griffin, [](auto &griffin) {
            griffin["EnemyHealth"] = 10;
            griffin["Loot"] = Loot({Chest});
        });
    }
    void UseKey()
    {
        EnterLobby(Griffin);
        Click(Popup<ConfirmationPopup>().accept);
        ASSERT_TRUE(WaitUntil([] { return State() == CombatState::InLobbySolo; }));
    }
    /// Starts a series of boss fights, one for each of five keys.
    void StartSeries()
    {
        Ann().Upgrades = {{UpgradeType::upgrade_boss_slayer, 0}};
        Ann().AddItem(DenKey, 5);
        Play(Ann());
        UseKey();
        Begin();
    }
    /// Simulates a lost connection, which the client notices only after `happened` has returned true. Then
    /// signs in again.
    void ReconnectAfter(const std::function<bool()> &happened)
    {
        server->Console.Run("silence on");
        ASSERT_TRUE(FightsUntil(happened));
        server->Console.Run("end Ann dropped");
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "MainMenu" && !Scenes::IsChanging(); }));
        EXPECT_EQ(NextMessage(), Text("connection_lost"));
        CloseMessage();
        server->Console.Run("silence off");
        EnterGame(Ann());
        Synchronize();
        const auto &popup = Popup<LoginPopupCombatOfflineProgression>();
        EXPECT_TRUE(popup.IsOpen());
    }
};
} // namespace

TEST_F(BossStory, AKeyUnlocksTheBossForOneFight)
{
    Play(Ann());
    EnterLobby(Griffin);
    Click(Popup<ConfirmationPopup>().accept);
    EXPECT_EQ(NextMessage(), "To open this door you need: Den key.");
    CloseMessage();

    server->Console.Run("give Ann " + std::to_string(DenKey) + " 2");
    ASSERT_TRUE(WaitUntil([] { return Held(DenKey) == 2; }));
    UseKey();
    EXPECT_EQ(Held(DenKey), 1);
    Click(Page().lobby.leaveLobby);
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_TRUE(Sees("The door is open"));
    TakeScreenshot("fight-door-open");
    EnterLobby(Devil);
    TakeScreenshot("fight-second-door");
    Click(Popup<ConfirmationPopup>().decline);
    EnterLobby(Griffin); // the key has unlocked the boss, and no other is needed
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    Begin();
    const auto &tile = dynamic_cast<const UITaskCombat &>(*Page().FindTile(Griffin));
    EXPECT_EQ(tile.requirement.Text(), "Needs: Den key") << "the requirement is shown before the first kill";
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    EXPECT_TRUE(Popup<BossDefeatedPopup>().IsOpen());
    EXPECT_EQ(Held(Chest), 1);
    ExpectSynchronized();
    game->popups.CloseAllActivePopups();

    EnterLobby(Griffin);
    EXPECT_TRUE(Popup<ConfirmationPopup>().IsOpen()) << "the next fight requires another key";
}

TEST_F(BossStory, LootIsKeptWhenTheConnectionIsLost)
{
    StartSeries();
    ASSERT_TRUE(FightsUntil([] { return !Fight().Loot.LootedItems().IsEmpty(); }));
    AdvanceTime(1); // until the client has confirmed the loot to the server
    StayOffline("Ann", 8h);
    EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().IsOpen());
    EXPECT_TRUE(Sees("Griffin: The door is open"));
    TakeScreenshot("fight-boss-left-behind");
    EXPECT_EQ(State(), CombatState::NotInCombat);
    EXPECT_EQ(Held(Chest), 1);
    ExpectSynchronized();
    game->popups.CloseAllActivePopups();
    EnterLobby(Griffin);
    EXPECT_EQ(State(), CombatState::InLobbySolo)
        << "the key is still valid, because the last fight was not won";
}

TEST_F(BossStory, LootIsKeptWhenTheBossDiesWhileDisconnected)
{
    Ann().AddItem(DenKey, 3);
    Play(Ann());
    UseKey();
    Begin();
    ReconnectAfter([&] { return !Ann().Fight; });
    TakeScreenshot("fight-boss-fallen-unseen");
    EXPECT_EQ(Held(Chest), 1);
    EXPECT_EQ(Held(DenKey), 2);
    ExpectSynchronized();
}

TEST_F(BossStory, TheWelcomePopupListsAFightThatEndedWhileDisconnected)
{
    StartSeries();
    ReconnectAfter([&] { return !Ann().Loot.IsEmpty(); });
    EXPECT_EQ(Held(Chest), 1);
    ExpectSynchronized();
}

TEST_F(BossStory, ATaskAsksForTheKeyAndTheLoot)
{
    StartSeries();
    Click(Page().fight.leaveView);
    Open(Content::Mining);
    auto &tile = *ActivePage<ContentPageTasks>().FindTile(0);
    auto &dialog = Popup<ConfirmationPopup>();
    Click(tile.button);
    EXPECT_EQ(dialog.question.Text(), Text("leave_boss_fight_confirmation"));
    ASSERT_TRUE(FightsUntil([] { return Held(DenKey) == 3 && Fight().RespawnTimer() == 0; }));
    Popup<BossDefeatedPopup>().Close();
    AdvanceTime(0.3);
    Click(dialog.accept); // The boss has died meanwhile, so the dialog now has to name its loot.
    EXPECT_EQ(dialog.question.Text(),
              Text("leave_boss_fight_confirmation") + "<br><br>" + Text("looted_items_would_be_lost"));
    TakeScreenshot("fight-task-costs-key");
    Click(dialog.decline);
    EXPECT_TRUE(Fight().IsRunning());
    Click(tile.button);
    Click(dialog.accept);
    ASSERT_TRUE(WaitUntil([] { return !Fight().IsRunning(); }));
    EXPECT_EQ(Held(DenKey), 3);
    EXPECT_EQ(Held(Chest), 0);
    ExpectSynchronized();
}

TEST_F(BossStory, LeavingBetweenTwoFightsReturnsTheKey)
{
    StartSeries();
    ASSERT_TRUE(FightsUntil([] { return Held(DenKey) == 3; }));
    game->popups.CloseAllActivePopups();
    Click(Page().fight.leaveView);
    Click(Banner().exitCombat);
    EXPECT_EQ(Popup<ConfirmationPopup>().question.Text(), Text("are_you_sure"));
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(WaitUntil([] { return Held(DenKey) == 4; }));
    TakeScreenshot("fight-key-returned");
    EXPECT_EQ(Held(Chest), 1);
    ExpectSynchronized();
    EnterLobby(Griffin);
    EXPECT_TRUE(Popup<ConfirmationPopup>().IsOpen()) << "the next fight requires this key";
}

TEST_F(BossStory, ASeriesOfFightsContinuesUntilItIsEnded)
{
    StartSeries();
    ASSERT_TRUE(FightsUntil([] { return Held(DenKey) == 3; }));
    game->popups.CloseAllActivePopups();
    Click(Page().fight.endBossRun);
    Click(Popup<ConfirmationPopup>().accept);
    ASSERT_TRUE(FightsUntil([] { return !Fight().IsRunning(); }));
    EXPECT_EQ(Held(DenKey), 3);
    EXPECT_EQ(Held(Chest), 2);

    Open(Content::HomePage);
    game->popups.CloseAllActivePopups();
    Click(ActivePage<ProfilePanel>().bossStatistics);
    ASSERT_TRUE(WaitUntil([&] { return Popup<PvMStatsPopup>().IsOpen(); }));
    AdvanceTime(0.5); // until the popup's opening animation has ended
    EXPECT_TRUE(Sees("Griffin: 2"));

    game->popups.CloseAllActivePopups();
    NetworkSimulation::Delay = 1;
    ActivePage<ProfilePanel>().bossStatistics.click();
    Open(Content::Combat); // before the response arrives
    Open(Content::HomePage);
    Requests::RequestSync(); // the client also sends this message by itself
    Synchronize();
    EXPECT_FALSE(Popup<PvMStatsPopup>().IsOpen());
}
