/*
 * Tests the popup with a clan member's profile and the requests for promotions. The profiles sent
 * by `Respond` don't say whose they are, so the popup has to match responses to its requests by
 * their order. The fixture signs in a player whose clan has two other members, and the tests play
 * the server by passing messages to `game.Receive`.
 */
#include <gtest/gtest.h>

#include "base/Record.h"
#include "messages/ClanMessages.h"
#include "screens/clan/ClanPopups.h"
#include "screens/clan/GuildMemberPopup.h"
#include "screens/clan/GuildRequests.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

namespace
{
/// The player is in a clan with Bo and Cy, who are online.
class GuildMemberPopupTest : public testing::Test
{
protected:
    GuildMemberPopupTest()
    {
        UseEnglish();
        RegisterClanPopups(game.popups);
    }

    static LoginDataMessage InClan()
    {
        auto snapshot = Snapshot(SamplePlayer());
        snapshot.GuildName = "Gulls";
        snapshot.Members = {
            {"Ann", {.IsOnline = true}}, {"Bo", {.IsOnline = true}}, {"Cy", {.IsOnline = true}}};
        return snapshot;
    }
    // The credits are the only thing that differs between responses, so they show which one the
    // popup used.
    void Respond(int credits)
    {
        game.Receive(ReceiveMemberProfileMessage{
            .SkillExperiencesJson = "{}", .EquipmentJson = "[]", .CreditsAccumulated = credits});
    }
    /// Returns the shown member's name and clan credits, for example `Cy 2`, or an empty string while the
    /// popup is closed.
    std::string ShownProfile() const
    {
        const auto &popup = *game.popups.GetPopup<GuildMemberPopup>();
        const auto credits = popup.credits.Text();
        // `rfind` keeps the space before the number, so `Cy` and ` 2` give `Cy 2`. The text is cut
        // only if the popup is open.
        return popup.IsOpen() ? popup.name.Text() + credits.substr(credits.rfind(' ')) : "";
    }

    // Initialized before the constructor's body, which needs `game.popups` to register the popups.
    SignedInPlayer game{InClan()};
};
} // namespace

TEST_F(GuildMemberPopupTest, MatchesEachResponseToItsMember)
{
    GuildMemberPopup::LoadAndOpen("Bo");
    GuildMemberPopup::LoadAndOpen("Cy");
    // Cy was chosen last, but the first response answers the request for Bo and must not be shown
    // as Cy's.
    Respond(1);
    EXPECT_EQ(ShownProfile(), "") << "the response belongs to Bo";
    Respond(2);
    EXPECT_EQ(ShownProfile(), "Cy 2");

    game.popups.CloseAllActivePopups();
    GuildMemberPopup::LoadAndOpen("Cy");
    // The error uses up the request for Cy. If it didn't, the next profile would be taken for Cy's
    // and Bo's popup would stay closed.
    game.Receive(ErrorMessage{.Error = ErrorType::GenericFailure});
    game.AcknowledgeRequests();
    GuildMemberPopup::LoadAndOpen("Bo");
    Respond(3);
    EXPECT_EQ(ShownProfile(), "Bo 3") << "an error is also a response";

    game.popups.CloseAllActivePopups();
    GuildMemberPopup::LoadAndOpen("Cy");
    // Waiting doesn't cancel a request: the one for Cy still claims the next response, and Bo gets
    // the one after it.
    Clock::Step(6);
    GuildMemberPopup::LoadAndOpen("Bo");
    Respond(4);
    EXPECT_EQ(ShownProfile(), "") << "the late response belongs to Cy";
    Respond(5);
    EXPECT_EQ(ShownProfile(), "Bo 5");
}

TEST_F(GuildMemberPopupTest, SendsAPromotionOnlyOnceUntilTheResponse)
{
    GuildRequests::Promote("Bo");
    game.sent.Take<PromoteGuildMemberMessage>();
    // Even after this wait the unanswered promotion blocks another one for Bo. Cy can still be
    // promoted, so the block applies per member.
    Clock::Step(6);
    GuildRequests::Promote("Bo");
    EXPECT_TRUE(game.sent.IsEmpty()) << "a second promotion would make Bo the leader";
    GuildRequests::Promote("Cy");
    game.sent.Take<PromoteGuildMemberMessage>();
    // The response lifts the block, and Bo can be promoted again.
    game.Receive(GuildMemberPromotedMessage{.PlayerName = "Bo", .NewRank = GuildRank::deputy});
    GuildRequests::Promote("Bo");
    game.sent.Take<PromoteGuildMemberMessage>();
}

TEST_F(GuildMemberPopupTest, ShowsClanActivitiesBeforeTasks)
{
    // Adds a mining task to every profile, so the expected texts prove that the clan activity
    // takes precedence. The two JSON members are filled with empty collections.
    const auto describe = [&](ReceiveMemberProfileMessage profile) {
        profile.SkillExperiencesJson = "{}";
        profile.EquipmentJson = "[]";
        profile.TaskType = TaskType::Mining;
        GuildMemberPopup::LoadAndOpen("Bo");
        game.Receive(profile);
        return game.popups.GetPopup<GuildMemberPopup>()->currentTask.Text();
    };
    EXPECT_EQ(describe({.InClanEvent = true}), "In a clan event");
    EXPECT_EQ(describe({.ActiveBossType = ClanEventBossType::MalignantSpider}),
              "In a fight against Malignant spider");
}
