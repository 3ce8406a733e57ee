#include "engine/Application.h"

#include <QCryptographicHash>
#include <QLocale>
#include <QSysInfo>

#include "base/Guid.h"
#include "base/NumberFormat.h"
#include "engine/Preferences.h"

namespace
{
std::string version = APPLICATION_VERSION;

/// For devices that do not tell who they are.
std::string RememberedId()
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
    NumberFormat::SetSigns({locale.decimalPoint().toStdString(), locale.groupSeparator().toStdString()});
}

std::string Application::DeviceId()
{
    const auto machine = QSysInfo::machineUniqueId();
    if (machine.isEmpty())
        return RememberedId();
    // The machine's own id is secret: others could recognise the player by it.
    return QCryptographicHash::hash("Skarvelin" + machine, QCryptographicHash::Sha256).toHex().toStdString();
}
