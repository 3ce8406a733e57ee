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
    void Answer(int credits)
    {
        game.Receive(ReceiveMemberProfileMessage{
            .SkillExperiencesJson = "{}", .EquipmentJson = "[]", .CreditsAccumulated = credits});
    }
    /// Returns for example `Cy 2`, or an empty string while the popup is closed.
    std::string Shown() const
    {
        const auto &popup = *game.popups.GetPopup<GuildMemberPopup>();
        const auto credits = popup.credits.Text();
        return popup.IsOpen() ? popup.name.Text() + credits.substr(credits.rfind(' ')) : "";
    }

    SignedInPlayer game{InClan()};
};
} // namespace

TEST_F(GuildMemberPopupTest, ShowsEachMemberWithHisOwnProfile)
{
    GuildMemberPopup::Load("Bo");
    GuildMemberPopup::Load("Cy");
    Answer(1);
    EXPECT_EQ(Shown(), "") << "that was Bo's";
    Answer(2);
    EXPECT_EQ(Shown(), "Cy 2");

    game.popups.CloseAllActivePopups();
    GuildMemberPopup::Load("Cy");
    game.Receive(ErrorMessage{.Error = ErrorType::GenericFailure});
    game.AcknowledgeRequests();
    GuildMemberPopup::Load("Bo");
    Answer(3);
    EXPECT_EQ(Shown(), "Bo 3") << "a refusal is an answer, too";

    game.popups.CloseAllActivePopups();
    GuildMemberPopup::Load("Cy");
    Clock::Step(6);
    GuildMemberPopup::Load("Bo");
    Answer(4);
    EXPECT_EQ(Shown(), "") << "a late answer is still Cy's";
    Answer(5);
    EXPECT_EQ(Shown(), "Bo 5");
}

TEST_F(GuildMemberPopupTest, PromotesOnceUntilTheServerHasAnswered)
{
    GuildRequests::Promote("Bo");
    game.sent.Take<PromoteGuildMemberMessage>();
    Clock::Step(6);
    GuildRequests::Promote("Bo");
    EXPECT_TRUE(game.sent.IsEmpty()) << "it would make him the leader";
    GuildRequests::Promote("Cy");
    game.sent.Take<PromoteGuildMemberMessage>();
    game.Receive(GuildMemberPromotedMessage{.PlayerName = "Bo", .NewRank = GuildRank::deputy});
    GuildRequests::Promote("Bo");
    game.sent.Take<PromoteGuildMemberMessage>();
}

TEST_F(GuildMemberPopupTest, TellsWhatTheClanDoesTogetherBeforeAnyTask)
{
    const auto describe = [&](ReceiveMemberProfileMessage profile) {
        profile.SkillExperiencesJson = "{}";
        profile.EquipmentJson = "[]";
        profile.TaskType = TaskType::Mining;
        GuildMemberPopup::Load("Bo");
        game.Receive(profile);
        return game.popups.GetPopup<GuildMemberPopup>()->currentTask.Text();
    };
    EXPECT_EQ(describe({.InClanEvent = true}), "In a clan event");
    EXPECT_EQ(describe({.ActiveBossType = ClanEventBossType::MalignantSpider}),
              "In a fight against Malignant spider");
}
