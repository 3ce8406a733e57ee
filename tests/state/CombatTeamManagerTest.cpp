#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum CombatState;

namespace
{
enum { Turkey = 0, Griffin = 5 };

class CombatTeamManagerTest : public PlayerTest
{
protected:
    CombatTeamManager &SignInToGame()
    {
        SignIn();
        return game->team;
    }
    /// Creates a group whose leader is the local player Ann.
    CombatTeamManager &CreateGroup()
    {
        SignInToGame();
        game->fight.Setup(TaskDatabase::GetTask(TaskType::Combat, Turkey));
        game->team.CreateTeam();
        EXPECT_EQ(game->sent.Take<CreateCombatTeamMessage>().TaskId, Turkey);
        game->AcknowledgeRequests();
        game->sent.Clear();
        return game->team;
    }
    /// Joins a group as the local player Ann. Bo is its leader, and Cid is a member who is ready.
    CombatTeamManager &JoinGroup()
    {
        if (!game)
            SignInToGame();
        game->Receive(InformNewMemberOfExistinGroupMembersMessage{
            .ExistingMembers = {{.Username = "Bo"}, {.Username = "Cid", .IsReady = true}},
            .TaskId = Turkey,
            .NpcAttackStyleWeakness = AttackStyle::Magic});
        return game->team;
    }
    void AddMember(std::string name)
    {
        game->Receive(
            InformExistingMembersOfNewGroupMemberMessage{.NewMember = {.Username = std::move(name)}});
    }
    void ToggleReady(std::string name) { game->Receive(ReadyForCombatMessage{.Username = std::move(name)}); }
    void RemoveMember(std::string name)
    {
        game->Receive(PlayerLeftCombatLobbyMessage{.Username = std::move(name)});
    }
    std::string Sent()
    {
        std::string kinds;
        while (!game->sent.IsEmpty())
            kinds += std::to_string(*MessageCodec::ReadMessageNumber(ParseJson(game->sent.TakeText()))) + ' ';
        return kinds;
    }
    static CombatState State() { return CombatStateManager::Instance().State(); }
    bool HasChat() { return game->chat.GetChannelEntry(ChannelId::combatteam); }

    LogLines log;
};
} // namespace

TEST_F(CombatTeamManagerTest, LeaderWaitsUntilAllMembersAreReady)
{
    auto &team = CreateGroup();
    EXPECT_EQ(State(), InLobbyGroup);
    EXPECT_TRUE(HasChat());
    EXPECT_TRUE(team.LocalPlayerIsTeamLeader());
    EXPECT_TRUE(team.TeamIsReadyForCombat());

    AddMember("Bo");
    AddMember("Bo");
    EXPECT_EQ(log.Count("already exists"), 1);
    EXPECT_FALSE(team.TeamIsReadyForCombat());
    ToggleReady("Bo");
    EXPECT_TRUE(team.TeamIsReadyForCombat());
    ToggleReady("Bo");
    EXPECT_FALSE(team.TeamIsReadyForCombat());
    RemoveMember("Zoe");
    RemoveMember("Bo");
    EXPECT_TRUE(team.TeamIsReadyForCombat());

    game->fight.EndCombat(true);
    EXPECT_EQ(Sent(), "28 18 ");
    EXPECT_EQ(State(), NotInCombat);
    EXPECT_FALSE(HasChat());
}

TEST_F(CombatTeamManagerTest, InvitesRemainingClanMembersWithoutShowingErrors)
{
    auto snapshot = Snapshot(sample);
    snapshot.GuildName = "Gulls";
    snapshot.Members = {{"Ann", {.IsOnline = true}}, {"Bo", {.IsOnline = true}}, {"Cid", {.IsOnline = true}}};
    SignIn(snapshot);
    game->fight.Setup(TaskDatabase::GetTask(TaskType::Combat, Turkey));
    game->team.CreateTeam();
    game->AcknowledgeRequests();
    game->sent.Clear();
    AddMember("Bo");

    const CombatGroupJoinResponseMessage isBusy{.Response = GroupInvitationResponse::player_is_busy};
    game->team.InviteClan();
    EXPECT_EQ(game->sent.Take<SendCombatTeamInvitationMessage>().ToUsername, "Cid");
    EXPECT_TRUE(game->sent.IsEmpty());
    game->Receive(ErrorMessage{.Error = ErrorType::OtherPlayerNeedsToBeRegistered});
    EXPECT_EQ(game->Message(), GetLocalizedValue("invited_guild_members_count"));
    game->popups.CloseAllActivePopups();
    game->Receive(isBusy);
    EXPECT_EQ(game->Message(), "");
    game->team.InvitePlayer("Cid");
    game->Receive(isBusy);
    EXPECT_EQ(game->Message(), GetLocalizedValue("player_is_busy"));

    AddMember("Dan");
    game->popups.CloseAllActivePopups();
    game->team.InviteClan();
    EXPECT_EQ(game->Message(), GetLocalizedValue("group_is_full"));
}

