/*
 * Checks that signing in sets the guest status from the account, and that the verification event
 * is raised only when a guest becomes registered.
 */
#include "state/account/GuestModeManager.h"

#include "tests/state/PlayerTest.h"

using GuestModeManagerTest = PlayerTest;

TEST_F(GuestModeManagerTest, ReportsOnlyARegistrationDuringPlay)
{
    int verifications = 0;
    const auto verified = GuestModeManager::OnAccountVerified.Subscribe([&] { ++verifications; });
    SignIn();
    EXPECT_FALSE(game->guestMode.IsGuest());

    sample.IsVerified = false;
    SignIn();
    EXPECT_TRUE(game->guestMode.IsGuest());
    // Still a guest afterwards, so no event may follow.
    game->guestMode.UpdateGuestStatus(true, true);
    EXPECT_EQ(verifications, 0);

    game->guestMode.UpdateGuestStatus(false, true);
    EXPECT_FALSE(game->guestMode.IsGuest());
    EXPECT_EQ(verifications, 1);
}
