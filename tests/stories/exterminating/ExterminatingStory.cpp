/*
 * Plays exterminating as Ann against a practice server: taking assignments, killing their
 * monsters, earning and spending points, and being away. Tests mostly prepare her record on the
 * server before Enter or Play signs her in, because signing in brings that state to the client.
 * After that they click through the screens and read the client's copy through ClientState. The
 * synchronization check at the top compares this copy with the server's record, so a change made
 * to only one of them shows up there.
 */
#include "screens/combat/CombatTaskStatsPopup.h"
#include "screens/combat/LoginPopupCombatOfflineProgression.h"
#include "screens/exterminating/ExterminatingContentPage.h"
#include "screens/exterminating/ExterminatingPopup.h"
#include "screens/inventory/LootInfoPopup.h"
#include "server/NetworkSimulation.h"
#include "tests/stories/combat/FightStory.h"
#include "ui/popups/HardPopup.h"

using namespace SampleItems;
using namespace std::chrono_literals;

namespace
{
const SyncCheck exterminating("exterminating", [](const Player &serverPlayer, PracticeServer &) {
    const auto &clientState = PlayerData::Instance().Exterminating;
    EXPECT_EQ(clientState.ExterminatingPoints(), serverPlayer.Exterminating.Points);
    const auto *assignment = clientState.CurrentAssignment();
    // Stops when only one side has an assignment, because the comparisons below dereference the
    // server's optional whenever the client has one.
    ASSERT_EQ(assignment != nullptr, serverPlayer.Exterminating.Assignment.has_value());
    if (assignment) {
        EXPECT_EQ(assignment->MonsterName, serverPlayer.Exterminating.Assignment->MonsterName);
        EXPECT_EQ(assignment->KillsRequired, serverPlayer.Exterminating.Assignment->KillsRequired);
        EXPECT_EQ(assignment->KillsAcquired, serverPlayer.Exterminating.Assignment->KillsAcquired);
    }
    // Goes through the shop's list instead of the player's unlocks, so that a purchase known to
    // only one side is found, whichever side that is. Unlocks that the shop does not list are not
    // compared.
    for (const auto &unlock : ExterminatingDatabase::ExterminatingInfo().ShopUnlocks)
        EXPECT_EQ(clientState.ItemIsPurchased(unlock.UnlockType),
                  std::ranges::count(serverPlayer.Exterminating.Unlocks, unlock.UnlockType) > 0);
});

class ExterminatingStory : public FightStory
{
protected:
    static PlayerExterminating &ClientState() { return Client().Exterminating; }
    static ExterminatingContentPage &Experts() { return ActivePage<ExterminatingContentPage>(); }
    void SetUp() override
    {
        FightStory::SetUp();
        Ann().Equipment.ItemIds = {Greatsword};
    }
    /// Signs in and opens the Exterminating page, where experts assign monsters to kill.
    void Enter()
    {
        Play(Ann());
        Click(TabOf(Content::Exterminating));
    }
    // Writes the assignment straight into the server's record, without a request from the client.
    // Call it before signing in, so that the client receives it with the rest of the player.
    void Assign(const std::string &monster, int kills)
    {
        Ann().Exterminating.Assignment = ActiveExterminatingAssignment{
            .AssigningExpertId = 1, .MonsterName = monster, .KillsRequired = kills};
    }
};
} // namespace

