#include "server/combat/CombatGroups.h"
#include "messages/ClanEventMessages.h"
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "server/clan/Clans.h"
#include "server/party/Parties.h"
#include "tests/server/ServerTest.h"

using enum GroupInvitationResponse;

namespace
{
enum { Turkey = 0 };
constexpr double SecondsPerFrame = 0.05; ///< in game time, while the test waits for bots

/// Ada forms groups with Bo and with bots.
class CombatGroupsTest : public ServerTest
{
protected:
    CombatGroupsTest()
    {
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
        }
        SignIn();
        other.emplace(port, server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
    }
    ~CombatGroupsTest() override { other.reset(); }

    void Create(BareClient &leader) { leader.Send(CreateCombatTeamMessage{.TaskId = Turkey}); }
    GroupInvitationResponse Invite(BareClient &leader, std::string name)
    {
        leader.Send(SendCombatTeamInvitationMessage{.ToUsername = std::move(name)});
        return leader.Await<CombatGroupJoinResponseMessage>().Response;
    }
    void BoJoins()
    {
        EXPECT_EQ(Invite(*client, " bo "), success);
        other->Send(AcceptCombatTeamInvitationMessage{.Username = "Bo", .TeamLeaderUsername = "Ada"});
        EXPECT_EQ(other->Await<InformNewMemberOfExistinGroupMembersMessage>().ExistingMembers[0].Username,
                  "Ada");
        EXPECT_EQ(client->Await<InformExistingMembersOfNewGroupMemberMessage>().NewMember.Username, "Bo");
    }
    std::vector<OpenCombatLobby> Lobbies(int zone = 0)
    {
        other->Send(RequestOpenCombatLobbiesByZoneMessage{.ZoneId = std::uint8_t(zone)});
        return other->Await<ReceiveOpenCombatLobbiesByZoneMessage>().Lobbies;
    }
    bool BoApplies(int taskId = Turkey)
    {
        other->Send(
            ApplyToCombatLobbyMessage{.CombatLobbyLeaderUsername = "Ada", .TaskId = std::uint8_t(taskId)});
        return other->Await<ApplicationToCombatLobbyResultMessage>().Success;
    }
    std::string Console(const std::string &line) { return server->Console.Run(line); }

    Player &bo = server->Players.Add("Bo");
    std::optional<BareClient> other;
};
} // namespace

TEST_F(CombatGroupsTest, InvitesOnlyAvailablePlayers)
{
    EXPECT_EQ(Invite(*client, "Bo"), generic_failure); // there is no group
    Create(*client);
    EXPECT_EQ(Invite(*client, "Zoe"), player_not_found);
    EXPECT_EQ(Invite(*client, " ada "), generic_failure);
    bo.GameMode = GameMode::Ironman;
    client->Send(SendCombatTeamInvitationMessage{.ToUsername = "Bo"});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::CantInviteIronmanToParty);
    bo.GameMode = GameMode::Default;
    bo.IsVerified = false;
    client->Send(SendCombatTeamInvitationMessage{.ToUsername = "Bo"});
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::OtherPlayerNeedsToBeRegistered);
    bo.IsVerified = true;
    BoJoins();
    EXPECT_EQ(Invite(*other, "Runa"), generic_failure); // Bo is not the leader
    EXPECT_EQ(Invite(*client, "Runa"), success);
    EXPECT_EQ(client->Await<InformExistingMembersOfNewGroupMemberMessage>(SecondsPerFrame).NewMember.Username,
              "Runa");
    EXPECT_EQ(client->Await<ReadyForCombatMessage>(SecondsPerFrame).Username, "Runa");
    EXPECT_EQ(Invite(*client, "Eskil"), generic_failure); // the group is full

    other->Send(LeaveCombatLobbyMessage());
    EXPECT_EQ(client->Await<PlayerLeftCombatLobbyMessage>().Username, "Bo");
    Create(*other);
    EXPECT_EQ(Invite(*other, "Runa"), player_is_busy);
    other->Send(AcceptCombatTeamInvitationMessage{.Username = "Bo", .TeamLeaderUsername = "Ada"});
    EXPECT_EQ(other->Await<CombatGroupJoinResponseMessage>().Response, application_expired);
}

TEST_F(CombatGroupsTest, ChangesTheLeaderAndEndsWithoutPlayers)
{
    Create(*client);
    BoJoins();
    Invite(*client, "Runa");
    client->Await<ReadyForCombatMessage>(SecondsPerFrame);
    client.reset();
    EXPECT_EQ(other->Await<PlayerLeftCombatLobbyMessage>().Username, "Ada");
    EXPECT_TRUE(server->Parties.FindByPlayer(bo)->IsLedBy(bo));
    other.reset();
    EXPECT_TRUE(StepUntil([&] { return server->Parties.All<CombatGroup>().empty(); }, SecondsPerFrame));
}

