#pragma once

#include "engine/notifications/NotificationBackend.h"

/// The file that the running games and the reminder program share. Contains the scheduled and the displayed
/// notifications.
struct NotificationFile {
    NotificationBackend::Pending Pending;
    std::vector<unsigned> Shown; ///< the ids that the desktop has assigned to the displayed notifications
    std::string Desktop;         ///< id of the session bus for which the ids in Shown are valid

    /// Reads the file, applies `change` and writes the file if it differs. Locks the file, so that other
    /// programs wait. An invalid file is treated as empty. Returns false if the file cannot be written.
    static bool Change(const std::function<void(NotificationFile &)> &change);
    /// Returns the folder that contains the file. Watch it for changes.
    static std::string Folder();
};
