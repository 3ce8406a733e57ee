#pragma once

#include "engine/notifications/NotificationBackend.h"

/// What the games of this device and their reminder tell one another: the notices that are still to be shown,
/// and those that were.
struct NotificationFile {
    NotificationBackend::Pending Pending;
    std::vector<unsigned> Shown; ///< the desktop's numbers of them
    std::string Desktop;         ///< where these numbers hold: every bus begins anew

    /// Reads the file and writes it again if it has changed. Other programs wait meanwhile. One that cannot
    /// be read counts as empty. False when it cannot be written.
    static bool Change(const std::function<void(NotificationFile &)> &change);
    /// Changes whenever somebody writes the file.
    static std::string Folder();
};
