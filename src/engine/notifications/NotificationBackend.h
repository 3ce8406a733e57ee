#pragma once

#include <functional>
#include <string>
#include <vector>

#include "base/DateTime.h"

/// A notice for the player outside of the game's window, in plain text.
struct PendingNotification {
    std::string Group; ///< by which it is found again
    std::string Title;
    std::string Body;
    DateTime Due;
};

/// Shows notices at their time, also when the game has ended. There is at most one kit, which belongs to
/// whoever runs the game: without one no notice is scheduled.
class NotificationBackend
{
public:
    using Pending = std::vector<PendingNotification>;

    /// Null when there is none.
    static NotificationBackend *Installed() { return installed; }

    /// Somebody has played since the game was started.
    bool IsInitialized = false;

    NotificationBackend(const NotificationBackend &) = delete;
    virtual ~NotificationBackend() { installed = nullptr; }

    /// Whether this device can show a notice.
    virtual bool HasPlatform() const = 0;
    /// Changes those that are still to be shown, in one step.
    virtual void Change(const std::function<void(Pending &)> &change) = 0;
    /// Takes those away that the player has not closed yet.
    virtual void DismissAllDisplayed() = 0;

protected:
    NotificationBackend() { installed = this; }

private:
    static inline NotificationBackend *installed = nullptr;
};