TEST_F(CombatGroupsTest, ListsOpenLobbiesForAWhileAndHandlesApplications)
{
    Create(*client);
    EXPECT_TRUE(Lobbies().empty());
    EXPECT_FALSE(BoApplies());
    client->Send(OpenUpCombatLobbyMessage());
    EXPECT_EQ(client->Await<ReceiveApplicationToCombatLobbyMessage>(SecondsPerFrame).Applicant, "Sunniva");
    ASSERT_EQ(Lobbies().size(), 1u);
    EXPECT_EQ(Lobbies()[0].LeaderUsername, "Ada");
    EXPECT_TRUE(Lobbies(1).empty());
    EXPECT_TRUE(Lobbies(200).empty());

    EXPECT_FALSE(BoApplies(1));
    EXPECT_TRUE(BoApplies());
    client->Send(DeclineCombatLobbyApplicationMessage{.Username = "Sunniva"});
    client->Send(AcceptCombatLobbyApplicationMessage{.Applicant = "Sunniva"});
    EXPECT_EQ(client->Await<CombatGroupJoinResponseMessage>().Response, application_expired);
    client->Send(AcceptCombatLobbyApplicationMessage{.Applicant = "Bo"});
    other->Await<InformNewMemberOfExistinGroupMembersMessage>();

    client->Send(RequestKickBlockCombatGroupMemberMessage{.MemberUsername = "Bo"});
    EXPECT_TRUE(client->Await<ResponseKickCombatGroupMemberMessage>().Success);
    EXPECT_EQ(other->Await<ResponseKickCombatGroupMemberMessage>().MemberUsername, "Bo");
    EXPECT_FALSE(client->Take<PlayerLeftCombatLobbyMessage>());
    EXPECT_FALSE(BoApplies());
    client->Send(RequestKickCombatGroupMemberMessage{.MemberUsername = "Bo"});
    EXPECT_FALSE(client->Await<ResponseKickCombatGroupMemberMessage>().Success);

    Clock::Step(5 * 60);
    EXPECT_TRUE(Lobbies().empty());
}

/// Bo takes part in a clan event or a raid. So Ada can neither invite him nor accept his old application.
TEST_F(CombatGroupsTest, InvitesNobodyInAClanEventOrARaid)
{
    server->Clans.Add("Lighthouse", bo);
    Create(*client);
    client->Send(OpenUpCombatLobbyMessage());
    StepUntil([this] { return Lobbies().size() == 1; });
    const auto expectBusy = [this] {
        client->Send(AcceptCombatLobbyApplicationMessage{.Applicant = "Bo"});
        EXPECT_EQ(client->Await<CombatGroupJoinResponseMessage>().Response, player_is_busy);
        EXPECT_EQ(Invite(*client, "Bo"), player_is_busy);
    };

    EXPECT_TRUE(BoApplies());
    other->Send(JoinClanBossFightMessage{.BossType = ClanEventBossType::MalignantSpider});
    other->Send(StartClanBossFightMessage());
    other->Await<StartClanBossFightMessage>();
    expectBusy();
    other->Send(LeaveClanBossFightMessage());

    EXPECT_TRUE(BoApplies());
    other->Send(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
    other->Send(StartClanEventMessage());
    other->Await<StartClanEventMessage>();
    expectBusy();
    other->Send(LeaveMinigameMessage());

    EXPECT_TRUE(BoApplies());
    other->Send(CreateRaidsLobbyMessage{.RaidType = RaidType::GuardiansOfTheCitadel});
    other->Await<CreateRaidsLobbyMessage>();
    expectBusy();
    other->Send(LeaveRaidLobbyMessage());
    other->Await<LeaveRaidLobbyMessage>();

    BoJoins();
}

/// Bo applies, and then starts a fight. When Ada accepts his application, he gets an invitation, and his
/// fight continues.
TEST_F(CombatGroupsTest, InvitesApplicantsWhoHaveStartedAFight)
{
    Create(*client);
    client->Send(OpenUpCombatLobbyMessage());
    StepUntil([this] { return Lobbies().size() == 1; });
    EXPECT_TRUE(BoApplies());
    other->Send(StartCombatMessage{.TaskId = Turkey});
    other->Await<StartCombatMessage>();
    client->Send(AcceptCombatLobbyApplicationMessage{.Applicant = "Bo"});
    EXPECT_EQ(client->Await<CombatGroupJoinResponseMessage>().Response, success);
    EXPECT_EQ(other->Await<ReceiveCombatTeamInvitationMessage>().FromUsername, "Ada");
    EXPECT_TRUE(bo.Fight);
    other->Send(AcceptCombatTeamInvitationMessage{.Username = "Bo", .TeamLeaderUsername = "Ada"});
    other->Await<InformNewMemberOfExistinGroupMembersMessage>();
    EXPECT_FALSE(bo.Fight);
}

TEST_F(CombatGroupsTest, ListsTheLobbyOfABot)
{
    server->Bots.EnableHabits("groups");
    ASSERT_EQ(Lobbies().size(), 1u);
    EXPECT_EQ(Lobbies()[0].LeaderUsername, "Eskil");
    EXPECT_EQ(Console("group Runa apply Eskil"), "Runa has sent the request");
    EXPECT_TRUE(StepUntil([&] { return Lobbies()[0].Members == 2; }, 1));

    EXPECT_EQ(Console("group Torvald invite Bo rat"), "There is no monster rat");
    EXPECT_EQ(Console("group Torvald invite Bo griffin"), "Torvald has sent the request");
    EXPECT_EQ(other->Await<ReceiveCombatTeamInvitationMessage>().TaskId, 5);
    EXPECT_EQ(Console("group Torvald leave"), "Torvald has sent the request");
    EXPECT_FALSE(server->Parties.FindByPlayer(server->Bots[BotName::Torvald].Player));
}

TEST_F(CombatGroupsTest, KeepsTheLobbyAfterARejectedFight)
{
    Create(*client);
    client->Send(StartCombatMessage{.TaskId = 9999});
    client->Await<ErrorMessage>();
    BoJoins();
}
