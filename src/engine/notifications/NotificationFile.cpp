#include "engine/notifications/NotificationFile.h"

#include "base/Log.h"
#include "base/Record.h"
#include "engine/FileLock.h"
#include "engine/PersistentData.h"

TOLERANT_RECORD(PendingNotification, Group, Title, Body, Due)
TOLERANT_RECORD(NotificationFile, Pending, Shown, Desktop)

namespace
{
constexpr auto File = "Notifications/notifications.json";

NotificationFile Read(const std::string &text)
try {
    return text.empty() ? NotificationFile() : ReadRecord<NotificationFile>(ParseJson(text));
} catch (const std::exception &error) {
    Log::Error(std::string("The notifications cannot be read: ") + error.what());
    return {};
}
} // namespace

bool NotificationFile::Change(const std::function<void(NotificationFile &)> &change)
{
    FileLock lock("Notifications/notifications.lock");
    lock.Take();
    const auto oldText = PersistentData::Read(File).value_or("");
    auto file = Read(oldText);
    change(file);
    const auto newText = WriteRecord(file);
    if (newText == oldText || PersistentData::Write(File, newText))
        return true;
    // If writing has failed, deletes the old file and tries again, so that removed notifications do not
    // appear again. Deleting works even if the disk is full.
    PersistentData::Delete(File);
    return PersistentData::Write(File, newText);
}

std::string NotificationFile::Folder()
{
    return (PersistentData::Folder() / File).parent_path().string();
}
