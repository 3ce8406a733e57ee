/*
 * Plays raid lobbies through the messages of two connected clients, `client` for Ada and `other`
 * for Bo, and checks the replies and notices that each receives. Tests also change players and
 * parties directly on the server, to set up conditions without a message for each. Messages of one
 * client keep their order, but those of two clients may overtake each other, so a test awaits an
 * answer or synchronizes before the other client relies on the result.
 */
#include "messages/ClanEventMessages.h"
#include "messages/CombatMessages.h"
#include "messages/RaidMessages.h"
#include "server/clan/Clans.h"
#include "server/party/Parties.h"
#include "tests/server/ServerTest.h"

using enum ErrorType;

namespace
{
constexpr double SecondsPerFrame = 0.05; ///< in game time, while the test waits for bots
constexpr auto Citadel = RaidType::GuardiansOfTheCitadel;

/// Ada forms a party with Bo and with bots.
class RaidLobbiesTest : public ServerTest
{
protected:
    // Both players get the default mode and are verified, since the server refuses invitations to
    // others. `bo` is initialized before this body runs, so his ticket can be issued here.
    RaidLobbiesTest()
    {
        for (auto *player : {&ada, &bo}) {
            player->GameMode = GameMode::Default;
            player->IsVerified = true;
        }
        SignIn();
        other.emplace(port, server->Players.IssueTicket(bo), server->WebApi.ConfigVersion());
    }
    ~RaidLobbiesTest() override { other.reset(); }

    // Awaits the confirmation, so the lobby exists by the time a message of Bo's can refer to it.
    void Create()
    {
        client->Send(CreateRaidsLobbyMessage{.RaidType = Citadel});
        EXPECT_EQ(client->Await<CreateRaidsLobbyMessage>().RaidType, Citadel);
    }
    ErrorType Error(BareClient &who) { return who.Await<ErrorMessage>().Error; }
    // Only for invitations that must fail: it waits for an error, while a successful invitation is
    // answered with an `InvitePlayerToRaidsMessage`, as in BoJoins().
    ErrorType GetInvitationError(std::string name)
    {
        client->Send(InvitePlayerToRaidsMessage{
            .Username = std::move(name), .RaidType = Citadel, .RequestResponse = true});
        return Error(*client);
    }
    // Needs a lobby of Ada's and a Bo who can be invited. Both clients receive the invitation
    // under the name of the inviter, and Bo accepts by that name.
    void BoJoins()
    {
        client->Send(
            InvitePlayerToRaidsMessage{.Username = "Bo", .RaidType = Citadel, .RequestResponse = true});
        EXPECT_EQ(client->Await<InvitePlayerToRaidsMessage>().Username, "Ada");
        EXPECT_EQ(other->Await<InvitePlayerToRaidsMessage>().Username, "Ada");
        other->Send(AcceptRaidInvitationMessage{.Username = "Ada"});
        const auto welcome = other->Await<AcceptRaidInvitationMessage>();
        // Ada was alone before, so a size of two means that the list counts the newcomer as well.
        // The assertion protects front(), but ends only this helper and not the calling test.
        ASSERT_EQ(welcome.ExistingPlayers->size(), 2u);
        EXPECT_EQ(welcome.ExistingPlayers->front().Username, "Ada");
        EXPECT_EQ(client->Await<PlayerJoinedRaidMessage>().Username, "Bo");
    }
    // Asks as Bo, who need not be in a party. Despite its name, the message serves whichever raid
    // type it carries.
    std::vector<OpenRaidLobby> Lobbies(RaidType type)
    {
        other->Send(RequestOpenReckoningOfTheGodsLobbiesMessage{.RaidType = type});
        return other->Await<ReceiveOpenReckoningOfTheGodsLobbiesMessage>().Lobbies;
    }

    // Refers to the server's own player, so a change made here affects the next message that the
    // server handles.
    Player &bo = server->Players.Add("Bo");
    std::optional<BareClient> other;
};
} // namespace

