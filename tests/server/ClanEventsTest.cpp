#include "server/clanevents/ClanEvents.h"
#include "engine/GameTime.h"
#include "messages/ClanMessages.h"
#include "server/clan/Clans.h"
#include "tests/server/ServerTest.h"

using enum ClanEventType;

namespace
{
/// Ada leads a clan with one member, Bo.
class ClanEventsTest : public ServerTest
{
protected:
    ClanEventsTest()
    {
        GameTime::Set(DateTime(2026, 12, 24, 12));
        GiveNoQuests(bo);
        bo.GameMode = GameMode::Default;
        server->Clans.AddMember(server->Clans.Add("Lighthouse", ada), bo);
        SignIn();
    }
    ~ClanEventsTest() override { GameTime::Reset(); }

    void SignInBo()
    {
        other.SignIn(server->Players.IssueTicket(bo), server->WebApi.ConfigVersion(), true);
        other.Receive<LoginDataMessage>();
    }
    static void Join(BareClient &member, ClanEventType type)
    {
        member.Send(JoinClanEventMessage{.EventType = type});
        member.Await<JoinClanEventMessage>();
    }
    static void Start(BareClient &member)
    {
        member.Send(StartClanEventMessage());
        member.Await<StartClanEventMessage>();
    }
    static ErrorType WhyNot(BareClient &member, ClanEventType type)
    {
        member.Send(JoinClanEventMessage{.EventType = type});
        return member.Await<ErrorMessage>().Error;
    }

    Player &bo = server->Players.Add("Bo");
    BareClient other{port};
};
} // namespace

TEST_F(ClanEventsTest, SayWhyNobodyMayJoin)
{
    SignInBo();
    Join(other, Gathering);
    Start(other);
    EXPECT_EQ(WhyNot(*client, Gathering), ErrorType::EventIsCurrentlyRunning);
    EXPECT_EQ(WhyNot(other, Crafting), ErrorType::NeedToLeaveGuildEventToDoThis);
    server->Console.Run("event-end Bo");
    EXPECT_EQ(WhyNot(*client, Gathering), ErrorType::EventOnCooldown);

    Join(*client, CombatBigExpDaily);
    Start(*client);
    server->Console.Run("event-end Ada");
    EXPECT_EQ(WhyNot(*client, CombatBigExpDaily), ErrorType::DailyEventsAlreadyCompleted);
    Join(other, CombatBigExpDaily); // he has not had his own yet
}

TEST_F(ClanEventsTest, SayThatNobodyIsThereToBeInvited)
{
    Join(*client, Gathering);
    client->Send(InviteClanToEventMessage());
    EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::NoGuildMembersAvailable);
}

TEST_F(ClanEventsTest, GoOnWithoutWhoeverLeavesTheClan)
{
    SignInBo();
    Join(*client, Gathering);
    Join(other, Gathering);
    Start(*client);
    other.Send(LeaveGuildMessage());
    for (auto *member : {&other, &*client})
        EXPECT_EQ(member->Await<PlayerLeftMinigameMessage>().Username, "Bo");
    EXPECT_FALSE(server->ClanEvents.FindOf(bo));
    EXPECT_TRUE(server->ClanEvents.FindOf(ada));

    server->Console.Run("clan-join Bo Driftwood");
    EXPECT_EQ(WhyNot(other, Gathering), ErrorType::CantJoinGuildEventBecauseOfGuildSwitch);
    server->Console.Run("event-reset Bo");
    Join(other, Crafting);
}
