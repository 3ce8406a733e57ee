#include "data/exterminating/ExterminatingDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "server/combat/Fights.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using namespace std::chrono_literals;
using enum ExterminatingShopUnlockType;

namespace
{
constexpr int ThornBoar = 2;

class ExterminatingRequestsTest : public ServerTest
{
protected:
    ExterminatingRequestsTest()
    {
        SampleData::Load(); // another test may have changed it
        server->Fights.Speed = 100;
        server->Random.Seed(5);
        for (const auto skill : {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health})
            ada.SetLevel(skill, 100);
        ada.Equipment.ItemIds = {Greatsword};
    }
    ~ExterminatingRequestsTest() override { GameTime::Reset(); }

    void ExpectRejected(const AnyMessage auto &request)
    {
        client->Send(request);
        EXPECT_EQ(client->Await<ErrorMessage>().Error, ErrorType::GenericFailure);
    }
    ReceiveExterminatingAssignmentMessage Ask(int expert)
    {
        client->Send(GetExterminatingAssignmentMessage{.ExterminatingExpertId = std::uint8_t(expert)});
        return client->Await<ReceiveExterminatingAssignmentMessage>();
    }
    /// Waits for the next message of this type while the fight continues.
    template<AnyMessage Message>
    Message Next()
    {
        return client->Await<Message>(0.005);
    }
    void TurnOnAutoComplete()
    {
        ada.Exterminating.Unlocks = {AutoComplete};
        ada.Settings.Set(PlayerToggleableSetting::ExterminatingAutoComplete, true);
    }
    /// Signs Ada in after a fight of two hours. In half an hour more, she would die.
    LoginDataMessage FightOfflineForTwoHours()
    {
        ada.Fight = PlayerFight{ThornBoar, {}};
        ada.LastSeen = GameTime::Now() - 2h;
        return SignIn();
    }
    void Assign(int kills)
    {
        ada.Exterminating.Assignment = ActiveExterminatingAssignment{
            .AssigningExpertId = 1, .MonsterName = "thorn_boar", .KillsRequired = kills};
    }
};
} // namespace

TEST_F(ExterminatingRequestsTest, AssignsOnlyMonstersForThePlayersLevel)
{
    SignIn();
    ExpectRejected(GetExterminatingAssignmentMessage{.ExterminatingExpertId = 9});
    ada.SetLevel(Skill::Health, 24);
    ExpectRejected(GetExterminatingAssignmentMessage{.ExterminatingExpertId = 2});
    ada.SetLevel(Skill::Health, 25);
    ExpectRejected(StartCombatMessage{.TaskId = ExterminatingDatabase::FindMonster("cave_lurker")->TaskId});

    const auto assignment = Ask(2);
    // This is the only monster that the expert assigns to players below level 20.
    EXPECT_EQ(assignment.Assignment->MonsterName, "cave_lurker");
    EXPECT_GE(assignment.Assignment->KillsRequired, 20);
    EXPECT_LE(assignment.Assignment->KillsRequired, 45);
    EXPECT_FALSE(assignment.StartCombat);
    ExpectRejected(GetExterminatingAssignmentMessage{.ExterminatingExpertId = 1});
    client->Send(StartCombatMessage{.TaskId = ExterminatingDatabase::FindMonster("cave_lurker")->TaskId});
    client->Await<StartCombatMessage>();
}

TEST_F(ExterminatingRequestsTest, SellsUpgradesForPoints)
{
    SignIn();
    ada.Exterminating.Points = 170;
    for (const auto unlock : {CancelTask, None, ExterminatingShopUnlockType(7)}) // nothing to cancel
        ExpectRejected(BuyExterminatingUnlockMessage{.UnlockType = unlock});
    Assign(5);
    client->Send(BuyExterminatingUnlockMessage{.UnlockType = CancelTask});
    EXPECT_EQ(client->Await<BuyExterminatingUnlockMessage>().UnlockType, CancelTask);
    EXPECT_FALSE(ada.Exterminating.Assignment);
    client->Send(BuyExterminatingUnlockMessage{.UnlockType = AutoComplete});
    client->Await<BuyExterminatingUnlockMessage>();
    EXPECT_EQ(ada.Exterminating.Points, 5);
    ada.Exterminating.Points = 500;
    ExpectRejected(BuyExterminatingUnlockMessage{.UnlockType = AutoComplete});
    EXPECT_EQ(ada.Exterminating.Points, 500);
}