TEST_F(ExterminatingStory, KillsCompleteAnAssignment)
{
    Ann().SetLevel(Skill::Health, 20); // too low for the second expert, Sevra
    Enter();
    TakeScreenshot("exterminating-none");
    EXPECT_FALSE(Experts().assignment.IsInteractable());
    EXPECT_FALSE(Experts().experts[0].lock.IsVisible());
    EXPECT_TRUE(Experts().experts[1].lock.IsVisible());
    // The locked expert's button still reacts, but with a message instead of an assignment.
    Click(Experts().experts[1].getAssignment);
    EXPECT_NE(Message(), "");
    CloseMessage();

    // No time is advanced between this click and the check, so the loading popup has to be there
    // at once and not only when the answer arrives.
    Experts().experts[0].getAssignment.click();
    EXPECT_TRUE(game->popups.PopupIsActive(HardPopup::LoadingPopup))
        << "a second request must not be possible";
    EXPECT_NE(NextMessage(), "");
    CloseMessage();
    EXPECT_TRUE(ClientState().TaskIsCurrentAssignment("shore_crab"));
    TakeScreenshot("exterminating-assignment");
    ExpectSynchronized();

    // This changes the server's record alone. It comes after ExpectSynchronized, which would
    // otherwise find two different values of KillsRequired.
    Ann().Exterminating.Assignment->KillsRequired = 2; // fewer kills, to keep the test short
    Click(Experts().assignment);
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    EXPECT_EQ(Fight().Task()->Name, "shore_crab");
    Begin();
    // With two kills required, the first leaves the assignment in place, so the pointer can be
    // dereferenced here. The second kill removes the assignment, which is what the next wait looks
    // for.
    ASSERT_TRUE(FightsUntil([] { return ClientState().CurrentAssignment()->KillsAcquired == 1; }));
    EXPECT_GT(Client().Skills.GetExperience(Skill::Exterminating), 0);
    ASSERT_TRUE(FightsUntil([] { return !ClientState().CurrentAssignment(); }));
    EXPECT_EQ(ClientState().ExterminatingPoints(), 5);
    EXPECT_NE(Message(), "");
    CloseMessage();
    // Completing the assignment ends neither the fight nor the stay in combat; the player goes on
    // without an assignment.
    EXPECT_TRUE(Fight().IsRunning());
    ExpectSynchronized();

    Fight().LeaveWithLoot();
    // This lobby is not entered through an assignment, so leaving it has to lead to the combat
    // page and not back to the experts.
    EnterLobby(Turkey);
    Click(Page().lobby.leaveLobby);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Combat)
        << "the lobby was opened from the list of monsters";
}

TEST_F(ExterminatingStory, ShowsThePointsBeforeTheNextAssignment)
{
    ChangeGameData([](Json &document) {
        // Leaves the first expert a single choice with equal minimum and maximum, so the next
        // assignment is certain to be two griffins.
        auto &odrin = document.at("ExterminatingInfo").at("ExterminatingExperts").at(0).as_object();
        odrin["Assignments"] = JsonArray{
            JsonObject{{"MonsterName", "griffin"}, {"MinAmount", 2}, {"MaxAmount", 2}, {"Weight", 1}}};
    });
    // Owning the unlock and having it switched on are separate states, so both are set.
    Ann().Exterminating.Unlocks = {ExterminatingShopUnlockType::AutoComplete};
    Ann().Settings.Set(PlayerToggleableSetting::ExterminatingAutoComplete, true);
    Assign("thorn_boar", 1);
    Enter();
    Click(Experts().assignment);
    Begin();
    // The fight goes on while another page is open, and the assignment changes there.
    Open(Content::Exterminating);
    ASSERT_TRUE(FightsUntil([] { return ClientState().TaskIsCurrentAssignment("griffin"); }));
    // Two messages wait in a row: the first reports the finished boars, and closing it reveals the
    // one that names the griffin. The order matters, since the points belong to the old
    // assignment.
    EXPECT_NE(Message().find(Text("thorn_boar")), std::string::npos) << Message();
    EXPECT_EQ(Fight().Task()->Name, "thorn_boar") << "the griffin is locked";
    CloseMessage();
    EXPECT_NE(Message().find(Text("griffin")), std::string::npos) << Message();
    CloseMessage();
    ExpectSynchronized();
}

TEST_F(ExterminatingStory, ShowsAnEmptyPageWithoutExperts)
{
    ChangeGameData([](Json &document) {
        // Both lists stay in the document but are empty, so the page and the shop have to cope
        // with zero rows.
        document.at("ExterminatingInfo") =
            JsonObject{{"ExterminatingExperts", JsonArray()}, {"ShopUnlocks", JsonArray()}};
    });
    Enter();
    EXPECT_EQ(Experts().experts.Size(), 0u);
    Click(Experts().shop);
    EXPECT_TRUE(Popup<ExterminatingPopup>().IsOpen());
    EXPECT_EQ(Popup<ExterminatingPopup>().unlocks.Size(), 0u);
}

