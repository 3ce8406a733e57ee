#include <gtest/gtest.h>

#include "base/Json.h"
#include "tests/messages/AllMessages.h"
#include "tests/messages/Samples.h"

TEST(Protocol, EveryMessageReadsAndWritesAsTheServersDo)
{
    const Samples samples;
    EXPECT_EQ(samples.Messages.size(), AllMessages().size());
    for (const auto &sample : samples.Messages) {
        SCOPED_TRACE(sample.Name);
        const auto found = AllMessages().find(sample.Name);
        ASSERT_NE(found, AllMessages().end());
        const auto &[number, rewrite] = found->second;
        EXPECT_EQ(number, sample.Number);
        EXPECT_EQ(rewrite(ParseJson(sample.Full)), sample.Full);
        const auto bare = ParseJson("{\"MsgType\":" + std::to_string(number) + "}");
        if (sample.NeedsRecord)
            EXPECT_THROW(rewrite(bare), JsonError);
        else
            EXPECT_EQ(rewrite(bare), sample.Empty);
    }
}
