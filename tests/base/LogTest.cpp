#include "base/Log.h"

#include <gtest/gtest.h>

TEST(LogTest, NobodyFillsTheDiskByNonsense)
{
    testing::internal::CaptureStderr();
    for (int i = 0; i < 1000; ++i)
        Log::Warning("unknown name " + std::string(99'000, 'A'));
    const auto output = testing::internal::GetCapturedStderr();
    EXPECT_TRUE(output.starts_with("warning: unknown name AAA"));
    EXPECT_LT(output.size(), 600'000u);
}
