/*
 * Checks that client and server agree on Ann's activity when her actions overlap with updates that
 * are still on their way. The tests set NetworkSimulation::Delay, let Ann act before the responses
 * arrive, then let enough time pass and compare both sides with ExpectSynchronized. The first
 * tests play through fixed sequences, and the last one draws random actions from a list, with a
 * seed that makes a failure repeatable. The delay goes back to zero before a round cleans up, so
 * that the next round starts from a settled state.
 */
#include <sstream>

#include "base/Random.h"
#include "data/inventory/InventoryLimits.h"
#include "messages/RaidMessages.h"
#include "server/NetworkSimulation.h"
#include "state/ActivityManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/GroupInvitationManager.h"
#include "state/raids/RaidInvitationManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/party/GroupStory.h"
#include "transport/FramedTcpClient.h"

namespace
{
/// The player Ann acts while server updates about her fight or group are still in flight.
class ConcurrentActionsStory : public GroupStory
{
protected:
    /// Clicks without waiting for a response.
    void ClickWithoutWaiting(const Widget &button)
    {
        Click(button);
        // This is far shorter than the delays of 2 and 6 seconds that the tests set, so the
        // response is still on its way when the next action follows.
        AdvanceTime(0.3);
    }

    /// Ann leaves a group's lobby just as the leader starts the fight, and enters the lobby of another
    /// monster. The server does not know yet that she has left.
    void LeaveWhileLeaderStarts(BareClient &leader, int nextMonster)
    {
        // A failed ASSERT only returns from the function that contains it. The macro makes this
        // function stop as well, and callers wrap it in the same way.
        ASSERT_NO_FATAL_FAILURE(JoinGroupOf(leader, Turkey));
        Press(Lobby().ready);
        ASSERT_TRUE(AreReady(3));
        // The delay is raised only after everyone is known to be ready, so that the start of the
        // fight is what arrives late, and not the preparation.
        NetworkSimulation::Delay = 6;
        leader.Send(StartCombatMessage{.TaskId = Turkey});
        AdvanceTime(7); // the other members are fighting by now
        ClickWithoutWaiting(Page().lobby.leaveLobby);
        EnterLobby(nextMonster);
    }

    using RandomAction = std::pair<const char *, std::function<void()>>;

