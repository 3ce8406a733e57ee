#include "engine/Preferences.h"

#include <QCoreApplication>
#include <QSettings>

#include <memory>

#include "engine/Clock.h"
#include "engine/PersistentData.h"
#include "engine/RoutineSlot.h"

namespace
{
QSettings &Store()
{
    static std::unique_ptr<QSettings> store;
    if (!store) {
        PersistentData::CreateFolder();
        const auto file = PersistentData::Folder() / "preferences.ini";
        store = std::make_unique<QSettings>(QString::fromStdString(file.string()), QSettings::IniFormat);
        qAddPostRoutine([] {     // while Qt is still there
            Preferences::Save(); // the store itself tries nothing again that has failed once
            store.reset();
        });
    }
    return *store;
}

QString Text(std::string_view text)
{
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

QVariant Value(std::string_view key)
{
    return Store().value(Text(key));
}

void SetValue(std::string_view key, const QVariant &value)
{
    Store().setValue(Text(key), value);
}

/// Writes what is new here, and reads what is new there. Another store does so with the same values: this one
/// would call every attempt a failure after the first.
bool Exchange()
{
    QSettings now(Store().fileName(), QSettings::IniFormat);
    now.sync();
    return now.status() == QSettings::NoError;
}

/// A disk that was full has room again, sooner or later, and the game may end without a word to anybody.
Routine<> SaveWhenThereIsRoom()
{
    do
        co_await Clock::Seconds(10);
    while (!Exchange());
}
RoutineSlot saving;
} // namespace

bool Preferences::HasKey(std::string_view key)
{
    return Store().contains(Text(key));
}

int Preferences::GetInt(std::string_view key, int fallback)
{
    bool read = false;
    const int value = Value(key).toInt(&read);
    return read ? value : fallback;
}

std::string Preferences::GetString(std::string_view key, std::string_view fallback)
{
    const auto value = Value(key);
    return value.isValid() ? value.toString().toStdString() : std::string(fallback);
}

void Preferences::Refresh()
{
    Exchange();
}

void Preferences::SetInt(std::string_view key, int value)
{
    SetValue(key, value);
}

void Preferences::SetString(std::string_view key, std::string_view value)
{
    SetValue(key, Text(value));
}

bool Preferences::Save()
{
    const bool isSaved = Exchange();
    if (!isSaved)
        saving.Start(SaveWhenThereIsRoom());
    return isSaved;
}

void Preferences::DeleteKey(std::string_view key)
{
    Store().remove(Text(key));
}

void Preferences::DeleteAll()
{
    Store().clear();
}
