#include "ui/text/TimeText.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

/// The clan cup shows UTC times. 3:30 UTC must be shown as 3:30, although local time skips this hour when
/// daylight saving time begins.
TEST(TimeText, ShowsTheHourThatDaylightSavingTimeSkips)
{
    const auto setZone = [](const char *zone) {
        setenv("TZ", zone, 1);
        tzset();
    };
    setZone("EET-2EEST,M3.5.0/3,M10.5.0/4");
    const auto text = TimeText::DayAndTime(DateTime(2027, 3, 28, 3, 30));
    setZone("UTC");
    EXPECT_NE(text.find("3:30"), text.npos) << text;
}
