/*
 * Lets Ann's clicks cross with messages from the server and checks that both sides end up with the
 * same group, task and fight. SlowLine::Delay holds the messages back, Pass lets time go by, and
 * ExpectBothSidesAlike compares the two sides once everything has been answered. Most of the tests
 * play one fixed crossing each, while the last one strings together random deeds for a row of
 * seeds, and sets the delay to zero before it tidies up.
 */
#include <sstream>

#include "base/Random.h"
#include "messages/RaidMessages.h"
#include "server/SlowLine.h"
#include "state/Occupation.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/combat/GroupInvitationManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/skilling/TaskManager.h"
#include "tests/stories/party/GroupStory.h"

namespace
{
/// What Ann presses crosses with what the server has already decided.
class CrossingStory : public GroupStory
{
protected:
    /// Without waiting for anything.
    void PressAtOnce(const Widget &button)
    {
        Click(button);
        Pass(0.3);
    }

    /// She goes where she may, as the buttons before her would take her.
    void DoAnything(Random &random)
    {
        // The list is built anew at each call, because its first deed refers to the caller's
        // `random`. Each deed checks for itself whether it is possible, and otherwise does
        // nothing. The order decides what a seed does.
        const std::pair<const char *, std::function<void()>> deeds[] = {
            {"looks at a monster", [&] { LookAtMonster(random.Next(2) ? Turkey : ThornBoar); }},
            {"leaves", [] { Leave(); }},
            {"fights", [] { Fight().SendCombatRequestToServer(); }},
            {"gathers friends",
             [] {
                 if (State() == CombatState::InLobbySolo)
                     Group().CreateTeam();
             }},
            {"is ready", [] { Group().MarkReady(); }},
            {"accepts", [] { Accept(); }},
            {"works", [] { TaskManager::Instance().RequestTask(TaskType::Mining, 0, false); }},
            {"invites", [] { Group().InvitePlayer("Runa"); }},
            {"is invited", [this] { Console("group Torvald invite Ann thorn_boar"); }},
            {"is kicked", [this] { Console("group Torvald kick Ann"); }},
            {"is left", [this] { Console("group Torvald leave"); }},
            {"gathers for a raid",
             [] {
                 Occupation::Begin(Activity::RaidLobby, [] {
                     NetworkClient::SendData(
                         CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
                 });
             }},
            {"leaves the raid", [] { NetworkClient::SendData(LeaveRaidLobbyMessage()); }},
            {"waits for an event",
             [] { ClanEventParty::Instance().RequestToJoin(ClanEventType::Gathering); }},
        };
        const auto &[name, act] = deeds[random.Next(int(std::size(deeds)))];
        done << name << ", ";
        act();
        // A question would hold back the request behind it, so it is accepted before all popups
        // are closed.
        if (auto &question = Popup<ConfirmationPopup>(); question.IsOpen())
            question.accept.click();
        game->popups.CloseAllActivePopups();
    }
    static void LookAtMonster(int taskId)
    {
        if (State() == CombatState::NotInCombat)
            Fight().Setup(TaskDatabase::GetTask(TaskType::Combat, taskId));
    }
    static void Leave()
    {
        // A running fight comes first, since a group may be in one. Without a fight, a group is
        // left, and otherwise only the lobby is cleared.
        if (Fight().IsRunning())
            Fight().LeaveWithLoot();
        else if (Group().Team())
            Group().Leave();
        else
            Fight().ClearCombatLogic();
    }
    static void Accept()
    {
        auto &invitations = GroupInvitationManager::Instance();
        if (!invitations.ActiveInvitations().empty())
            invitations.AcceptInvitation(GroupInvitation(invitations.ActiveInvitations().front()));
    }

    std::ostringstream done;
};
} // namespace

TEST_F(CrossingStory, HerNewGroupDoesNotFightWhenTheOldOneBegins)
{
    Play(Ann());
    auto leader = Join(bo);
    ASSERT_NO_FATAL_FAILURE(Follow(leader, Turkey));
    Press(Lobby().ready);
    ASSERT_TRUE(AreReady(3));
    SlowLine::Delay = 2;
    leader.Send(StartCombatMessage{.TaskId = Turkey});
    // Shorter than the delay of 2 seconds, so Ann leaves before she can hear that the fight has
    // begun.
    Pass(0.5);
    PressAtOnce(Page().lobby.leaveLobby);
    EnterLobby(ThornBoar);
    PressAtOnce(Lobby().createTeam);
    Pass(5); // all is read and answered
    ExpectGroup("Ann");
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    ExpectBothSidesAlike();

    Pass(20); // the others go down, or fight on
    // The turkey fight of her old group has gone on for 20 seconds more, and must not have drawn
    // her in.
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
}

TEST_F(CrossingStory, HerTaskBeginsBesideTheFriendsWhomSheGathersMeanwhile)
{
    Play(Ann());
    SlowLine::Delay = 2;
    TaskManager::Instance().RequestTask(TaskType::Mining, 0, false);
    EnterLobby(Turkey);
    // The group is created while the request for mining is unanswered. Neither may cancel the
    // other.
    PressAtOnce(Lobby().createTeam);
    Pass(5); // all is read and answered
    ExpectGroup("Ann");
    EXPECT_TRUE(TaskManager::Instance().IsActive(TaskType::Mining, 0));
    ExpectBothSidesAlike();
}

TEST_F(CrossingStory, SheChangesHerMindAboutTheMonster)
{
    Play(Ann());
    SlowLine::Delay = 2;
    EnterLobby(Turkey);
    PressAtOnce(Page().lobby.startFight);
    // She leaves 0.3 seconds after asking for the turkey, long before the answer. The later
    // request for the boar has to win.
    PressAtOnce(Page().lobby.leaveLobby);
    EnterLobby(ThornBoar);
    PressAtOnce(Page().lobby.startFight);
    ASSERT_TRUE(Happens([] { return Fight().IsRunning(); }));
    EXPECT_EQ(Fight().Task()->TaskId, ThornBoar);
    ExpectBothSidesAlike();
}

/// She leads only herself. The fight alone has dissolved that group by the time at which she comes to the
/// other.
TEST_F(CrossingStory, SheStaysWithTheFriendsWhomSheJoinsInPlaceOfAFight)
{
    Play(Ann());
    auto leader = Join(bo);
    Form(Turkey);
    leader.Send(CreateCombatTeamMessage{.TaskId = ThornBoar});
    leader.Send(SendCombatTeamInvitationMessage{.ToUsername = "Ann"});
    // Bo's group has to exist and the invitation has to reach Ann before the line becomes slow.
    // Accept does nothing without an invitation, and she would then end up in her own fight.
    leader.Await<CombatGroupJoinResponseMessage>();
    Settle();
    SlowLine::Delay = 2;
    PressAtOnce(Page().lobby.startFight);
    Accept();
    Pass(9);
    ExpectGroup("Bo Ann");
    EXPECT_EQ(State(), CombatState::InLobbyGroup);
    ExpectBothSidesAlike();
}

TEST_F(CrossingStory, BothSidesAgreeWhateverCrosses)
{
    Ann().SetLevel(Skill::Health, 99);
    Console("clan-join Ann Lanternkeepers");
    Play(Ann());
    // Without `TRIES`, or with a value below 40, the seeds 1 to 40 are tested.
    const int tries = std::max(40, qEnvironmentVariableIntValue("TRIES"));
    for (int seed = 1; seed <= tries && !HasFailure(); ++seed) {
        Random random{std::uint64_t(seed)};
        done.str("");
        SlowLine::Delay = 2;
        for (int step = 0; step < 12; ++step) {
            if (random.Next(4) == 0)
                SlowLine::Delay = random.Next(1, 40) / 10.0;
            DoAnything(random);
            Pass(random.Next(1, 30) / 10.0);
        }
        // Even a request and an answer that are both delayed by 4 seconds have arrived after 9.
        Pass(9);
        game->popups.CloseAllActivePopups();
        SCOPED_TRACE(std::to_string(seed) + ": she " + done.str());
        ExpectBothSidesAlike();
        // The farewells below should arrive at once, so that the next seed does not begin with
        // messages of this one.
        SlowLine::Delay = 0;
        // Torvald's group goes first, then the raid, the event and at last Ann's own fight or
        // group.
        Console("group Torvald leave");
        NetworkClient::SendData(LeaveRaidLobbyMessage());
        if (ClanEventParty::Instance().EventType() != ClanEventType::None)
            ClanEventParty::Instance().Leave();
        Leave();
        Settle();
        game->popups.CloseAllActivePopups();
        ExpectBothSidesAlike();
    }
}
