/*
 * Exercises saved login profiles from writing to reading: each profile becomes a JSON file named
 * after its username, and loading returns the newest first. The fixture selects the production
 * deployment before a test and deletes the stored profiles after it, since both outlive the
 * fixture object. Tests save through the fixture and inspect either the loaded names or the raw
 * file. The last test covers the decryption of a remembered password on its own.
 */
#include <gtest/gtest.h>

#include "base/SimpleEncryption.h"
#include "engine/DeploymentConfig.h"
#include "engine/PersistentData.h"
#include "screens/lobby/SavedProfiles.h"
#include "session/RememberedLogin.h"

namespace
{
class SavedProfilesTest : public testing::Test
{
protected:
    SavedProfilesTest() { SetActiveDeployment({.Target = DeploymentTarget::Production}); }
    ~SavedProfilesTest() override { PersistentData::Delete("SavedProfiles"); }

    static void Save(const std::string &username, std::int64_t ticks)
    {
        SavedProfiles::Save({username, "sealed", "a@xy.co", ticks});
    }
    static std::string Names()
    {
        std::string names;
        for (const auto &profile : SavedProfiles::Load())
            names += profile.Username;
        return names;
    }
};
} // namespace

TEST_F(SavedProfilesTest, SavesAllFieldsWithoutLosingPrecision)
{
    // The ticks exceed 2^53, so a detour through a double would lose the final 1.
    Save("Ysolde Färrow", 638764272000000001);
    EXPECT_EQ(PersistentData::Read("SavedProfiles/Ysolde Färrow.json"),
              R"({"Username":"Ysolde Färrow","Password":"sealed","Email":"a@xy.co",)"
              R"("LoginTimeTicks":638764272000000001})");
    EXPECT_EQ(SavedProfiles::Load().at(0).LoginTimeTicks, 638764272000000001);
}

TEST_F(SavedProfilesTest, KeepsTheFourNewest)
{
    // The second save of "a" replaces its first, which leaves e=6, a=5, d=4, c=3 and b=2. The
    // oldest, "b", is dropped.
    for (int ticks = 0; const char *name : {"a", "b", "c", "d", "a", "e"})
        Save(name, ++ticks);
    EXPECT_EQ(Names(), "eadc");
}

TEST_F(SavedProfilesTest, DeletesCorruptFilesButLeavesOtherDeploymentsAlone)
{
    Save("a", 1);
    SetActiveDeployment({.Target = DeploymentTarget::Stage});
    Save("b", 1);
    SetActiveDeployment({.Target = DeploymentTarget::Production});
    for (const char *text :
         {" \n", "{\"Username\":", "[]", "{}", R"({"Email":"a@xy.co","LoginTimeTicks":-1})"}) {
        PersistentData::Write("SavedProfiles/broken.json", text);
        // Loading is what deletes the broken file, so this call must come before the check that
        // the file is gone.
        EXPECT_EQ(Names(), "a") << text;
        EXPECT_FALSE(PersistentData::Read("SavedProfiles/broken.json")) << text;
    }
    EXPECT_TRUE(PersistentData::Read("SavedProfiles/Stage/b.json"));
}

TEST_F(SavedProfilesTest, NoUsernameCanOverwriteAnotherFile)
{
    Save("../a.b\\:*?\"<>|%\n.", 9);
    // Only the first and last dots are escaped; inner dots stay as they are.
    EXPECT_TRUE(PersistentData::Read("SavedProfiles/%2E.%2Fa.b%5C%3A%2A%3F%22%3C%3E%7C%25%0A%2E.json"));

    // This file claims the username "a" under another file name. It must go even though the four
    // files are within the limit.
    PersistentData::Write("SavedProfiles/liar.json", LobbyProfile{"a", "", "a@xy.co", 1}.ToJson());
    for (const char *name : {"a", "b", "c"})
        Save(name, 5);
    EXPECT_FALSE(PersistentData::Read("SavedProfiles/liar.json"));
    EXPECT_TRUE(PersistentData::Read("SavedProfiles/a.json"));
}

TEST(RememberedPassword, IsRejectedUnlessItDecryptsToText)
{
    EXPECT_EQ(DecryptPassword(EncryptPassword("pässword")), "pässword");
    EXPECT_FALSE(DecryptPassword("damaged"));
    // These bytes decrypt correctly but are not valid UTF-8.
    EXPECT_FALSE(DecryptPassword(EncryptPassword("\xff\x90 rubbish")));
    EXPECT_FALSE(DecryptPassword(SimpleEncryption::Encrypt("password", "another phrase")));
}