    /// Performs a random action. Checks the same conditions as the interface does before it shows a button.
    void PerformRandomAction(Random &random)
    {
        // Two out of three picks are limited to the first FrequentActions entries, and the others
        // use the whole list. With 41 entries, each of the first 12 comes up in about one of 16
        // picks, and each later one in one of 123.
        const auto &[name, action] =
            actions[size_t(random.Next(random.Next(3) ? FrequentActions : int(actions.size())))];
        performedActions << name << ", ";
        action();
        // Some requests first ask for confirmation. Accepting it lets the request go on, as
        // otherwise closing the popups below would drop it.
        if (auto &dialog = Popup<ConfirmationPopup>(); dialog.IsOpen())
            dialog.accept.click();
        game->popups.CloseAllActivePopups();
        // Waits until the server has received the messages, so that a slow machine gets the same result.
        NetworkClient::TcpClient->SendAndWait(20'000, "");
        Clock::Step(0);
    }
    // Uses the command both as the action's name and as the line to run. Only the pointer is
    // stored, so the text has to outlive the fixture, as a string literal does.
    RandomAction CommandAction(const char *line)
    {
        return {line, [=, this] { Console(line); }};
    }
    static void OpenMonster(int taskId)
    {
        // Does nothing while a lobby or fight is open, so an action that calls this may go on with
        // a different monster than the one it asked for.
        if (State() == CombatState::NotInCombat)
            Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, taskId));
    }
    static void LeaveFightOrGroup()
    {
        // The order matters: a group can be in a running fight too, and then the fight has to be
        // left with its loot. A group without a running fight is left through EndCombat, and
        // whatever remains, such as a solo lobby, is only cleared.
        if (Fight().IsRunning())
            Fight().LeaveWithLoot();
        else if (Group().Team())
            Fight().EndCombat(true);
        else
            Fight().ClearCombatLogic();
    }
    static void AcceptInvitation()
    {
        auto &invitations = GroupInvitationManager::Instance();
        // Passes a copy, because accepting may change the list from which the invitation comes.
        // Without an invitation, nothing happens.
        if (!invitations.ActiveInvitations().empty())
            invitations.AcceptInvitation(GroupInvitation(invitations.ActiveInvitations().front()));
    }
    static void AcceptApplicant()
    {
        auto &applications = GroupApplicationManager::Instance();
        // The name is copied for the same reason as the invitation above: the list may lose it
        // while the application is being accepted.
        if (const auto &names = applications.CombatApplications(); !names.empty())
            applications.AcceptApplication(std::string(names.front()));
    }
    static void AcceptRaidInvitation()
    {
        auto &invitations = RaidInvitationManager::Instance();
        // Takes the first entry of the map, whose key is the name to accept, and copies it before
        // the map can change.
        if (const auto &raids = invitations.InvitationsByPlayersToRaids(); !raids.IsEmpty())
            invitations.AcceptInvitation(std::string(raids.begin()->first));
    }
    void Reconnect()
    {
        // The server drops the connection first, and the client has to notice this before it
        // disconnects and returns to the main menu. Signing in again must wait until the change of
        // scene is complete, since Play starts from there.
        Console("end Ann dropped");
        ASSERT_TRUE(WaitUntil([] { return !NetworkClient::IsConnected(); }));
        AdvanceTime(1);
        NetworkClient::Disconnect({}, false, true);
        ASSERT_TRUE(StepUntil([] { return !Scenes::IsChanging() && Scenes::ActiveScene() == "MainMenu"; }));
        game->popups.CloseAllActivePopups();
        ASSERT_NO_FATAL_FAILURE(Play(Ann()));
    }
    void LeaveAllActivities()
    {
        // The other players leave first, so that none of their groups, raids or events can still
        // involve Ann when she leaves her own. This has to cover every activity that the random
        // actions can start, or a seed would depend on the one before it.
        for (const auto *line : {"group Torvald leave", "group Runa leave", "raid Torvald leave",
                                 "event-leave Signe", "boss Signe leave", "event-reset Ann"})
            Console(line);
        NetworkClient::SendData(LeaveRaidLobbyMessage());
        // The event lobby is left only if there is one, whereas the calls below are made in any
        // state.
        if (ClanEventParty::Instance().EventType() != ClanEventType::None)
            ClanEventParty::Instance().Leave();
        MinigameManager::Instance().Leave();
        ClanBossParty::Instance().Leave();
        ClanBossFightManager::Instance().Leave();
        LeaveFightOrGroup();
        // The server has to handle all these messages before the popups are closed, because its
        // responses may open new ones.
        Synchronize();
        game->popups.CloseAllActivePopups();
    }

