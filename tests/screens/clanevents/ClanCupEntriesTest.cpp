/*
 * Checks two entries of the clan cup screens: a tab that turns a task type into an objective and
 * hands it to a callback when clicked, and a standing entry that prints its score as given.
 */
#include <gtest/gtest.h>

#include "screens/clanevents/cup/ClanCupGlobalStandingEntry.h"
#include "screens/clanevents/cup/ClanCupObjectiveTabEntry.h"

TEST(ClanCupObjectiveTabEntry, ReportsTheClickedObjective)
{
    ViewModel parent;
    ClanCupObjectiveTabEntry tab(&parent);
    parent.SetActive(true);
    std::string pressed;
    tab.SetupTaskType(TaskType::Fishing, [&](ObjectiveType type, const std::string &objective) {
        pressed = EnumName(type) + " " + objective;
    });
    tab.button.click();
    EXPECT_EQ(pressed, "Skilling Fishing");
    EXPECT_EQ(tab.button.Icon(), "SkillTaskIcons/Fishing");

    EXPECT_FALSE(tab.IsSelected());
    tab.SetSelected(true);
    EXPECT_TRUE(tab.IsSelected());
    // The new callback replaces the first one, which would fill the text again.
    tab.SetupClickCallback([&](auto, auto &) { pressed.clear(); });
    tab.button.click();
    EXPECT_EQ(pressed, "");
}

TEST(ClanCupGlobalStandingEntry, ShowsTheScoreUnchanged)
{
    ViewModel parent;
    ClanCupGlobalStandingEntry entry(&parent);
    entry.Setup("Gannets", 3, "02:03.004");
    EXPECT_EQ(entry.clanName.Text(), "Gannets");
    EXPECT_EQ(entry.score.Text(), "02:03.004");
}
