#include <gtest/gtest.h>

#include "session/EmailAddress.h"

TEST(EmailAddress, AcceptsOnlyValidAddresses)
{
    const struct {
        std::string text;
        bool valid;
    } cases[] = {
        {"ysolde@farrow.example", false}, // the top-level domain has seven letters; the maximum is six
        {"ysolde@farrow.museum", true},
        {"a@xy.co", true},
        {"a@x.co", false},
        {"a@xy.c", false},
        {"a@xy.c0", false},
        {"A.b-c+d@sub.xy.CO", true},
        {"a..b@xy.co", false},
        {".a@xy.co", false},
        {"a.@xy.co", false},
        {"a b@xy.co", false},
        {"a@xy-.co", false},
        {"a@xy..co", false},
        {"a@co", false},
        {"a@", false},
        {"@xy.co", false},
        {"a", false},
        {"", false},
        {"  ", false},
        {"a@@xy.co", false},
        {"a@[127.0.0.1]", true},
        {"a@[127.0.1]", false},
        {"a@[127.0.0.1000]", false},
        {"\"a @ b\"@xy.co", true},
        {"\"\"@xy.co", false},
        {"a@grüße.de", true},
        {"a@\xff\xfe.de", false},
        {std::string(1'000'000, 'a') + "@xy.co", true},
    };
    for (const auto &[text, valid] : cases)
        EXPECT_EQ(IsEmailAddress(text), valid) << text.substr(0, 40);
}
