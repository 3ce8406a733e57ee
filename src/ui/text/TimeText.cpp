#include "ui/text/TimeText.h"

#include <QDateTime>
#include <QLocale>

namespace
{
QTime ToTimeOfDay(TimeSpan sinceMidnight)
{
    return QTime::fromMSecsSinceStartOfDay(
        int(std::chrono::duration_cast<std::chrono::milliseconds>(sinceMidnight).count()));
}
} // namespace

std::string TimeText::Stopwatch(double seconds)
{
    const auto span = std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(seconds));
    return ToTimeOfDay(span % std::chrono::days(1)).toString("HH:mm:ss").toStdString();
}

std::string TimeText::DayAndTime(DateTime local)
{
    const QDate date(local.Year(), local.Month(), local.Day());
    return QLocale()
        .toString(QDateTime(date, ToTimeOfDay(local.TimeOfDay())), QLocale::ShortFormat)
        .toStdString();
}
