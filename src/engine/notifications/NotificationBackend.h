#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/DateTime.h"

/// A scheduled desktop notification, in plain text.
struct PendingNotification {
    std::string Group; ///< notifications of a group can be removed together
    std::string Title;
    std::string Body;
    DateTime Due;
};

/// Schedules notifications that appear outside the game's window, even after the game has ended. At most one
/// backend exists. Without a backend, no notifications are scheduled.
class NotificationBackend
{
public:
    using Pending = std::vector<PendingNotification>;

    /// Returns `nullptr` if there is no backend.
    static NotificationBackend *Installed() { return installed; }

    /// True once a player has signed in since the game was started.
    bool HasPlayerSignedIn = false;

    NotificationBackend(const NotificationBackend &) = delete;
    virtual ~NotificationBackend() { installed = nullptr; }

    /// Returns whether this device can show notifications.
    virtual bool HasNotificationService() const = 0;
    /// Changes the list of scheduled notifications atomically.
    virtual void Change(const std::function<void(Pending &)> &change) = 0;
    /// Removes all notifications that are currently displayed.
    virtual void DismissAllDisplayed() = 0;

protected:
    NotificationBackend() { installed = this; }

private:
    static inline NotificationBackend *installed = nullptr;
};
