/*
 * Checks how SettingsManager turns stored preferences into settings: the defaults when nothing is
 * stored, the frame rate taken from the game data, and the text form of the muted messages.
 * Preferences and SettingsDatabase are shared by all tests, so a test that relies on missing
 * values deletes the preferences first, and one that replaces the settings loads the sample data
 * again at the end.
 */
#include <gtest/gtest.h>

#include "data/settings/SettingsDatabase.h"
#include "data/settings/SettingsManager.h"
#include "engine/Preferences.h"
#include "server/SampleData.h"

using enum TogglableSoftMessagePopupType;
using Types = std::set<TogglableSoftMessagePopupType>;

TEST(SettingsManager, HasDefaultsOnANewDevice)
{
    Preferences::DeleteAll();
    SampleData::Load(); // other tests may have changed the settings
    EXPECT_TRUE(SettingsManager::IsProfanityFilterEnabled());
    EXPECT_TRUE(SettingsManager::OfflineProgressNotificationsEnabled());
    EXPECT_TRUE(SettingsManager::RetentionNotificationsEnabled());
    EXPECT_EQ(SettingsManager::GetFPSTarget(), 60);
    EXPECT_EQ(SettingsManager::GetBrightnessPower(), 65);
    EXPECT_TRUE(SettingsManager::IsScreenSleepPreventionEnabled());
    EXPECT_EQ(SettingsManager::GetBlockedSoftMessageTypes(), Types());
    EXPECT_FALSE(SettingsManager::DontShowLootPopupInCombat());
    EXPECT_FALSE(SettingsManager::DontShowLootPopupInClanBossFight());
}

TEST(SettingsManager, UsesTheFrameRateOfTheGameDataUntilThePlayerChoosesOne)
{
    Preferences::DeleteAll();
    SettingsDatabase::Initialize(SharedSettings(), ClientSettings{.DefaultFpsTarget = 45});
    EXPECT_EQ(SettingsManager::GetFPSTarget(), 45);
    // A stored value takes precedence over the 45 from the game data.
    Preferences::SetInt("fpsLock", 30);
    EXPECT_EQ(SettingsManager::GetFPSTarget(), 30);
    SampleData::Load();
}

TEST(SettingsManager, AnyNumberExceptZeroPreventsScreenSleep)
{
    // The same number has opposite effects: 2 turns the sleep prevention on but does not count as
    // on for the profanity filter.
    Preferences::SetInt("screenSleepPrevention", 2);
    Preferences::SetInt("chatProfanityFilter", 2);
    EXPECT_TRUE(SettingsManager::IsScreenSleepPreventionEnabled());
    EXPECT_FALSE(SettingsManager::IsProfanityFilterEnabled());
}

TEST(SettingsManager, SavesMutedMessagesByName)
{
    // The names are saved in the order of the set, not in the order given here.
    SettingsManager::SetBlockedSoftMessageTypes({rare_monster_drop, clan_member_logged_in});
    EXPECT_EQ(Preferences::GetString("blockedSoftMessageTypes"), "clan_member_logged_in,rare_monster_drop");
    EXPECT_TRUE(SettingsManager::IsSoftMessageBlocked(rare_monster_drop));

    // The empty entry is skipped, the spelling with capitals adds no further type, and the number
    // 3 is read as clan_member_logged_out.
    Preferences::SetString("blockedSoftMessageTypes", "rare_monster_drop,,Rare_Monster_Drop,3");
    EXPECT_EQ(SettingsManager::GetBlockedSoftMessageTypes(),
              Types({clan_member_logged_out, rare_monster_drop}));
    // An empty set has to overwrite the stored names, or the messages would stay muted.
    SettingsManager::SetBlockedSoftMessageTypes({});
    EXPECT_FALSE(SettingsManager::IsSoftMessageBlocked(rare_monster_drop));
}
