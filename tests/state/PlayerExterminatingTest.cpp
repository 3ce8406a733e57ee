#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum ExterminatingShopUnlockType;

namespace
{
class PlayerExterminatingTest : public PlayerTest
{
protected:
    void SetUp() override
    {
        SignIn();
        changes = PlayerExterminating::OnStateChanged.Subscribe([this] { ++changed; });
    }
    PlayerExterminating &Mine() { return game->player.Exterminating; }
    void Assign(const std::string &monster, bool startCombat = false)
    {
        game->Receive(ReceiveExterminatingAssignmentMessage{
            .Assignment = ActiveExterminatingAssignment{.AssigningExpertId = 1,
                                                        .MonsterName = monster,
                                                        .KillsRequired = 2},
            .StartCombat = startCombat});
    }

    LogLines log;
    Subscription changes;
    int changed = 0;
};
} // namespace

TEST_F(PlayerExterminatingTest, CountsKillsOfTheAssignedMonsterAlone)
{
    const JobTask boar{.Name = "thorn_boar", .EnemyHealth = 25}, other{.Name = "turkey", .EnemyHealth = 25};
    Mine().AddKills(boar, 1, 1);
    Assign("thorn_boar");
    Mine().AddKills(other, 1, 1);
    EXPECT_EQ(changed, 0);
    for (int kill = 0; kill < 3; ++kill)
        Mine().AddKills(boar, 1, 1);
    EXPECT_EQ(changed, 3);
    EXPECT_EQ(Mine().CurrentAssignment()->KillsAcquired, 3); // Only the server completes an assignment.
    EXPECT_EQ(game->player.Skills.GetExperience(Skill::Exterminating), 36);

    game->Receive(CompleteExterminatingAssignmentMessage{.MonsterName = "thorn_boar", .AwardedPoints = 5});
    EXPECT_EQ(Mine().ExterminatingPoints(), 5);
    EXPECT_FALSE(Mine().CurrentAssignment());
    EXPECT_NE(game->Message(), "");
    game->Receive(CompleteExterminatingAssignmentMessage{.AwardedPoints = 2'147'483'647});
    EXPECT_EQ(Mine().ExterminatingPoints(), 2'147'483'647) << "as many as there can be";
}

TEST_F(PlayerExterminatingTest, BooksAPurchaseWhenTheServerConfirmsIt)
{
    EXPECT_FALSE(Mine().CanPurchaseShopUnlock(CancelTask, false));
    EXPECT_EQ(game->Message(), "");
    Mine().SetExterminatingPoints(200);
    EXPECT_FALSE(Mine().CanPurchaseShopUnlock(CancelTask, false)); // There is no assignment to cancel.
    EXPECT_NE(game->Message(), "");
    Assign("thorn_boar");
    EXPECT_TRUE(Mine().CanPurchaseShopUnlock(CancelTask, true));
    EXPECT_EQ(Mine().ExterminatingPoints(), 200);

    game->Receive(BuyExterminatingUnlockMessage{.UnlockType = CancelTask});
    EXPECT_EQ(Mine().ExterminatingPoints(), 185);
    EXPECT_FALSE(Mine().CurrentAssignment());
    EXPECT_FALSE(Mine().ItemIsPurchased(CancelTask)); // Can be bought repeatedly.

    game->Receive(BuyExterminatingUnlockMessage{.UnlockType = AutoComplete});
    EXPECT_EQ(Mine().ExterminatingPoints(), 35);
    EXPECT_TRUE(Mine().ItemIsPurchased(AutoComplete));
    Mine().SetExterminatingPoints(200);
    EXPECT_FALSE(Mine().CanPurchaseShopUnlock(AutoComplete, true));
}

TEST_F(PlayerExterminatingTest, StaysAsItIsWhenAMessageMakesNoSense)
{
    Mine().SetExterminatingPoints(200);
    Assign("thorn_boar");
    const int before = changed;
    game->Receive(ReceiveExterminatingAssignmentMessage{.StartCombat = true});
    for (const auto unlock : {None, ExterminatingShopUnlockType(9)})
        game->Receive(BuyExterminatingUnlockMessage{.UnlockType = unlock});
    EXPECT_TRUE(Mine().TaskIsCurrentAssignment("thorn_boar"));
    EXPECT_EQ(Mine().ExterminatingPoints(), 200);
    EXPECT_EQ(changed, before);

    int fights = 0;
    const auto starts = PlayerExterminating::OnStartCombat.Subscribe([&](const auto &) { ++fights; });
    for (const std::string monster : {"nobody", "reserved"}) { // An unknown and a disabled monster.
        Assign(monster, true);
        EXPECT_TRUE(Mine().TaskIsCurrentAssignment(monster));
        EXPECT_EQ(log.Count("Could not find UITaskCombat for task name " + monster), 1);
    }
    EXPECT_EQ(fights, 0);
}
