#pragma once

#include "engine/notifications/NotificationBackend.h"

/// The file that all running instances of the game share with the reminder program. Contains the scheduled
/// and the displayed notifications.
struct NotificationFile {
    NotificationBackend::Pending Pending;
    std::vector<unsigned> Shown; ///< the ids that the desktop has assigned to the displayed notifications
    std::string Desktop;         ///< id of the session bus for which the ids in Shown are valid

    /// Reads the file, applies `change` and writes the file if it differs. Locks the file, so that other
    /// programs wait. An invalid file is treated as empty. Returns false if the file cannot be written.
    static bool Change(const std::function<void(NotificationFile &)> &change);
    /// Returns the folder that contains the file, so that the caller can watch it for changes.
    static std::string Folder();
};
