/*
 * Checks that an open invitation closes once the player's own party starts an event, even if that
 * event is for another skill than the one on offer.
 */
#include "screens/clanevents/events/MinigameInvitationPopup.h"

#include <gtest/gtest.h>

#include "engine/GameTime.h"
#include "screens/clanevents/ClanEventPopups.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/OpenPopup.h"

TEST(MinigameInvitationPopupTest, ClosesWhenTheOwnPartyStartsAnEvent)
{
    SignedInPlayer game;
    RegisterClanEventPopups(game.popups);
    const auto now = GameTime::Now();
    game.clanEvent.Offer(Skill::Mining, now + std::chrono::minutes(5));
    const auto &popup = Popups::Open<MinigameInvitationPopup>();
    ASSERT_TRUE(popup.IsOpen());
    // The offer was for Mining, but Fishing starts, with Ann in the party.
    game.clanEvent.StartGame({.Skill = Skill::Fishing,
                              .EventType = ClanEventType::Gathering,
                              .StartTime = now,
                              .EndTime = now + std::chrono::minutes(10)},
                             {{.Username = "Ann"}});
    EXPECT_FALSE(popup.IsOpen());
}
