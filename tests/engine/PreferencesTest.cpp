/*
 * Checks the storage of settings and files in the application's data folder. Preferences are
 * changed in memory and written to `preferences.ini` by `Save` or, after a failure, by later clock
 * steps. PersistentData reads and replaces whole files below the same folder. The tests use the
 * real file system, so they remove obstacles that they have created.
 */
#include <gtest/gtest.h>

#include "engine/Clock.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"

TEST(Preferences, ReturnTheFallbackForMissingOrInvalidValues)
{
    // The text contains characters with a special meaning in INI files, such as quotes, brackets,
    // `;`, `=` and a line break, which must survive unchanged.
    Preferences::SetString("name", "Bo, \"the\" [Älter]\n@x;=%20");
    Preferences::SetInt("count", -7);
    EXPECT_EQ(Preferences::GetString("name"), "Bo, \"the\" [Älter]\n@x;=%20");
    EXPECT_EQ(Preferences::GetInt("count", 3), -7);
    EXPECT_EQ(Preferences::GetInt("name", 3), 3);
    EXPECT_EQ(Preferences::GetInt("absent", 3), 3);
    EXPECT_EQ(Preferences::GetString("absent", "none"), "none");

    Preferences::DeleteKey("count");
    EXPECT_FALSE(Preferences::HasKey("count"));
    Preferences::SetString("empty", "");
    // An empty string is a stored value, so it takes precedence over the fallback.
    EXPECT_TRUE(Preferences::HasKey("empty"));
    EXPECT_EQ(Preferences::GetString("empty", "none"), "");
}

TEST(PersistentData, ReplacesFilesCompletely)
{
    EXPECT_EQ(PersistentData::Read("new/folder/file.txt"), std::nullopt);
    ASSERT_TRUE(PersistentData::Write("new/folder/file.txt", "a long first text"));
    // The explicit length keeps the null byte. As this text is shorter than the first one,
    // leftovers of the old content would show up when it is read.
    ASSERT_TRUE(PersistentData::Write("new/folder/file.txt", std::string_view("b\0c", 3)));
    EXPECT_EQ(PersistentData::Read("new/folder/file.txt"), std::string("b\0c", 3));
    EXPECT_EQ(PersistentData::Read("new/folder"), std::nullopt);
    EXPECT_FALSE(PersistentData::Write("new/folder", "a folder is in the way"));
    PersistentData::Delete("new");
    EXPECT_FALSE(std::filesystem::exists(PersistentData::Folder() / "new"));
}

TEST(Preferences, ReportFailedSavesAndRetry)
{
    const auto file = PersistentData::Folder() / "preferences.ini";
    Preferences::SetString("name", "Ada");
    EXPECT_TRUE(Preferences::Save());
    std::filesystem::remove(file);
    // A folder that isn't empty now occupies the file's path, so saving must fail until it is
    // removed.
    create_directories(file / "in the way");
    Preferences::SetString("name", "Bo");
    EXPECT_FALSE(Preferences::Save());
    EXPECT_EQ(Preferences::GetString("name"), "Bo");
    // This retry fails too, and it has to plan another one, which succeeds once the folder is
    // gone.
    Clock::Step(60);
    remove_all(file);
    Clock::Step(60);
    EXPECT_NE(PersistentData::Read("preferences.ini").value_or("").find("name=Bo"), std::string::npos);
    // After the successful retry nothing may be left waiting for a frame.
    EXPECT_EQ(Clock::SecondsUntilNextFrame(), std::nullopt);
    EXPECT_TRUE(Preferences::Save());
}

TEST(PersistentData, RestrictsTheFolderToTheCurrentUser)
{
    using enum std::filesystem::perms;
    const auto permissions = [] { return status(PersistentData::Folder()).permissions(); };
    create_directories(PersistentData::Folder());
    // Opens the folder to everybody first, so that `Write` has to restrict a folder that already
    // exists.
    std::filesystem::permissions(PersistentData::Folder(), owner_all | group_all | others_all);
    PersistentData::Write("file.txt", "a key");
    EXPECT_EQ(permissions(), owner_all);
    PersistentData::Delete("file.txt");
}