TEST_F(CombatTeamManagerTest, KeepsTheTaskThatRunsWhileInALobby)
{
    SignInToGame();
    game->Receive(TaskStartedMessage{.TaskType = int(TaskType::Mining)});
    game->fight.Setup(TaskDatabase::GetTask(TaskType::Combat, Turkey));
    game->team.CreateTeam();
    game->fight.EndCombat(true);
    EXPECT_TRUE(game->tasks.IsActive(TaskType::Mining, 0));
}

TEST_F(CombatTeamManagerTest, EndsForARaidButNotForAGenericError)
{
    CreateGroup();
    game->Receive(ErrorMessage{.Error = ErrorType::GenericFailure});
    EXPECT_TRUE(game->team.Team());
    game->Receive(CreateRaidsLobbyMessage{.RaidType = RaidType::ReckoningOfTheGods});
    EXPECT_FALSE(game->team.Team());
    EXPECT_EQ(State(), NotInCombat);
}

TEST_F(CombatTeamManagerTest, IgnoresMessagesAboutThePreviousGroup)
{
    auto &team = JoinGroup();
    game->Receive(ReceiveQuestsMessage()); // Otherwise the first fight would request the quests.
    game->fight.EndCombat(true);
    game->fight.Setup(TaskDatabase::GetTask(TaskType::Combat, Turkey));
    team.CreateTeam();
    const auto own = team.Team();
    game->sent.Clear();
    Clock::Step(5); // The connection has become slower since the last response.
    AddMember("Dan");
    RemoveMember("Ann");
    game->Receive(ResponseKickCombatGroupMemberMessage{.MemberUsername = "Ann", .Success = true});
    game->Receive(StartCombatMessage{
        .TaskId = Griffin,
        .TeamMemberStats = {{{.Username = "Bo"}, {.Username = "Cid"}, {.Username = "Ann"}}}});
    EXPECT_TRUE(game->fight.HasJustLeft());
    game->Receive(EndCombatMessage{.Reason = CombatEndReason::Death, .Username = "Bo"});
    EXPECT_EQ(State(), InLobbyGroup);
    EXPECT_EQ(game->fight.Task()->TaskId, Turkey);
    EXPECT_EQ(team.Team(), own);
    EXPECT_EQ(own->Members().size(), 1);
    EXPECT_EQ(Sent(), "");

    game->AcknowledgeRequests();
    AddMember("Eve");
    ToggleReady("Eve");
    EXPECT_EQ(own->Members().size(), 2);
    EXPECT_TRUE(team.TeamIsReadyForCombat());
}

TEST_F(CombatTeamManagerTest, IgnoresAnAcceptedInvitationAfterAnotherActivityWasStarted)
{
    const auto accept = [] {
        NetworkClient::SendData(AcceptCombatTeamInvitationMessage{.TeamLeaderUsername = "Bo"});
    };
    CreateGroup();
    accept();
    game->fight.EndCombat(true);
    JoinGroup();
    EXPECT_FALSE(game->team.Team());

    accept();
    game->fight.Setup(TaskDatabase::GetTask(TaskType::Combat, Turkey));
    game->team.CreateTeam();
    JoinGroup();
    EXPECT_TRUE(game->team.LocalPlayerIsTeamLeader());
}

TEST_F(CombatTeamManagerTest, StaysInTheNewGroupAfterASlowConnection)
{
    CreateGroup();
    NetworkClient::SendData(RequestPetsInfoMessage());
    Clock::Step(8);
    game->Receive(ReceivePetsInfoMessage());
    game->fight.EndCombat(true);
    Clock::Step(0.5);
    game->AcknowledgeRequests();
    NetworkClient::SendData(AcceptCombatTeamInvitationMessage{.TeamLeaderUsername = "Bo"});
    Clock::Step(0.5);
    JoinGroup();
    EXPECT_TRUE(game->team.Team());
}

