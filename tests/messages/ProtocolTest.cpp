/*
 * Checks the message code against JSON samples that are built independently of it. The first test
 * passes each sample to the entry of `AllMessages()` with the same name, which parses it and
 * writes it again. The second test reads the headers in src/messages as text and compares the
 * declarations found there with the same list.
 */
#include <gtest/gtest.h>

#include <QDirIterator>
#include <QRegularExpression>

#include "base/Json.h"
#include "tests/Project.h"
#include "tests/messages/AllMessages.h"
#include "tests/messages/Samples.h"

TEST(Protocol, ReadsAndWritesEveryMessageLikeTheServers)
{
    const Samples samples;
    EXPECT_EQ(samples.Messages.size(), AllMessages().size());
    for (const auto &sample : samples.Messages) {
        SCOPED_TRACE(sample.Name);
        const auto found = AllMessages().find(sample.Name);
        ASSERT_NE(found, AllMessages().end());
        const auto &[number, rewrite] = found->second;
        EXPECT_EQ(number, sample.Number);
        // The texts are compared, so member order, number format and escapes must match too.
        EXPECT_EQ(rewrite(ParseJson(sample.Full)), sample.Full);
        // Members that are absent get their default value, but a required nested record has none.
        const auto bare = ParseJson("{\"MsgType\":" + std::to_string(number) + "}");
        if (sample.HasNestedRecord)
            EXPECT_THROW(rewrite(bare), JsonError);
        else
            EXPECT_EQ(rewrite(bare), sample.Empty);
    }
}

/// Finds messages that are missing in AllMessages.cpp, or that have the same number as another message.
TEST(Protocol, ListsEveryMessage)
{
    const QRegularExpression declaration(R"(^struct (\w+) : ((?:Game|Chat)Message<\d+>))",
                                         QRegularExpression::MultilineOption);
    std::map<QString, std::string> known;
    for (QDirIterator headers(Project::Path("src/messages"), {"*.h"}); headers.hasNext();) {
        QFile header(headers.next());
        ASSERT_TRUE(header.open(QFile::ReadOnly));
        for (const auto &found : declaration.globalMatch(QString::fromUtf8(header.readAll()))) {
            const auto name = found.captured(1).toStdString();
            EXPECT_TRUE(AllMessages().contains(name)) << name << " is missing in AllMessages.cpp";
            // The key is the whole base type, such as `GameMessage<189>`, so a game message and a
            // chat message may share a number. If the key is taken, `emplace` returns the earlier
            // entry.
            const auto [other, isFree] = known.emplace(found.captured(2), name);
            EXPECT_TRUE(isFree) << name << " has the number of " << other->second;
        }
    }
    // Also finds listed messages that no header declares.
    EXPECT_EQ(known.size(), AllMessages().size());
}