    /// How many actions at the start of the list are chosen more often than the others. They start fights and
    /// groups.
    static constexpr int FrequentActions = 12;
    // The names complete the sentence "the player ..." in the trace of a failure. The first
    // FrequentActions entries are the preferred ones, so the constant has to change when an entry
    // is added to or removed from that part. Adding, removing or moving entries also changes what
    // a seed does, and an earlier seed then no longer repeats its failure.
    const std::vector<RandomAction> actions{
        {"opens a boar's lobby", [] { OpenMonster(ThornBoar); }},
        {"fights a turkey",
         [] {
             OpenMonster(Turkey);
             Fight().SendCombatRequestToServer();
         }},
        {"starts the fight in the open lobby", [] { Fight().SendCombatRequestToServer(); }},
        {"collects the loot", [] { Fight().Loot.LootAllItems(); }},
        {"leaves the fight or group", [] { LeaveFightOrGroup(); }},
        {"starts mining", [] { TaskManager::Instance().RequestTask(TaskType::Mining, 0, false); }},
        {"creates a group",
         [] {
             // If Ann already has a solo lobby for the boar, that one stays open and the group is
             // created there. In a fight or a group, the check below skips the action.
             OpenMonster(Turkey);
             if (State() == CombatState::InLobbySolo)
                 Group().CreateTeam();
         }},
        {"invites Runa", [] { Group().InvitePlayer("Runa"); }},
        CommandAction("group Torvald invite Ann thorn_boar"),
        {"accepts an invitation", [] { AcceptInvitation(); }},
        {"toggles ready",
         [] {
             // A leader starts the fight instead of being ready, so the action is skipped for her.
             if (!Group().LocalPlayerIsTeamLeader())
                 Group().ToggleReady();
         }},
        {"applies to Torvald's group",
         [this] {
             // Torvald opens his lobby to applicants before Ann applies to it. His message is sent
             // by his own client, and hers by the game's.
             server->Bots[BotName::Torvald].Send(OpenUpCombatLobbyMessage());
             NetworkClient::SendData(
                 ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = "Torvald", .TaskId = ThornBoar});
         }},
        // In a fight
        {"collects one item",
         [] {
             // Takes the first stack only, so that the rest of the loot remains for later actions.
             if (const auto &loot = Fight().Loot.LootedItems().Stacks(); !loot.empty())
                 Fight().Loot.CollectLoot(ItemDatabase::GetItem(loot.front().ItemId));
         }},
        {"leaves the fight view", [] { Fight().OnPageVisibilityChanged(false); }},
        {"opens the fight view", [] { Fight().OnPageVisibilityChanged(true); }},
        {"loses the connection and signs in again", [this] { Reconnect(); }},
        CommandAction("endfight Ann"),
        CommandAction("assign Ann turkey 1"),
        {"receives tin or loses it", [this] { GiveOrTake(SampleItems::Tin); }},
        {"receives coal or loses it", [this] { GiveOrTake(SampleItems::Coal); }},
        // In a group
        {"opens a lobby to applicants",
         [] {
             if (Group().LocalPlayerIsTeamLeader() && !Fight().IsRunning())
                 Group().OpenLobby();
         }},
        {"accepts an applicant", [] { AcceptApplicant(); }},
        CommandAction("group Torvald kick Ann"),
        CommandAction("group Torvald leave"),
        CommandAction("group Runa leave"),
        // In a raid
        {"creates a raid party",
         [] {
             ActivityManager::Begin(Activity::RaidLobby, [] {
                 NetworkClient::SendData(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
             });
         }},
        {"accepts a raid invitation", [] { AcceptRaidInvitation(); }},
        {"toggles ready for the raid", [] { RaidsLobbyManager::Instance().ToggleReady(); }},
        {"leaves the raid party", [] { NetworkClient::SendData(LeaveRaidLobbyMessage()); }},
        CommandAction("raid Torvald invite Ann"),
        CommandAction("raid Torvald kick Ann"),
        // In a clan event
        {"joins an event lobby", [] { ClanEventParty::Instance().RequestToJoin(ClanEventType::Crafting); }},
        {"leaves the event lobby",
         [] {
             if (ClanEventParty::Instance().EventType() != ClanEventType::None)
                 ClanEventParty::Instance().Leave();
         }},
        {"leaves the event", [] { MinigameManager::Instance().Leave(); }},
        CommandAction("event-party Signe Crafting"),
        CommandAction("event-start Signe"),
        CommandAction("event-end Ann"),
        {"joins a boss lobby", [] { ClanBossParty::RequestToJoin(ClanEventBossType::MalignantSpider); }},
        {"leaves the boss",
         [] {
             // Ann may be in the lobby or already in the fight, and each has its own manager.
             ClanBossParty::Instance().Leave();
             ClanBossFightManager::Instance().Leave();
         }},
        CommandAction("boss Signe party MalignantSpider"),
        CommandAction("boss Signe start"),
    };
    std::ostringstream performedActions;
};
} // namespace

