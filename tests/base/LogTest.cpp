#include "base/Log.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <iostream>
#include <sstream>

/// In a process of its own, or it would use up the log of all tests after it.
TEST(LogTest, NobodyFillsTheDiskByNonsense)
{
    const auto writeALot = [] {
        std::ostringstream written;
        std::clog.rdbuf(written.rdbuf());
        for (int i = 0; i < 1000; ++i)
            Log::Warning("unknown name " + std::string(99'000, 'A'));
        const auto output = written.str();
        std::_Exit(output.starts_with("warning: unknown name AAA") && output.size() < 600'000 ? 0 : 1);
    };
    EXPECT_EXIT(writeALot(), testing::ExitedWithCode(0), "");
}
