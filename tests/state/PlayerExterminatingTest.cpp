/*
 * Tests how the player's exterminating state follows local kills and server messages. The fixture
 * signs in and then counts change notifications; the tests send assignment, completion and
 * purchase messages through `game->Receive` and read the result back from `player.Exterminating`.
 * Kills are counted locally, while completions and purchases take effect when their message
 * arrives.
 */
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
        // Signing in comes before subscribing, so changes raised during the sign-in are not
        // counted.
        SignIn();
        changes = PlayerExterminating::OnStateChanged.Subscribe([this] { ++changed; });
    }
    PlayerExterminating &GetExterminating() { return game->player.Exterminating; }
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

TEST_F(PlayerExterminatingTest, CountsOnlyKillsOfTheAssignedMonster)
{
    const JobTask boar{.Name = "thorn_boar", .EnemyHealth = 25}, other{.Name = "turkey", .EnemyHealth = 25};
    // This kill precedes any assignment and must leave no trace: the final count below is 3, not
    // 4.
    GetExterminating().AddKills(boar, 1, 1);
    Assign("thorn_boar");
    GetExterminating().AddKills(other, 1, 1);
    // Neither the assignment itself nor the kill of another monster raises a change.
    EXPECT_EQ(changed, 0);
    // Three kills against the two required show that the count runs past the requirement, with one
    // notification per kill.
    for (int kill = 0; kill < 3; ++kill)
        GetExterminating().AddKills(boar, 1, 1);
    EXPECT_EQ(changed, 3);
    EXPECT_EQ(GetExterminating().CurrentAssignment()->KillsAcquired,
              3); // Only the server completes an assignment.
    EXPECT_EQ(game->player.Skills.GetExperience(Skill::Exterminating), 36);

    game->Receive(CompleteExterminatingAssignmentMessage{.MonsterName = "thorn_boar", .AwardedPoints = 5});
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 5);
    EXPECT_FALSE(GetExterminating().CurrentAssignment());
    EXPECT_NE(game->Message(), "");
    // 5 + 2'147'483'647 does not fit into an `int`, so the sum has to stop at the maximum instead
    // of wrapping round.
    game->Receive(CompleteExterminatingAssignmentMessage{.AwardedPoints = 2'147'483'647});
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 2'147'483'647) << "the maximum number of points";
}

TEST_F(PlayerExterminatingTest, AppliesAPurchaseWhenTheServerConfirmsIt)
{
    EXPECT_FALSE(GetExterminating().CanPurchaseShopUnlock(CancelTask, false));
    EXPECT_EQ(game->Message(), "");
    GetExterminating().SetExterminatingPoints(200);
    // `CancelTask` is sold in the shop and cancels the current assignment. Without an assignment, an error is
    // shown, although the argument `notifyOnFailure` is false.
    EXPECT_FALSE(GetExterminating().CanPurchaseShopUnlock(CancelTask, false));
    EXPECT_NE(game->Message(), "");
    Assign("thorn_boar");
    EXPECT_TRUE(GetExterminating().CanPurchaseShopUnlock(CancelTask, true));
    // The check is only a query: the points go down when the purchase message arrives.
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 200);

    game->Receive(BuyExterminatingUnlockMessage{.UnlockType = CancelTask});
    // The price is 15 (200 to 185); `AutoComplete` below costs 150 (185 to 35).
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 185);
    EXPECT_FALSE(GetExterminating().CurrentAssignment());
    EXPECT_FALSE(GetExterminating().ItemIsPurchased(CancelTask)); // Can be bought repeatedly.

    game->Receive(BuyExterminatingUnlockMessage{.UnlockType = AutoComplete});
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 35);
    EXPECT_TRUE(GetExterminating().ItemIsPurchased(AutoComplete));
    GetExterminating().SetExterminatingPoints(200);
    // 200 points would cover the price of 150, so the refusal comes from the unlock being owned
    // already.
    EXPECT_FALSE(GetExterminating().CanPurchaseShopUnlock(AutoComplete, true));
}

TEST_F(PlayerExterminatingTest, IgnoresInvalidMessages)
{
    GetExterminating().SetExterminatingPoints(200);
    Assign("thorn_boar");
    // Comparing with a saved count keeps changes raised by the setup above out of the check.
    const int before = changed;
    game->Receive(ReceiveExterminatingAssignmentMessage{.StartCombat = true});
    for (const auto unlock : {None, ExterminatingShopUnlockType(9)})
        game->Receive(BuyExterminatingUnlockMessage{.UnlockType = unlock});
    EXPECT_TRUE(GetExterminating().TaskIsCurrentAssignment("thorn_boar"));
    EXPECT_EQ(GetExterminating().ExterminatingPoints(), 200);
    EXPECT_EQ(changed, before);

    int fights = 0;
    const auto starts = PlayerExterminating::OnStartCombat.Subscribe([&](const auto &) { ++fights; });
    // The loop variable has to be a `std::string`: the elements are `const char *`, and a literal
    // cannot be joined to one with `+`.
    for (const std::string monster : {"nobody", "reserved"}) { // An unknown and a disabled monster.
        // The assignment is stored even though its combat cannot start; the failure shows as one
        // log line and no `OnStartCombat`.
        Assign(monster, true);
        EXPECT_TRUE(GetExterminating().TaskIsCurrentAssignment(monster));
        EXPECT_EQ(log.Count("Could not find UITaskCombat for task name " + monster), 1);
    }
    EXPECT_EQ(fights, 0);
}
