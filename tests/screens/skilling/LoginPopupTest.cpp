/*
 * Checks the popup that sums up what happened while the player was away. Most tests sign in,
 * register the popup and pass it a snapshot whose offline progress they have altered, then read
 * the resulting texts and rows. Two tests set up a single row directly, to check how gains and
 * levels are written.
 */
#include "screens/skilling/LoginPopup.h"

#include "data/skilling/SkillManager.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "tests/state/PlayerTest.h"

using LoginPopupTest = PlayerTest;

TEST_F(LoginPopupTest, SkipsInvalidPartsOfTheOfflineProgress)
{
    auto snapshot = Snapshot(sample);
    SignIn(snapshot);
    game->popups.Register<LoginPopup>();
    // The lists disagree in length on purpose. Ore has no amount, so nothing counts as received.
    // Of the lost items, tin has amount 0, 99999 is unknown and gold has no amount, which leaves 7
    // coal. The 30 skills and 25 experiences yield 20 rows.
    snapshot.SkillingOfflineProgress = {.ReceivedItemIds = {Ore},
                                        .ItemsLost = {Tin, 99999, Coal, Gold},
                                        .ItemsLostAmounts = {0, 1, 7},
                                        .OfflineProgressSkills = std::vector(30, Skill::Mining),
                                        .OfflineExperiences = std::vector(25, 0.0f)};
    auto &popup = game->popups.SetupHardPopup<LoginPopup>();
    popup.Initialize(snapshot);
    EXPECT_EQ(popup.description.Text(), GetLocalizedValue("offline_duration_low", "0", "8"));
    auto &work = popup.skillingProgress;
    EXPECT_FALSE(work.receivedHeader.IsVisible());
    EXPECT_TRUE(work.lostHeader.IsVisible());
    ASSERT_EQ(work.lost.Size(), 1u);
    EXPECT_EQ(work.lost[0].ItemAmount(), 7);
    ASSERT_EQ(work.skills.Size(), 20u);
    EXPECT_EQ(work.skills[0].experience.Text(), "0 XP (1 - 1)");

    // This snapshot has no offline progress, and the rows of the previous one must not remain.
    popup.Initialize(Snapshot(sample));
    EXPECT_EQ(work.lost.Size() + work.skills.Size(), 0u) << "left from the last sign-in";
}

TEST_F(LoginPopupTest, ShowsNoExactHoursAfterAVeryLongAbsence)
{
    SignIn();
    game->popups.Register<LoginPopup>();
    auto &popup = game->popups.SetupHardPopup<LoginPopup>();
    auto snapshot = Snapshot(sample);
    snapshot.SkillingOfflineProgress.emplace();
    // 255 is the largest value that fits the 8-bit field, so it gets the other text; 254 is still
    // shown as an exact duration.
    for (const auto &[hours, text] : {std::pair(254, "offline_duration"), {255, "offline_duration_low"}}) {
        snapshot.OfflineHours = std::uint8_t(hours);
        popup.Initialize(snapshot);
        EXPECT_EQ(popup.description.Text(), GetLocalizedValue(text, std::to_string(hours), "8"));
    }
}

TEST_F(LoginPopupTest, AbbreviatesExperienceFromAThousand)
{
    LoginPopupLevelsGainedEntry entry;
    // The limit applies to the value before rounding: 999.6 is written in full as 1,000, while
    // 1000 becomes 1K.
    for (const auto &[experience, text] : {std::pair(999.6f, "1,000"), {1000.0f, "1K"}}) {
        entry.SetupExperience(Skill::Magic, experience);
        EXPECT_EQ(entry.gain.Text(), text);
    }
    entry.SetupLevels(Skill::Magic, 3, 5);
    EXPECT_EQ(entry.gain.Text(), "3 - 5");
}

TEST_F(LoginPopupTest, ShowsTheExactLevelBeforeTheGain)
{
    // As a float the gain is about 0.003 larger than as a double. Plain subtraction from the total
    // would therefore land just below level 90, yet the row must start at 90.
    const double previousExperience = SkillManager::GetExperienceForLevel(90), gain = 123'456.7;
    sample.Experiences.Set(Skill::Carpentry, previousExperience + gain);
    SignIn(Snapshot(sample));
    LoginPopupSkill row;
    row.Setup(Skill::Carpentry, float(gain));
    EXPECT_NE(row.experience.Text().find("(90 - "), std::string::npos) << row.experience.Text();
}
