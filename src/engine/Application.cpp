#include "engine/Application.h"

#include <QCryptographicHash>
#include <QGuiApplication>
#include <QLocale>
#include <QSysInfo>

#include <charconv>
#include <stdexcept>

#include "base/Guid.h"
#include "base/NumberFormat.h"
#include "engine/Preferences.h"

namespace
{
std::string version = APPLICATION_VERSION;

/// Returns a random id that is saved in the preferences. Used on devices without a machine id.
std::string GetSavedId()
{
    auto id = Preferences::GetString("deviceId");
    if (id.empty()) {
        id = Guid::New().ToText();
        Preferences::SetString("deviceId", id);
    }
    return id;
}
} // namespace

const std::string &Application::Version()
{
    return version;
}

double Application::VersionNumber()
{
    // Uses std::from_chars, because std::stod depends on the locale: with a decimal comma, it parses "1.5" as
    // 1.
    double number = 0;
    const auto [end, error] = std::from_chars(version.data(), version.data() + version.size(), number);
    if (error != std::errc() || end != version.data() + version.size())
        throw std::runtime_error("The version is not a number: " + version);
    return number;
}

void Application::SetVersion(std::string version)
{
    ::version = std::move(version);
}

std::string Application::SystemLanguage()
{
    return QLocale::languageToString(QLocale::system().language()).toStdString();
}

void Application::ApplyNumberFormat()
{
    const auto locale = QLocale::system();
    NumberFormat::SetSeparators({locale.decimalPoint().toStdString(), locale.groupSeparator().toStdString()});
}

std::string Application::DeviceId()
{
    const auto machineId = QSysInfo::machineUniqueId();
    if (machineId.isEmpty())
        return GetSavedId();
    // Hashes the machine id, because other programs could use the original id to recognise the player.
    return QCryptographicHash::hash("Skarvelin" + machineId, QCryptographicHash::Sha256)
        .toHex()
        .toStdString();
}

void Application::WatchApplicationState()
{
    QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged,
                     [wasHidden = false, hadFocus = false](Qt::ApplicationState state) mutable {
                         // Does not include ApplicationInactive, because a window without focus is still
                         // visible.
                         const bool isHidden =
                             state == Qt::ApplicationSuspended || state == Qt::ApplicationHidden;
                         if (std::exchange(wasHidden, isHidden) != isHidden)
                             OnApplicationPause(isHidden);
                         const bool hasFocus = state == Qt::ApplicationActive;
                         if (std::exchange(hadFocus, hasFocus) != hasFocus)
                             OnApplicationFocus(hasFocus);
                     });
}