TEST_F(RaidLobbiesTest, InvitesOnlyAvailablePlayers)
{
    EXPECT_EQ(GetInvitationError("Bo"), GenericFailure); // there is no lobby
    Create();
    EXPECT_EQ(GetInvitationError("Zoe"), PlayerNotFound);
    EXPECT_EQ(GetInvitationError("Ada"), GenericFailure);
    // Exists on the server but has no connection.
    server->Players.Add("Away");
    EXPECT_EQ(GetInvitationError("Away"), OtherPlayerOffline);
    // Each of the next cases spoils one condition and restores it afterwards, so that no earlier
    // condition can cause the next error.
    bo.IsVerified = false;
    EXPECT_EQ(GetInvitationError("Bo"), OtherPlayerNeedsToBeRegistered);
    bo.IsVerified = true;
    bo.GameMode = GameMode::Ironman;
    EXPECT_EQ(GetInvitationError("Bo"), CantInviteIronmanToParty);
    bo.GameMode = GameMode::Default;
    bo.Chat.Blocked = {"Ada"};
    EXPECT_EQ(GetInvitationError("Bo"), OtherPlayerHasBlockedYou);
    bo.Chat.Blocked.clear();
    // The refused invitations above must not have left one that Bo could accept.
    other->Send(AcceptRaidInvitationMessage{.Username = "Ada"});
    EXPECT_EQ(Error(*other), InvitationExpired);
    BoJoins();
    EXPECT_EQ(GetInvitationError("Bo"), OtherPlayerIsBusy);
}

TEST_F(RaidLobbiesTest, RejectsOtherActivitiesAndKicksMembers)
{
    Create();
    BoJoins();
    // The lobby alone blocks other activities; the raid has not started yet.
    other->Send(StartCombatMessage());
    EXPECT_EQ(Error(*other), CantDoThatWhileInRaid);
    other->Send(CreateCombatTeamMessage());
    EXPECT_EQ(Error(*other), CantDoThatWhileInRaid);
    other->Send(JoinClanEventMessage());
    EXPECT_EQ(Error(*other), CantDoThatWhileInRaid);
    client->Send(StartRaidPhaseMessage());
    EXPECT_EQ(Error(*client), GenericFailure); // Bo is not ready
    other->Send(EndCombatMessage());
    other->Send(LeaveCombatLobbyMessage()); // the client may still send it for its last fight
    other->Send(MarkRaidMemberReadyMessage());
    EXPECT_TRUE(client->Await<MarkRaidMemberReadyMessage>().Ready);
    client->Send(RequestRaidPlayerStatsMessage{.Username = "Bo"});
    EXPECT_EQ(client->Await<RaidPlayerStatsMessage>().Levels.At(Skill::Health), bo.GetLevel(Skill::Health));

    // Bo does not lead the party, so he can't remove Ada.
    other->Send(RequestKickRaidGroupMemberMessage{.MemberUsername = "Ada"});
    EXPECT_FALSE(other->Await<ResponseKickRaidGroupMemberMessage>().Success);
    client->Send(RequestKickBlockRaidGroupMemberMessage{.MemberUsername = "Bo"});
    for (auto *one : {&*client, &*other}) {
        EXPECT_TRUE(one->Await<ResponseKickRaidGroupMemberMessage>().Success);
        EXPECT_EQ(one->Await<LeaveRaidLobbyMessage>().Username, "Bo");
    }
    // Bo is out of the party by now, but the block remains, and Ada is merely told that he is
    // busy.
    EXPECT_EQ(GetInvitationError("Bo"), OtherPlayerIsBusy);
}

TEST_F(RaidLobbiesTest, ListsOpenLobbiesAndHandlesApplications)
{
    Create();
    // A new lobby is closed: it isn't listed, and applications to it fail until Ada opens it.
    EXPECT_TRUE(Lobbies(Citadel).empty());
    other->Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = "Ada"});
    other->Await<ApplicationToRaidLobbyFailedMessage>();
    client->Send(OpenRaidLobbyToOtherPlayersMessage());
    EXPECT_EQ(client->Await<RaidLobbyApplicationReceivedMessage>(SecondsPerFrame).ApplicantUsername,
              "Sunniva");
    ASSERT_EQ(Lobbies(Citadel).size(), 1u);
    EXPECT_TRUE(Lobbies(RaidType::ReckoningOfTheGods).empty());
    other->Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = "Ada"});
    other->Await<ApplicationToRaidLobbySuccessMessage>();
    // Declining uses up the application, so accepting it afterwards finds nothing.
    client->Send(DeclineRaidLobbyApplicationMessage{.Username = "Sunniva"});
    client->Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = "Sunniva"});
    EXPECT_EQ(Error(*client), ApplicationExpired);
    client->Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = "Bo"});
    // An accepted applicant who is free joins at once, without having to confirm an invitation.
    other->Await<AcceptRaidInvitationMessage>();

    client.reset(); // her connection is lost
    EXPECT_EQ(other->Await<LeaveRaidLobbyMessage>().NewLeader, "Bo");
    Clock::Step(5 * 60);
    EXPECT_TRUE(Lobbies(Citadel).empty());
}

