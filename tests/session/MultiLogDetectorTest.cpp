#include <gtest/gtest.h>

#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/PersistentData.h"
#include "session/MultiLogDetector.h"

namespace
{
class MultiLogDetectorTest : public testing::Test
{
protected:
    MultiLogDetectorTest()
    {
        SetActiveDeployment({.Target = DeploymentTarget::Production});
        GameTime::Set(DateTime(2025, 3, 1, 12));
    }
    ~MultiLogDetectorTest() override
    {
        GameTime::Reset();
        PersistentData::Delete(MultiLogDetector::FileName);
    }
};
} // namespace

TEST_F(MultiLogDetectorTest, BlocksTheFourthAccountOfADay)
{
    for (const char *email : {"Ada@xy.co", "ada@XY.co", "a|b@xy.co", "c@xy.co"}) {
        EXPECT_FALSE(MultiLogDetector::ShouldBlockLogin("d@xy.co"));
        MultiLogDetector::SaveEmailToFile(email);
    }
    EXPECT_EQ(PersistentData::Read(MultiLogDetector::FileName),
              "ada@xy.co|2025-03-01 12:00:00\na|b@xy.co|2025-03-01 12:00:00\nc@xy.co|2025-03-01 12:00:00\n");
    EXPECT_TRUE(MultiLogDetector::ShouldBlockLogin("d@xy.co"));
    EXPECT_TRUE(MultiLogDetector::ShouldBlockLogin(""));
    EXPECT_FALSE(MultiLogDetector::ShouldBlockLogin("ADA@xy.co"));

    GameTime::Set(DateTime(2025, 3, 2));
    EXPECT_FALSE(MultiLogDetector::ShouldBlockLogin("d@xy.co"));
    EXPECT_EQ(MultiLogDetector::GetSavedEmailsCount(), 3);
    MultiLogDetector::SaveEmailToFile("d@xy.co");
    EXPECT_EQ(MultiLogDetector::GetSavedEmailsCount(), 1);
}

TEST_F(MultiLogDetectorTest, CountsOnlyInProduction)
{
    SetActiveDeployment({.Target = DeploymentTarget::Stage});
    MultiLogDetector::SaveEmailToFile("a@xy.co");
    EXPECT_FALSE(PersistentData::Read(MultiLogDetector::FileName));
    PersistentData::Write(MultiLogDetector::FileName,
                          "a@xy.co|2025-03-01 12:00:00\nb@xy.co|2025-03-01 12:00:00\n"
                          "c@xy.co|2025-03-01 12:00:00\nnonsense\nd@xy.co|soon\n");
    EXPECT_FALSE(MultiLogDetector::ShouldBlockLogin("e@xy.co"));
    EXPECT_EQ(MultiLogDetector::GetSavedEmailsCount(), 3);
}
