#include "screens/lobby/LobbyProfileEntry.h"

#include <QDateTime>
#include <QLocale>

#include "base/DateTime.h"
#include "ui/text/Markup.h"

namespace
{
std::string AsTheDeviceWritesIt(DateTime time)
{
    const QDate date(time.Year(), time.Month(), time.Day());
    const auto sinceMidnight = std::chrono::duration_cast<std::chrono::milliseconds>(time.TimeOfDay());
    const QDateTime shown(date, QTime::fromMSecsSinceStartOfDay(int(sinceMidnight.count())));
    return QLocale().toString(shown, QLocale::ShortFormat).toStdString();
}
} // namespace

LobbyProfileEntry::LobbyProfileEntry(Screen *above) : Screen(above)
{
    WhileActive(button.OnClick, [this] { loginAction(profile); });
}

void LobbyProfileEntry::Setup(LobbyProfile profile, LoginAction loginAction)
{
    const auto time = AsTheDeviceWritesIt(DateTime(profile.LoginTimeTicks, DateTime::Kind::Local));
    button.SetText(profile.Username);
    lastLogin.SetMarkup(Markup::Localized("previous_login_time", {time}));
    this->profile = std::move(profile);
    this->loginAction = std::move(loginAction);
}
