#include "engine/Preferences.h"

#include <QCoreApplication>
#include <QSettings>

#include <memory>

#include "engine/Clock.h"
#include "engine/PersistentData.h"
#include "engine/SingleRoutine.h"

namespace
{
QSettings &Settings()
{
    static std::unique_ptr<QSettings> settings;
    if (!settings) {
        PersistentData::CreateFolder();
        const auto file = PersistentData::Folder() / "preferences.ini";
        settings = std::make_unique<QSettings>(QString::fromStdString(file.string()), QSettings::IniFormat);
        qAddPostRoutine([] {     // runs while QCoreApplication still exists
            Preferences::Save(); // the destructor of QSettings does not retry after an error
            settings.reset();
        });
    }
    return *settings;
}

QString ToQString(std::string_view text)
{
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

QVariant Value(std::string_view key)
{
    return Settings().value(ToQString(key));
}

void SetValue(std::string_view key, const QVariant &value)
{
    Settings().setValue(ToQString(key), value);
}

/// Writes local changes to the file and reads changes by other instances of the game. Uses a new QSettings
/// object each time, because a QSettings object keeps its error status after a failure. All QSettings objects
/// for a file share their values.
bool Synchronize()
{
    QSettings settings(Settings().fileName(), QSettings::IniFormat);
    settings.sync();
    return settings.status() == QSettings::NoError;
}

/// Retries saving every 10 seconds until it succeeds. Saving fails, for example, while the disk is full.
Routine<> RetrySaving()
{
    do
        co_await Clock::Seconds(10);
    while (!Synchronize());
}
SingleRoutine retry;
} // namespace

bool Preferences::HasKey(std::string_view key)
{
    return Settings().contains(ToQString(key));
}

int Preferences::GetInt(std::string_view key, int fallback)
{
    bool isNumber = false;
    const int value = Value(key).toInt(&isNumber);
    return isNumber ? value : fallback;
}

std::string Preferences::GetString(std::string_view key, std::string_view fallback)
{
    const auto value = Value(key);
    return value.isValid() ? value.toString().toStdString() : std::string(fallback);
}

void Preferences::Refresh()
{
    Synchronize();
}

void Preferences::SetInt(std::string_view key, int value)
{
    SetValue(key, value);
}

void Preferences::SetString(std::string_view key, std::string_view value)
{
    SetValue(key, ToQString(value));
}

bool Preferences::Save()
{
    const bool isSaved = Synchronize();
    if (!isSaved)
        retry.Start(RetrySaving());
    return isSaved;
}

void Preferences::DeleteKey(std::string_view key)
{
    Settings().remove(ToQString(key));
}

void Preferences::DeleteAll()
{
    Settings().clear();
}
