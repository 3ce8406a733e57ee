/*
 * Pins down the exact hashes and ids of chat lines and how a line is split into time, name and
 * words.
 */
#include "state/chat/ChatText.h"

#include <gtest/gtest.h>

TEST(ChatText, HashIsTheSameOnEveryDevice)
{
    const std::pair<const char *, int> cases[] = {
        {"", 371857150}, {"x", 372029398}, {"abc", 1099313834}, {"[08:00:01] Åsa: hej 🙂", -557738784}};
    for (const auto &[text, hash] : cases)
        EXPECT_EQ(ChatText::Hash(text), hash) << text;
    // Name, time and hash are joined by hyphens; the second one before the number is its minus
    // sign. Without name and time, both separators remain.
    EXPECT_EQ(ChatText::SeenId("[08:00:01] Åsa: hej 🙂"), "Åsa-08:00:01--557738784");
    EXPECT_EQ(ChatText::SeenId("x"), "--372029398");
}

TEST(ChatText, SplitsMessages)
{
    struct Case {
        const char *text, *time, *name, *words;
    };
    // A line that does not match the pattern exactly comes back whole as the text, with empty time
    // and name.
    const Case cases[] = {
        {"[08:00:01] Åsa: hej: you", "08:00:01", "Åsa", "hej: you"},
        {"[08:00:01] Bo: ", "08:00:01", "Bo", ""},
        {"[08:00:01] no name", "", "", "[08:00:01] no name"},
        {"[8:00:01] Bo: short", "", "", "[8:00:01] Bo: short"},
        {"Bo: [08:00:01] late", "", "", "Bo: [08:00:01] late"},
        {"[", "", "", "["},
        {"]", "", "", "]"},
    };
    for (const auto &[text, time, name, words] : cases) {
        const auto parts = ChatText::Split(text);
        EXPECT_EQ(parts.Time, time) << text;
        EXPECT_EQ(parts.Name, name) << text;
        EXPECT_EQ(parts.Text, words) << text;
    }
}