TEST_F(ExterminatingStory, SomeMonstersRequireAnAssignment)
{
    Enter();
    auto &lurker = Experts().experts[0].monsters[2];
    Click(lurker.button);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Exterminating);
    EXPECT_NE(Message(), "");
    CloseMessage();
    // The loot can be viewed without the assignment; only fighting is refused.
    Click(lurker.loot);
    EXPECT_TRUE(Popup<LootInfoPopup>().IsOpen());
    Input().Type(Qt::Key_Escape);

    // Tries to enter the lobby by the task's id, without the expert's row, and has to be refused
    // as well.
    EnterLobby(ExterminatingDatabase::FindMonster("cave_lurker")->TaskId);
    EXPECT_NE(Message(), "");
    EXPECT_EQ(State(), CombatState::NotInCombat);
    CloseMessage();

    EXPECT_NE(server->Console.Run("assign Ann cave_lurker 3"), "");
    Click(TabOf(Content::Exterminating));
    ASSERT_TRUE(WaitUntil([] { return ClientState().CurrentAssignment(); }));
    // A message may or may not accompany the new assignment. Both are accepted, but an open one
    // has to be closed before the test goes on.
    if (Message() != "")
        CloseMessage();
    Click(lurker.button);
    EXPECT_EQ(State(), CombatState::InLobbySolo);
    // The lobby was entered from the expert's row, so leaving it leads back to this page, unlike
    // the lobby in KillsCompleteAnAssignment.
    Click(Page().lobby.leaveLobby);
    EXPECT_EQ(NavigationManager::Instance().ActiveContent(), Content::Exterminating);
    ExpectSynchronized();
}

TEST_F(ExterminatingStory, PaysOnceOnASlowConnection)
{
    Ann().Exterminating.Points = 165;
    Assign("thorn_boar", 5);
    Enter();
    Click(Experts().shop);
    // Covers both the purchase and its confirmation, which together may send one request. The
    // unlock costs 15, so 165 points become 150; paying twice would leave 135.
    ExpectOneRequest([&] {
        Click(Popup<ExterminatingPopup>().unlocks[0].purchase);
        Click(Popup<ConfirmationPopup>().accept);
    });
    ExpectSynchronized();
    EXPECT_EQ(ClientState().ExterminatingPoints(), 150);
}

TEST_F(ExterminatingStory, PointsPayForCancellingAndUnlocks)
{
    // Each boar drops ore, so the amount of ore looted later tells how many kills were counted.
    ChangeMonster(ThornBoar, [](auto &boar) { boar["Loot"] = Loot({Ore}); });
    Assign("thorn_boar", 5);
    Enter();
    Click(Experts().shop);
    auto &shop = Popup<ExterminatingPopup>();
    Click(shop.unlocks[0].purchase); // the player has no points
    EXPECT_NE(Message(), "");
    CloseMessage();
    Input().Type(Qt::Key_Escape);
    QuitGame();

    // The points are given between two sessions, so that the client receives them when Ann signs
    // in again.
    Ann().Exterminating.Points = 165;
    StartGame();
    Enter();
    Click(Experts().shop);
    TakeScreenshot("exterminating-shop");
    // The 165 points pay for exactly both purchases: 15 for the first and the remaining 150 for
    // the second. Afterwards no points are left, and the assignment of five boars is gone.
    for (const size_t unlock : {0, 1}) {
        // Looks the popup up again, because the reference above was taken before the game was
        // quit.
        Click(Popup<ExterminatingPopup>().unlocks[unlock].purchase);
        const auto wanted = Popup<ExterminatingPopup>().unlocks[unlock].name.Text();
        EXPECT_NE(Popup<ConfirmationPopup>().title.Text().find(wanted), std::string::npos);
        TakeScreenshot("exterminating-purchase");
        Click(Popup<ConfirmationPopup>().accept);
        EXPECT_NE(NextMessage(), "");
        TakeScreenshot("exterminating-purchased");
        CloseMessage();
    }
    EXPECT_FALSE(ClientState().CurrentAssignment());
    EXPECT_EQ(ClientState().ExterminatingPoints(), 0);
    Input().Type(Qt::Key_Escape);
    Click(Experts().shop);
    Click(Popup<ExterminatingPopup>().unlocks[1].toggle);
    TakeScreenshot("exterminating-shop-bought");
    Input().Type(Qt::Key_Escape);
    ExpectSynchronized();

    server->Console.Run("assign Ann thorn_boar 1");
    NextMessage();
    CloseMessage();
    Click(Experts().assignment);
    Begin();
    // Remembers only the address, to notice when a new statistics object replaces this one. It
    // must not be dereferenced later, as the old object may be gone by then.
    const auto *first = Fight().Statistics.get();
    ASSERT_TRUE(FightsUntil([&] { return Fight().Statistics.get() != first; }));
    EXPECT_EQ(ClientState().ExterminatingPoints(), 5);
    EXPECT_TRUE(Fight().IsRunning());
    EXPECT_EQ(State(), CombatState::InSoloCombat);
    // The one ore of the finished assignment is still in the loot although the statistics have
    // been replaced.
    EXPECT_EQ(Fight().Loot.LootedItems().AmountOf(Ore), 1);
    EXPECT_NE(Message(), ""); // the message stays open although the next fight has begun
    TakeScreenshot("exterminating-next");
    CloseMessage();
    // The test asked for no further assignment, yet there is one to count this kill. The new
    // statistics also start from zero, so they show 1 and not 2.
    ASSERT_TRUE(FightsUntil([] { return ClientState().CurrentAssignment()->KillsAcquired == 1; }));
    EXPECT_EQ(Fight().Statistics->EnemiesKilled, 1);
    ExpectSynchronized();
}

