/*
 * Checks that the lock names the missing upgrade, follows a change of language and disappears once
 * the upgrade is owned.
 */
#include "screens/player/UpgradeLock.h"

#include <gtest/gtest.h>

#include "engine/LocalizationManager.h"
#include "tests/Picture.h"
#include "tests/Texts.h"
#include "tests/state/SignedInPlayer.h"

TEST(UpgradeLock, NamesTheUpgradeUntilThePlayerOwnsIt)
{
    UseEnglish();
    SignedInPlayer game;
    ViewModel feature;
    UpgradeLock lock(&feature, UpgradeType::upgrade_toolbelt);
    feature.SetActive(true);
    EXPECT_TRUE(lock.IsActive());
    EXPECT_EQ(lock.icon.Icon(), "UpgradeIcons/upgrade_toolbelt");
    EXPECT_EQ(lock.text.Text(), "This needs the upgrade <b>" +
                                    LocalizationManager::GetLocalizedValue("upgrade_toolbelt") + "</b>.");
    TakePicture("upgrade-lock", lock.View(), {{"viewModel", QVariant::fromValue(&lock)}}, {320, 160});

    const auto inEnglish = lock.text.Text();
    UseLongTexts();
    // A step of zero seconds lets pending updates run without moving time on.
    Clock::Step(0);
    EXPECT_GT(lock.text.Text().size(), inEnglish.size()) << "the other language at once";

    game.upgrades.HandleNewUnlock(UpgradeType::upgrade_toolbelt, 1);
    // Hiding and showing the feature makes it active anew with the upgrade owned, and this time
    // the lock must stay inactive.
    feature.SetActive(false);
    feature.SetActive(true);
    EXPECT_FALSE(lock.IsActive());
}
