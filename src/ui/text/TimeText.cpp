#include "ui/text/TimeText.h"

#include <QDateTime>
#include <QLocale>
#include <QTimeZone>

#include <cmath>

#include "engine/GameTime.h"

namespace
{
QTime ToTimeOfDay(TimeSpan sinceMidnight)
{
    return QTime::fromMSecsSinceStartOfDay(
        int(std::chrono::duration_cast<std::chrono::milliseconds>(sinceMidnight).count()));
}
} // namespace

std::string TimeText::HoursMinutesSeconds(double seconds)
{
    const auto span = std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(seconds));
    return ToTimeOfDay(span % std::chrono::days(1)).toString("HH:mm:ss").toStdString();
}

std::string TimeText::FormatTime(int milliseconds)
{
    return ToTimeOfDay(std::chrono::milliseconds(milliseconds) % std::chrono::hours(1))
        .toString("mm:ss.zzz")
        .toStdString();
}

std::string TimeText::DayAndTime(DateTime local)
{
    auto format = QLocale().dateTimeFormat(QLocale::ShortFormat);
    if (!format.contains("yyyy"))
        format.replace("yy", "yyyy");
    const QDate date(local.Year(), local.Month(), local.Day());
    // Uses UTC, in which every time of day exists. In local time, an hour is missing when daylight saving
    // time begins.
    const QDateTime time(date, ToTimeOfDay(local.TimeOfDay()), QTimeZone::utc());
    return QLocale().toString(time, format).toStdString();
}

std::string TimeText::Day(DateTime time)
{
    return QDate(time.Year(), time.Month(), time.Day()).toString("dd/MM/yyyy").toStdString();
}

std::string TimeText::HoursSince(DateTime time)
{
    const std::chrono::duration<double, std::ratio<3600>> hours = GameTime::Now() - time;
    return std::to_string(std::int64_t(std::floor(hours.count() + 0.5)));
}
