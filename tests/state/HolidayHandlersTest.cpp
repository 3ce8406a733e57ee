
/*
 * Sends holiday messages to a signed-in player and checks the currency, the toasts and the
 * experience that result. The fixture moves the game's date into the sample event, and tests move
 * it past the event to see which messages still count. Drops depend on a running event, while
 * donations only need an event to exist in the game data.
 */
#include <gtest/gtest.h>

#include "data/holiday/HolidayEventDatabase.h"
#include "engine/GameTime.h"
#include "messages/HolidayMessages.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/SoftPopupManager.h"

namespace
{
constexpr int Lantern = 802;

/// Sets the date to the holiday event of the sample data.
class HolidayHandlersTest : public testing::Test
{
protected:
    HolidayHandlersTest()
    {
        GameTime::Set(DateTime(2030, 6, 10));
        toasts.SetActive(true);
    }
    // The date is shared by the whole process, so it has to be restored for the tests that follow.
    ~HolidayHandlersTest() override { GameTime::Reset(); }

    std::int64_t Lanterns() const { return game.player.Inventory.GetItemAmount(Lantern); }

    SignedInPlayer game;
    SoftPopupManager toasts;
};
} // namespace

TEST_F(HolidayHandlersTest, ShowsAToastAboutADropAfterADelay)
{
    game.Receive(HolidayEventReceiveCurrencyDrop{.Amount = 15'000});
    EXPECT_EQ(Lanterns(), 15'000);
    // The currency arrives at once, but the toast takes about a second: none after 0.9 s, one
    // after 1.1 s.
    Clock::Step(0.9);
    EXPECT_EQ(toasts.activeMessages.Size(), 0u);
    Clock::Step(0.2);
    EXPECT_EQ(toasts.activeMessages.Size(), 1u);

    // Amounts of zero or less change neither the currency nor the toasts.
    for (const int amount : {0, -5})
        game.Receive(HolidayEventReceiveCurrencyDrop{.Amount = amount});
    GameTime::Set(DateTime(2030, 12, 31, 23, 59, 30)); // No event covers the last minute of the year.
    game.Receive(HolidayEventReceiveCurrencyDrop{.Amount = 100});
    // Waits longer than the toast delay, so a toast for one of the ignored drops would have shown
    // up by now.
    Clock::Step(1.1);
    EXPECT_EQ(Lanterns(), 15'000);
    EXPECT_EQ(toasts.activeMessages.Size(), 1u);
}

TEST_F(HolidayHandlersTest, AppliesADonationAfterTheEventHasEnded)
{
    int confirmed = 0;
    const auto counting =
        NetworkEvents::OnDonationConfirmationMessageReceived.Subscribe([&](const auto &) { ++confirmed; });
    game.Receive(HolidayEventReceiveCurrencyDrop{.Amount = 15'000});
    GameTime::Set(DateTime(2030, 12, 31, 23, 59, 30));
    game.Receive(DonateCurrencyToHolidayEventMessage{.Amount = 10'000});
    EXPECT_EQ(Lanterns(), 5000);
    EXPECT_EQ(confirmed, 1);

    // With no event left, the donation is ignored: nothing is taken and no confirmation is raised.
    HolidayEventDatabase::EventInfos.Clear(); // Simulates game data without events.
    game.Receive(DonateCurrencyToHolidayEventMessage{.Amount = 5000});
    EXPECT_EQ(Lanterns(), 5000);
    EXPECT_EQ(confirmed, 1);
    // The event data is global, so it is loaded again for later tests.
    SampleData::Load();
}

TEST_F(HolidayHandlersTest, AddsClaimedExperienceOfKnownSkills)
{
    // Skill 99 and `None` are skipped without losing the experience for Mining next to them.
    game.Receive(ClaimPlayerBankedHolidayExperiencesMessage{
        .BankedExperiences =
            OrderedMap<Skill, float>{{Skill(99), 5}, {Skill::Mining, 11}, {Skill::None, 7}}});
    EXPECT_EQ(game.player.Skills.GetExperience(Skill::Mining), 11);
    // Skills may also arrive by name. The unknown name is skipped and Mining grows from 11 to 15.
    const auto named = ParseJson(R"({"BankedExperiences": {"Sailing": 5, "Mining": 4}})");
    EXPECT_TRUE(MessageHandlers::Run(ClaimPlayerBankedHolidayExperiencesMessage::Type, named));
    EXPECT_EQ(game.player.Skills.GetExperience(Skill::Mining), 15);
    game.Receive(ClaimPlayerBankedHolidayExperiencesMessage());
    EXPECT_EQ(game.player.Skills.GetExperience(Skill::Mining), 15);
    EXPECT_FALSE(game.Message().empty());
}