TEST_F(ExterminatingRequestsTest, ContinuesTheFightWithTheNextAssignment)
{
    TurnOnAutoComplete();
    Assign(2);
    SignIn();
    client->Send(StartCombatMessage{.TaskId = ThornBoar});
    client->Await<StartCombatMessage>();
    EXPECT_EQ(Next<CompleteExterminatingAssignmentMessage>().AwardedPoints, 5);
    const auto next = Next<ReceiveExterminatingAssignmentMessage>();
    EXPECT_TRUE(next.StartCombat);
    EXPECT_EQ(ada.Exterminating.Points, 5);
    EXPECT_GT(ada.Experiences.At(Skill::Exterminating), 0);
    EXPECT_TRUE(StepUntil([&] { return ada.Exterminating.Assignment->KillsAcquired > 0; }, 0.005));
}

TEST_F(ExterminatingRequestsTest, ContinuesOffline)
{
    TurnOnAutoComplete();
    Assign(2);
    ada.SetLevel(Skill::Exterminating, 5); // enough for three types of monsters
    const auto snapshot = FightOfflineForTwoHours();
    const auto &fight = snapshot.CombatOfflineProgress.value();
    EXPECT_GT(fight.ExterminatingPointsReceived, 5);
    EXPECT_EQ(snapshot.ExterminatingPoints, fight.ExterminatingPointsReceived);
    EXPECT_EQ(fight.MonsterKillsByTaskId.Size(), 3u);
    ASSERT_TRUE(snapshot.ActiveExterminatingAssignment);
    EXPECT_EQ(TaskDatabase::GetTask(TaskType::Combat, fight.TaskId).Name,
              snapshot.ActiveExterminatingAssignment->MonsterName);
    ASSERT_TRUE(ada.Fight);
    EXPECT_EQ(ada.Fight->TaskId, fight.TaskId);
}

TEST_F(ExterminatingRequestsTest, PrefersAssignmentsThatCanContinueOffline)
{
    const_cast<ExterminatingExpert &>(*ExterminatingDatabase::FindExpert(1)).Assignments = {
        {.MonsterName = "griffin", .MinAmount = 2, .MaxAmount = 2, .Weight = 1},
        {.MonsterName = "thorn_boar", .MinAmount = 2, .MaxAmount = 2, .Weight = 1}};
    TurnOnAutoComplete();
    Assign(2);
    const auto fight = FightOfflineForTwoHours().CombatOfflineProgress.value();
    EXPECT_EQ(fight.ExterminatingPointsReceived, fight.MonsterKillsByTaskId.At(ThornBoar) / 2 * 5);
}

TEST_F(ExterminatingRequestsTest, DoesNotStartBossFightsAutomatically)
{
    const_cast<ExterminatingExpert &>(*ExterminatingDatabase::FindExpert(1)).Assignments = {
        {.MonsterName = "griffin", .MinAmount = 2, .MaxAmount = 2, .Weight = 1}};
    TurnOnAutoComplete();
    Assign(1);
    const auto snapshot = FightOfflineForTwoHours();
    EXPECT_EQ(snapshot.ActiveExterminatingAssignment->MonsterName, "griffin");
    EXPECT_EQ(snapshot.ActiveExterminatingAssignment->KillsAcquired, 0);
    EXPECT_EQ(ada.Fight->TaskId, ThornBoar);

    Assign(1);
    EXPECT_EQ(Next<CompleteExterminatingAssignmentMessage>().AwardedPoints, 5);
    const auto next = Next<ReceiveExterminatingAssignmentMessage>();
    EXPECT_EQ(next.Assignment->MonsterName, "griffin");
    EXPECT_FALSE(next.StartCombat);
    EXPECT_EQ(ada.Fight->TaskId, ThornBoar);
}