TEST_F(CombatTeamManagerTest, UpdatesHealthInTheLobbyAfterAFight)
{
    SignInToGame();
    game->fight.ImmediatelyBeginCombat(TaskDatabase::GetTask(TaskType::Combat, Turkey));
    game->fight.EndCombat(true);
    const auto &team = *JoinGroup().Team();
    const int health = game->player.CurrentHealth() - 3;
    game->Receive(EnemyHitsPlayerMessage{.DamageInflicted = 3, .PlayerCurrentHealth = std::uint8_t(health)});
    EXPECT_EQ(team.Find("Ann")->CurrentHealth, health);
}

TEST_F(CombatTeamManagerTest, BecomesLeaderWhenAllLeadersHaveLeft)
{
    auto &team = JoinGroup();
    EXPECT_EQ(State(), InLobbyGroup);
    EXPECT_EQ(team.Team()->GetLocalPlayerId(), 2);
    EXPECT_EQ(team.NpcAttackStyleWeakness(), AttackStyle::Magic);
    EXPECT_FALSE(team.LocalPlayerIsMarkedReady());
    team.ToggleReady();
    game->sent.Take<ReadyForCombatMessage>();
    ToggleReady("Ann");
    EXPECT_TRUE(team.LocalPlayerIsMarkedReady());

    RemoveMember("Bo");
    EXPECT_FALSE(team.LocalPlayerIsTeamLeader());
    RemoveMember("Cid");
    EXPECT_TRUE(team.LocalPlayerIsTeamLeader());
    EXPECT_FALSE(team.LocalPlayerIsMarkedReady());
}

TEST_F(CombatTeamManagerTest, NotifiesTheServerOnlyIfThePlayerLeaves)
{
    const auto kicked = [&] {
        game->Receive(ResponseKickCombatGroupMemberMessage{.MemberUsername = "Ann", .Success = true});
    };
    struct Case {
        const char *Name;
        std::function<void()> End;
        const char *Sent;
    };
    const Case cases[] = {
        {"sent away by a notice", [&] { RemoveMember("Ann"); }, ""},
        {"kicked", kicked, ""},
        {"another end", [&] { game->fight.EndCombat(false); }, "28 "},
        {"into another group", [&] { JoinGroup(); }, ""},
    };
    for (const auto &[name, end, sent] : cases) {
        SCOPED_TRACE(name);
        game.reset();
        JoinGroup();
        game->sent.Clear();
        const auto old = game->team.Team();
        end();
        EXPECT_EQ(Sent(), sent);
        EXPECT_NE(game->team.Team(), old);
    }
}

TEST_F(CombatTeamManagerTest, LeavesTheGroupForASoloFight)
{
    CreateGroup();
    game->fight.OnPageVisibilityChanged(true);
    game->fight.SendCombatRequestToServer();
    game->sent.Clear();
    game->Receive(StartCombatMessage{.TaskId = Turkey});
    EXPECT_EQ(State(), InSoloCombat);
    EXPECT_FALSE(game->team.Team());
    EXPECT_FALSE(HasChat());
    const auto sent = Sent();
    EXPECT_EQ(sent.find("28 "), sent.rfind("28 ")) << sent;
    EXPECT_NE(sent.find("28 "), std::string::npos) << sent;
}

TEST_F(CombatTeamManagerTest, EndsTheFightOfAKickedPlayer)
{
    JoinGroup();
    game->fight.OnPageVisibilityChanged(true);
    game->Receive(StartCombatMessage{.TaskId = Turkey, .TeamMemberStats = {{{.Username = "Ann"}}}});
    EXPECT_EQ(State(), InGroupCombat);
    game->sent.Clear();
    game->Receive(ResponseKickCombatGroupMemberMessage{.MemberUsername = "Ann", .Success = true});
    EXPECT_EQ(State(), NotInCombat);
    game->sent.Take<CollectAllLootMessage>();
    EXPECT_EQ(Sent(), "");
}

TEST_F(CombatTeamManagerTest, IgnoresInvalidMessages)
{
    auto &team = SignInToGame();
    AddMember("Bo");
    ToggleReady("Bo");
    RemoveMember("Bo");
    game->Receive(InformNewMemberOfExistinGroupMembersMessage{.ExistingMembers = {{}}, .TaskId = 9999});
    game->Receive(InformNewMemberOfExistinGroupMembersMessage{.TaskId = Turkey});
    EXPECT_EQ(log.Count("cannot be read"), 2);
    EXPECT_FALSE(team.Team());
    EXPECT_EQ(State(), NotInCombat);
}
