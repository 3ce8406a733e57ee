/*
 * Checks that an open profile panel follows changes to the clan house and the display name.
 */
#include "screens/player/ProfilePanel.h"

#include <gtest/gtest.h>

#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/text/Markup.h"

TEST(ProfilePanel, ShowsTheClanHouseBoostAndTheNewName)
{
    UseEnglish();
    SignedInPlayer game;
    game.clan.OurGuild.emplace();
    ViewModel root;
    ProfilePanel page(&root);
    root.SetActive(true);
    EXPECT_EQ(page.clanBoost.Text(), "Clan: 0%");
    // Without a house the boost is 0%; house 1 gives 4%.
    game.clan.OurGuild->SetHouseId(1);
    GuildManager::OnGuildDetailsChanged();
    Clock::Step(0.01);
    EXPECT_EQ(page.clanBoost.Text(), "Clan: 4%");

    // A reply without `Success` must leave the old name in place.
    game.Receive(DisplayNameChangeMessage{.NewDisplayName = "Bo"});
    EXPECT_EQ(page.username.Text(), "Ann");
    // The tag in the name has to appear as text, not as formatting.
    game.Receive(DisplayNameChangeMessage{.NewDisplayName = "<b>Annika", .Success = true});
    Clock::Step(0.01);
    EXPECT_EQ(page.username.Text(), Markup::Escape("<b>Annika"));
}