TEST_F(ConcurrentActionsStory, ANewGroupDoesNotJoinTheOldGroupsFight)
{
    Play(Ann());
    auto leader = Join(bo);
    ASSERT_NO_FATAL_FAILURE(LeaveWhileLeaderStarts(leader, ThornBoar));
    ClickWithoutWaiting(Lobby().createGroup);
    // This is more than twice the delay of 6 seconds, which leaves room for a request and its
    // response even if both are held up.
    AdvanceTime(15); // until all responses have arrived
    ExpectGroup("Ann");
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    ExpectSynchronized();

    AdvanceTime(20); // until the others' fight has continued for a while
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    // The old group fights a turkey, so the boar shows that its updates have not replaced Ann's
    // lobby.
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
}

TEST_F(ConcurrentActionsStory, ThePlayerCanFightTheSameMonsterAlone)
{
    Play(Ann());
    auto leader = Join(bo);
    // The second round creates a group before the fight. Starting the fight alone has to dissolve
    // that group again, so both rounds expect the same end.
    for (const bool createsGroup : {false, true}) {
        SCOPED_TRACE(createsGroup);
        ASSERT_NO_FATAL_FAILURE(LeaveWhileLeaderStarts(leader, Turkey));
        if (createsGroup)
            ClickWithoutWaiting(Lobby().createGroup);
        EXPECT_TRUE(Fight().SendCombatRequestToServer());
        AdvanceTime(15); // until all responses have arrived
        ExpectGroup("");
        EXPECT_EQ(State(), CombatState::InSoloCombat);
        ExpectSynchronized();
        // Leaving the fight and joining the leader's group in the next round should not be
        // delayed. LeaveWhileLeaderStarts raises the delay again when it needs it.
        NetworkSimulation::Delay = 0;
        Fight().LeaveWithLoot();
        Synchronize();
        game->popups.CloseAllActivePopups();
    }
}

TEST_F(ConcurrentActionsStory, ARequestedTaskStartsInANewGroupsLobby)
{
    Play(Ann());
    NetworkSimulation::Delay = 2;
    // The request for mining is sent first, and its response arrives when Ann already has a group.
    // Both are meant to last: she leads the group and mines.
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    EnterLobby(Turkey);
    ClickWithoutWaiting(Lobby().createGroup);
    AdvanceTime(5); // until all responses have arrived
    ExpectGroup("Ann");
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Mining, 0));
    ExpectSynchronized();
}

TEST_F(ConcurrentActionsStory, TheSecondOfTwoRequestedFightsStarts)
{
    Play(Ann());
    NetworkSimulation::Delay = 2;
    EnterLobby(Turkey);
    // Four clicks and a new lobby follow each other within the delay of 2 seconds, so the request
    // for the turkey is still unanswered when the boar is requested.
    ClickWithoutWaiting(Page().lobby.startFight);
    ClickWithoutWaiting(Page().lobby.leaveLobby);
    EnterLobby(ThornBoar);
    ClickWithoutWaiting(Page().lobby.startFight);
    ASSERT_TRUE(Happens([] { return Fight().IsRunning(); }));
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
    ExpectSynchronized();
}

/// Ann requests another activity, and accepts Bo's invitation before the server has responded. In the end,
/// she is only in Bo's group.
TEST_F(ConcurrentActionsStory, JoiningAGroupReplacesAnEarlierRequest)
{
    // The clan is joined for the sake of the clan event among the requests below.
    Console("clan-join Ann Lanternkeepers");
    Play(Ann());
    auto leader = Join(bo);
    const std::pair<const char *, std::function<void()>> requests[] = {
        {"a fight", [] { Fight().SendCombatRequestToServer(); }},
        {"a task", [] { TaskManager::Instance().RequestTask(TaskType::Mining, 0, false); }},
        {"an event",
         [this] {
             ClanEventParty::Instance().RequestToJoin(ClanEventType::Gathering);
             // Requesting an event while in a group asks for confirmation, and nothing is sent
             // before it is accepted.
             Popup<ConfirmationPopup>().accept.click();
         }},
    };
    for (const auto &[name, sendRequest] : requests) {
        SCOPED_TRACE(name);
        // The group and the invitation have to exist before the delay is set. Only the request and
        // the acceptance should overlap.
        CreateGroup(Turkey);
        InviteAnn(leader, ThornBoar);
        NetworkSimulation::Delay = 2;
        sendRequest();
        AdvanceTime(0.3);
        AcceptInvitation();
        AdvanceTime(9);
        ExpectGroup("Bo Ann");
        EXPECT_EQ(State(), CombatState::InLobbyGroup);
        ExpectSynchronized();
        NetworkSimulation::Delay = 0;
        // Leaves Bo's group, so that the next request starts without one.
        Fight().EndCombat(true);
        Synchronize();
    }
}

