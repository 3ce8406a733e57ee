/*
 * Checks that clan search entries which are already set up follow a change of language. Two
 * entries under one parent are filled through different setup methods, so both layouts are
 * covered. The language is then switched without calling the setup methods again.
 */
#include "screens/clan/ClanRecruitmentEntry.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

/// Search results stay in their list when the language changes, so their texts must be updated.
TEST(ClanRecruitmentEntryTest, UpdatesItsTextsWhenTheLanguageChanges)
{
    using LocalizationManager::GetLocalizedValue;
    UseEnglish();
    const SignedInPlayer game;
    const MostActiveClanResult clan{.Name = "Terns", .ActivityScore = 50, .IsRecruiting = true};
    ViewModel parent;
    ClanRecruitmentEntry line(&parent), column(&parent);
    line.SetupGuildPageEntry(clan);
    column.Setup(clan, "panel");
    parent.SetActive(true);
    // Kept to prove later that the text really changed, and that the two languages don't just
    // share a word.
    const auto yes = column.recruiting.Text();
    EXPECT_EQ(line.activity.Text(), "Activity: 50/100");

    UseLongTexts();
    // The entries are read after a clock step, which needs no time to pass for the update.
    Clock::Step(0);
    EXPECT_EQ(line.activity.Text(), GetLocalizedValue("activity") + ": 50/100");
    EXPECT_EQ(column.recruiting.Text(), GetLocalizedValue("yes"));
    EXPECT_NE(column.recruiting.Text(), yes);
}
