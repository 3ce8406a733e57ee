/*
 * Checks how experience is rounded, limited, loaded and reported. Each test signs in through
 * `PlayerTest`, adds experience to a skill and compares the result. Events are recorded as text in
 * the order in which they fire, so the expected strings also fix that order.
 */
#include "base/Json.h"
#include "data/skilling/SkillManager.h"
#include "engine/Clock.h"
#include "tests/state/PlayerTest.h"

namespace
{
class PlayerSkillsTest : public PlayerTest
{
};
} // namespace

TEST_F(PlayerSkillsTest, RoundsGainsHalfToEven)
{
    // Gains are rounded to one decimal place. 0.25, 0.75 and 12.25 are exact halves and go to the
    // even digit: 0.2, 0.8 and 12.2. The others are not exact as floats: 0.05f is slightly above
    // its half and becomes 0.1, while 0.35f and 0.95f are slightly below and become 0.3 and 0.9. A
    // negative gain adds nothing.
    for (const auto &[gain, added] : {std::pair{0.04f, 0.0f},
                                      {-3, 0},
                                      {0.05f, 0.1f},
                                      {0.25f, 0.2f},
                                      {0.35f, 0.3f},
                                      {0.75f, 0.8f},
                                      {0.95f, 0.9f},
                                      {12.25f, 12.2f}}) {
        auto &skills = SignIn().Skills;
        skills.AddExperience(Skill::Mining, gain, false);
        // The expected float is widened to double, because 0.2f and the double 0.2 are different
        // numbers.
        EXPECT_EQ(skills.GetExperience(Skill::Mining), double(added)) << gain;
    }
}

TEST_F(PlayerSkillsTest, ReportsLevelsBelowTheMaximum)
{
    struct Case {
        int from, to;
        std::string events;
        size_t toasts;
    };
    RecordEvents("up", PlayerSkills::OnLevelUp);
    RecordEvents("levels", PlayerSkills::OnLevelsGained);
    RecordEvents("achieved", Achievements::OnEarned);
    RecordEvents("changed", PlayerSkills::OnExperienceChanged);
    // Two levels at once, from 9 to 11, give one `up` event. Reaching 120 gives achievements
    // instead of the level events. The toasts are not cleared between cases, so their number is a
    // running total.
    for (const auto &[from, to, events, toastsSoFar] : {
             Case{9, 9, "changed Mining", 0},
             Case{9, 11, "up, levels Mining 9 11, achieved FirstLevelUp, changed Mining", 0},
             Case{89, 90, "up, levels Mining 89 90, achieved FirstLevelUp, changed Mining", 1},
             Case{119, 120, "achieved MaxLevel, achieved BigLevel, changed Mining", 2},
         }) {
        sample.SetLevel(Skill::Mining, from);
        // The extra point makes the gain positive even when both levels are the same, as in the
        // first case.
        const int gain =
            SkillManager::GetExperienceForLevel(to) - SkillManager::GetExperienceForLevel(from) + 1;
        SignIn().Skills.AddExperience(Skill::Mining, float(gain), true);
        EXPECT_EQ(TakeEvents(), events);
        Clock::Step(0.5);
        EXPECT_EQ(Toasts().size(), toastsSoFar);
    }
}

TEST_F(PlayerSkillsTest, ReportsTheFullGainAtTheExperienceLimit)
{
    // There is room for one more point. The gain of 12.25 is rounded to 12.2 and reported in full,
    // although the total stops at 200,000,000.
    sample.Experiences.At(Skill::Mining) = 199'999'999;
    auto &skills = SignIn().Skills;
    RecordEvents("gained", PlayerSkills::OnExperienceGained);
    skills.AddExperience(Skill::Mining, 12.25, true);
    EXPECT_EQ(skills.GetExperience(Skill::Mining), 200'000'000);
    EXPECT_EQ(TakeEvents(), "gained Mining 12.2 1");
}

TEST_F(PlayerSkillsTest, OnlyAHealthLevelAddsHealth)
{
    auto &player = SignIn();
    player.ApplyDamage(7, false);
    // Mining gets the same amount as health does below, so the skill is the only difference. The
    // player had 10 health and is left with 3.
    player.Skills.AddExperience(Skill::Mining, 100, false);
    EXPECT_EQ(player.CurrentHealth(), 3);
    player.Skills.AddExperience(Skill::Health, 100, false);
    EXPECT_EQ(player.CurrentHealth(), 11);
}

TEST_F(PlayerSkillsTest, LoadsExperienceFromTheLoginData)
{
    auto &skills = SignIn().Skills;
    skills.DeserializeExperiences(R"({"Health":2000,"Mining":75.0})");
    EXPECT_EQ(skills.GetExperience(Skill::Health), 2000);
    skills.DeserializeExperiences(R"({"Health":0})");
    skills.DeserializeExperiences("");
    EXPECT_EQ(skills.GetTotalLevel(), 18 + 10 + 2);
    // An unknown skill name is an error and is not skipped.
    EXPECT_THROW(skills.DeserializeExperiences(R"({"Juggling":5})"), JsonError);
}