/// `TRIES=1500 FROM=700` tests 1500 random seeds, starting with 700. A failure reports its seed.
TEST_F(ConcurrentActionsStory, ClientAndServerAgreeAfterConcurrentActions)
{
    // With 5 health for the monsters and a strength of 150, fights end quickly in either
    // direction. Victories, loot and deaths then all have a chance to occur within the 12 steps of
    // a seed.
    for (const int monster : {Turkey, ThornBoar})
        ChangeMonster(monster, [](auto &monsterData) {
            monsterData["Loot"] =
                Loot({SampleItems::Ore, SampleItems::Tin, SampleItems::Coal, SampleItems::Helm});
            monsterData["EnemyHealth"] = 5;
            monsterData["EnemyStrengthLevel"] = 150; // strong enough to kill the player
            monsterData["EnemyRigourLevel"] = 150;
        });
    // Fills the inventory with different items up to two free slots, so that collecting the four
    // kinds of loot can run out of space. With 20 unlocked slots, the loop would end at 18
    // occupied ones. Numbers without an item are skipped.
    for (int itemId = 200; Ann().Inventory.OccupiedSlotCount() < InventoryLimits::UnlockedSlots(Ann()) - 2;
         ++itemId)
        if (ItemDatabase::FindItem(itemId))
            Ann().AddItem(itemId, 1);
    Ann().Exterminating.Unlocks = {ExterminatingShopUnlockType::AutoComplete};
    Ann().Settings.Set(PlayerToggleableSetting::ExterminatingAutoComplete, true);
    Console("clan-join Ann Lanternkeepers");
    Play(Ann());
    // A variable that is not set reads as 0, which gives seed 1 and 40 tries. Fewer than 40 tries
    // are raised to 40: `TRIES=5 FROM=700` tests the seeds 700 to 739.
    const int first = std::max(1, qEnvironmentVariableIntValue("FROM"));
    const int tries = std::max(40, qEnvironmentVariableIntValue("TRIES"));
    // Stops after the first seed that fails, because its leftover state could make the following
    // ones fail as well.
    for (int seed = first; seed < first + tries && !HasFailure(); ++seed) {
        Random random{std::uint64_t(seed)};
        // The server rolls its own random numbers, so it needs the seed too. Otherwise the same
        // actions could lead to different fights.
        server->Random.Seed(std::uint64_t(seed));
        performedActions.str("");
        NetworkSimulation::Delay = 2;
        for (int step = 0; step < 12; ++step) {
            if (random.Next(4) == 0)
                NetworkSimulation::Delay =
                    random.Next(1, 50) / 10.0; // with a longer delay, the server would disconnect the client
            PerformRandomAction(random);
            // Waits between 0.1 and about 3 seconds. With a delay of 2, some actions therefore
            // follow before the last response and others after it.
            AdvanceTime(random.Next(1, 30) / 10.0);
        }
        // Hides the fight, because a visible fight shows the damage of the last hit with a delay.
        Fight().OnPageVisibilityChanged(false);
        // Longer than the longest delay of about 5 seconds, so that late messages can still arrive
        // before both sides are compared.
        AdvanceTime(9);
        game->popups.CloseAllActivePopups();
        // Stays in effect until the end of the round, so a failure after the clean-up also reports
        // the seed and its actions.
        SCOPED_TRACE(std::to_string(seed) + ": the player " + performedActions.str());
        ExpectSynchronized();
        NetworkSimulation::Delay = 0;
        LeaveAllActivities();
        // The second comparison shows that leaving everything was understood by both sides, before
        // the next seed builds on it.
        ExpectSynchronized();
    }
}
