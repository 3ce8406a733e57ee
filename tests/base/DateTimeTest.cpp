/*
 * Tests DateTime, which counts ticks of 100 nanoseconds since the start of the year 1: its
 * calendar fields, its range, its ISO texts and the conversion between UTC and local time. The
 * time zone is a setting of the whole process, so tests that change it use the fixture
 * DateTimeInZone, which sets it back even if an assertion fails.
 */
#include "base/DateTime.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <limits>
#include <stdexcept>

using namespace std::chrono_literals;

namespace
{
/// Lets a test change the process's time zone, and resets it to UTC afterwards.
class DateTimeInZone : public testing::Test
{
protected:
    ~DateTimeInZone() override { SetZone("UTC"); }
    static void SetZone(const char *zone) { setenv("TZ", zone, 1); }
};
} // namespace

TEST(DateTime, CountsTicksSinceYearOne)
{
    EXPECT_EQ(DateTime(1, 1, 1).Ticks(), 0);
    // 719,162 days of 864,000,000,000 ticks each.
    EXPECT_EQ(DateTime(1970, 1, 1).Ticks(), 621355968000000000);
    // The additional ticks are 0.7891234 seconds and appear as the last seven digits of the total.
    const auto time = DateTime(2024, 2, 29, 12, 34, 56) + TimeSpan(7891234);
    EXPECT_EQ(time.Ticks(), 638448068967891234);
    EXPECT_EQ(time.Year(), 2024);
    EXPECT_EQ(time.Month(), 2);
    EXPECT_EQ(time.Day(), 29);
    EXPECT_EQ(time.TimeOfDay(), 12h + 34min + 56s + TimeSpan(7891234));
    EXPECT_EQ(time.Weekday(), std::chrono::Thursday);
    EXPECT_EQ(time.Date(), DateTime(2024, 2, 29));
    EXPECT_EQ(time.ToUnixSeconds(), 1709210096);
    // Half a second before 1970 is -0.5 and must be rounded down to -1, not towards zero.
    EXPECT_EQ((DateTime(1969, 12, 31, 23, 59, 59) + 500ms).ToUnixSeconds(), -1);
}

TEST(DateTime, RejectsInvalidDates)
{
    // The last valid tick is the one before the year 10000: a second has 10,000,000 ticks, so its
    // last one is 9,999,999.
    EXPECT_EQ(DateTime(DateTime::MaxTicks), DateTime(9999, 12, 31, 23, 59, 59) + TimeSpan(9999999));
    EXPECT_THROW(DateTime(-1), std::out_of_range);
    EXPECT_THROW(DateTime(DateTime::MaxTicks + 1), std::out_of_range);
    EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), std::out_of_range);
    // The sum would not fit the tick counter, so the range must be checked without overflowing
    // first.
    EXPECT_THROW(DateTime(2023, 1, 1) + TimeSpan::max(), std::out_of_range);
    // The smallest time span has no positive counterpart, so subtracting must not simply add the
    // negated value.
    EXPECT_THROW(DateTime(2023, 1, 1) - TimeSpan::min(), std::out_of_range);
    EXPECT_THROW(DateTime() - 1s, std::out_of_range);
}

