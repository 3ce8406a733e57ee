#include "base/Log.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>
#include <sstream>

/// Runs in a separate process, so that the log limit is not used up for later tests.
TEST(LogTest, LimitsTheOutputPerMinute)
{
    const auto writeManyMessages = [] {
        std::ostringstream written;
        std::clog.rdbuf(written.rdbuf());
        for (int i = 0; i < 1000; ++i)
            Log::Warning("unknown name " + std::string(99'000, 'A'));
        const auto output = written.str();
        std::_Exit(output.starts_with("warning: unknown name AAA") && output.size() < 600'000 ? 0 : 1);
    };
    EXPECT_EXIT(writeManyMessages(), testing::ExitedWithCode(0), "");
}