TEST_F(ExterminatingStory, ContinuesOffline)
{
    // Three boars are finished well within two hours. The reward of 5 points is added to the 7 she
    // had, which gives 12.
    Assign("thorn_boar", 3);
    Ann().Exterminating.Points = 7;
    Ann().Exterminating.Unlocks = {ExterminatingShopUnlockType::AutoComplete};
    Play(Ann());
    EnterLobby(ThornBoar);
    Begin();
    StayOffline("Ann", 2h);
    EXPECT_TRUE(Popup<LoginPopupCombatOfflineProgression>().IsOpen());
    EXPECT_NE(Popup<LoginPopupCombatOfflineProgression>().experience.Text().find("(5 points)"),
              std::string::npos);
    TakeScreenshot("exterminating-away");
    EXPECT_EQ(ClientState().ExterminatingPoints(), 12);
    EXPECT_TRUE(ClientState().ItemIsPurchased(ExterminatingShopUnlockType::AutoComplete));
    EXPECT_FALSE(ClientState().CurrentAssignment());
    ExpectSynchronized();
}

TEST_F(ExterminatingStory, ShowsKillsPerHour)
{
    Play(Ann());
    EnterLobby(Turkey);
    Begin();
    Click(Page().fight.statistics);
    auto &statistics = Popup<CombatTaskStatsPopup>();
    // Without a kill there is no rate to show, so the text is a placeholder. It gives way after
    // the first kill and returns after a reset.
    EXPECT_NE(statistics.killsPerHour.Text().find(Text("awaiting_data")), std::string::npos);
    ASSERT_TRUE(FightsUntil([] { return Fight().Statistics->EnemiesKilled > 0; }));
    // Gives the open popup a moment to refresh its texts.
    Clock::Step(0.3);
    EXPECT_EQ(statistics.killsPerHour.Text().find(Text("awaiting_data")), std::string::npos);
    TakeScreenshot("fight-statistics");
    Click(statistics.reset);
    Clock::Step(0.3);
    EXPECT_EQ(Fight().Statistics->EnemiesKilled, 0);
    EXPECT_NE(statistics.killsPerHour.Text().find(Text("awaiting_data")), std::string::npos);

    Click(statistics.toggleView);
    // The button names the view that a click would lead to, not the one being shown.
    EXPECT_EQ(statistics.toggleView.Text(), Text("view_realtime_stats"));
    EXPECT_TRUE(statistics.expPerHour.Text().starts_with("Mixed experience per hour in each skill: "));
    // The simulation needs no kills, so a rate is there although the statistics were just reset.
    // There is nothing to reset in this view, and that button is disabled.
    EXPECT_EQ(statistics.killsPerHour.Text().find(Text("awaiting_data")), std::string::npos);
    EXPECT_FALSE(statistics.reset.IsInteractable());
    TakeScreenshot("fight-statistics-simulated");
    Click(statistics.toggleView);
    EXPECT_EQ(statistics.toggleView.Text(), Text("simulate_expected_stats"));
    ExpectSynchronized();
}