TEST_F(RaidLobbiesTest, AcceptsNoApplicantIntoAFullParty)
{
    Create();
    client->Send(OpenRaidLobbyToOtherPlayersMessage());
    client->Synchronize(); // otherwise Bo's application might arrive first
    other->Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = "Ada"});
    other->Await<ApplicationToRaidLobbySuccessMessage>();
    // They join after Bo has applied, while there was still room. Ada and these five make six, so
    // Bo would be the seventh.
    for (const auto *name : {"Cid", "Dan", "Eve", "Finn", "Gus"})
        server->Parties.Join(*server->Parties.FindByPlayer(ada), server->Players.Add(name));
    client->Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = "Bo"});
    EXPECT_EQ(Error(*client), GroupIsFull);
}

/// Bo applies, and then starts another activity. When Ada accepts his application, he gets an invitation, and
/// his activity continues.
TEST_F(RaidLobbiesTest, InvitesApplicantsWhoHaveBecomeBusy)
{
    // The clan events and the boss fight below need a clan.
    server->Clans.Add("Lighthouse", bo);
    Create();
    client->Send(OpenRaidLobbyToOtherPlayersMessage());
    client->Synchronize(); // otherwise Bo's application might arrive first
    // The order matters, as each deed starts from the state that the previous one left. Each ends
    // by awaiting its confirmation, so Bo is busy before Ada accepts.
    const std::pair<const char *, std::function<void()>> deeds[] = {
        {"the wait for an event",
         [&] {
             other->Send(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
             other->Await<JoinClanEventMessage>();
         }},
        {"a fight",
         [&] {
             other->Send(StartCombatMessage());
             other->Await<StartCombatMessage>();
         }},
        {"an event",
         [&] {
             other->Send(JoinClanEventMessage{.EventType = ClanEventType::Gathering});
             other->Send(StartClanEventMessage());
             other->Await<StartClanEventMessage>();
         }},
        {"a boss of his clan",
         [&] {
             // Ends the event of the previous deed, which would otherwise still occupy him.
             other->Send(LeaveMinigameMessage());
             other->Send(JoinClanBossFightMessage{.BossType = ClanEventBossType::MalignantSpider});
             other->Send(StartClanBossFightMessage());
             other->Await<StartClanBossFightMessage>();
         }},
    };
    // The block would make an invitation of Ada's own fail with `OtherPlayerHasBlockedYou`, but
    // doesn't stop one that answers his application.
    bo.Chat.Blocked = {"Ada"}; // he can still apply to her
    for (const auto &[name, begin] : deeds) {
        SCOPED_TRACE(name);
        other->Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = "Ada"});
        other->Await<ApplicationToRaidLobbySuccessMessage>();
        begin();
        client->Send(AcceptRaidLobbyApplicationMessage{.ApplicantUsername = "Bo"});
        EXPECT_EQ(client->Await<InvitePlayerToRaidsMessage>().Username, "Ada");
        EXPECT_EQ(other->Await<InvitePlayerToRaidsMessage>().Username, "Ada");
        // Accepting must not pull Bo out of his activity into her party; he only joins when he
        // accepts, after the loop.
        EXPECT_NE(server->Parties.FindByPlayer(bo), server->Parties.FindByPlayer(ada));
    }
    other->Send(AcceptRaidInvitationMessage{.Username = "Ada"});
    other->Await<AcceptRaidInvitationMessage>();
}

TEST_F(RaidLobbiesTest, ABotOpensALobbyForTheRequestedRaid)
{
    EXPECT_TRUE(Lobbies(Citadel).empty());
    server->Bots.EnableHabits("raids");
    // The request itself makes the bot open a lobby, and repeating it adds no second one. Halvard
    // ends up with the last type, which is the raid that starts below.
    for (const auto type : {Citadel, RaidType::ReckoningOfTheGods}) {
        ASSERT_EQ(Lobbies(type).size(), 1u);
        EXPECT_EQ(Lobbies(type)[0].LeaderUsername, "Halvard");
    }
    other->Send(SendApplicationToRaidLobbyMessage{.RaidLeaderUsername = "Halvard"});
    // The bot accepts and later starts the raid by itself, which takes game time, so these waits
    // advance the clock.
    other->Await<AcceptRaidInvitationMessage>(SecondsPerFrame);
    other->Send(MarkRaidMemberReadyMessage());
    EXPECT_EQ(other->Await<StartRaidMessage>(SecondsPerFrame).RaidType, RaidType::ReckoningOfTheGods);
    other->Send(LeaveRaidLobbyMessage());
    // Without Bo, the bot must give up its party too, though not necessarily at once.
    EXPECT_TRUE(
        StepUntil([this] { return !server->Parties.FindByPlayer(server->Bots[BotName::Halvard].Player); },
                  SecondsPerFrame));
}
