#pragma once

#include "engine/notifications/NotificationBackend.h"

/// The file that all running instances of the game share with the reminder program. Contains the scheduled
/// and the displayed notifications.
struct NotificationFile {
    NotificationBackend::Pending Pending;
    std::vector<unsigned> Shown; ///< ids of the displayed notifications, assigned by the desktop
    std::string Desktop;         ///< id of the desktop session (D-Bus) that has assigned the ids in `Shown`

    /// Reads the file, applies `change` and writes the file if it differs. Locks the file, so that other
    /// programs wait. An invalid file is treated as empty. Returns false if the file cannot be written.
    static bool Change(const std::function<void(NotificationFile &)> &change);
    /// Returns the folder that contains the file, so that the caller can watch it for changes.
    static std::string Folder();
};