TEST(DateTime, ReadsAndWritesIso)
{
    // Each pair has a text to read and the text written for it. Trailing zeros of the fraction
    // disappear, an eighth digit is cut off instead of rounded, and a text without a zone counts
    // as UTC. An offset is subtracted: 00:30 at +02:00 is 22:30 on the day before, and 12:30 at
    // -0330 is 16:00.
    const std::pair<const char *, const char *> cases[] = {
        {"2024-05-01T12:30:00.1250000Z", "2024-05-01T12:30:00.125Z"},
        {"2024-05-01T12:30:00.0000001Z", "2024-05-01T12:30:00.0000001Z"},
        {"2024-05-01T12:30:00.12345678Z", "2024-05-01T12:30:00.1234567Z"},
        {"2024-05-01T12:30:00", "2024-05-01T12:30:00Z"},
        {"2024-05-01T12:30", "2024-05-01T12:30:00Z"},
        {"2024-05-01", "2024-05-01T00:00:00Z"},
        {"2024-05-01T00:30:00+02:00", "2024-04-30T22:30:00Z"},
        {"2024-05-01T12:30:00-0330", "2024-05-01T16:00:00Z"},
        {"0001-01-01T00:00:00", "0001-01-01T00:00:00Z"},
        {"9999-12-31T23:59:59.9999999Z", "9999-12-31T23:59:59.9999999Z"},
    };
    for (const auto &[text, written] : cases) {
        const auto time = DateTime::FromIso(text);
        ASSERT_TRUE(time) << text;
        EXPECT_EQ(time->ToIso(), written);
    }
    // The whole text must match, so characters after the zone, a lone "+", hours without minutes
    // and numbers with too few digits are all refused.
    for (const auto *text : {"", "today", "2024-13-01", "2024-02-30", "2024-05-01T25:00:00Z", "2024-05-01T12",
                             "2024-05-01T12:30:00.Z", "2024-05-01T12:30:00Zx", "2024-05-01T12:30:00+",
                             "24-05-01", "2024-05-01T12:30:00+99:00", "-024-05-01", "2024-5-1", "0000-01-01"})
        EXPECT_FALSE(DateTime::FromIso(text)) << text;
}

TEST_F(DateTimeInZone, ConvertsToLocalTimeAndBack)
{
    // A POSIX rule instead of a zone name: one hour ahead of UTC, two in summer, changing on the
    // last Sundays of March and October. It needs no time zone database.
    SetZone("CET-1CEST,M3.5.0,M10.5.0/3");
    const DateTime winter(2024, 1, 1, 23, 30), summer(2024, 7, 1, 12);
    EXPECT_EQ(winter.ToLocal().Ticks(), DateTime(2024, 1, 2, 0, 30).Ticks());
    EXPECT_EQ(summer.ToLocal().Ticks(), DateTime(2024, 7, 1, 14).Ticks());
    EXPECT_EQ(summer.ToLocal().GetKind(), DateTime::Kind::Local);
    EXPECT_EQ(summer.ToLocal().ToIso(), "2024-07-01T14:00:00+02:00");
    // The written offset is enough to get back to the same moment in UTC.
    EXPECT_EQ(DateTime::FromIso(summer.ToLocal().ToIso()), summer);

    // Tests all hours around both changes of daylight saving time. Leaves out the hour that occurs twice in
    // local time.
    for (const auto &change : {DateTime(2024, 3, 31, 1), DateTime(2024, 10, 27, 1)})
        for (int hour = -5; hour <= 5; ++hour)
            if (const auto time = change + std::chrono::hours(hour); time != DateTime(2024, 10, 27))
                EXPECT_EQ(time.ToLocal().ToUtc(), time) << time.ToIso();
}

TEST_F(DateTimeInZone, NoticesAChangedTimeZone)
{
    // POSIX counts the hours west of UTC as positive: EST5 turns 12:00 into 7:00, and JST-9 turns
    // it into 21:00. The second round would fail if the offset of the first zone were kept.
    for (const auto &[zone, hour] : {std::pair("EST5", 7), {"JST-9", 21}}) {
        SetZone(zone);
        EXPECT_EQ(DateTime(2024, 1, 1, 12).ToLocal().Ticks(), DateTime(2024, 1, 1, hour).Ticks()) << zone;
    }
}

TEST_F(DateTimeInZone, ClampsLocalTimesToTheValidRange)
{
    // EST5 would move the first tick to before the year 1, and JST-9 would move the last one into
    // the year 10000. On the way back to UTC, JST-9 is the one that leaves the range at the start.
    for (const auto *zone : {"EST5", "JST-9"}) {
        SetZone(zone);
        EXPECT_EQ(DateTime().ToLocal().Year(), 1);
        EXPECT_EQ(DateTime(DateTime::MaxTicks).ToLocal().Year(), 9999);
        EXPECT_EQ(DateTime(0, DateTime::Kind::Local).ToUtc().Year(), 1);
    }
}
