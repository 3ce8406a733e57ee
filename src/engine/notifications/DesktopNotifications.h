#pragma once

#include "engine/Routine.h"
#include "engine/notifications/NotificationBackend.h"

/// The kit for a desktop: `Reminder`, a program of its own, shows the notices. It is started when the first
/// one is scheduled.
class DesktopNotifications : public NotificationBackend
{
public:
    DesktopNotifications();

    /// False until the desktop has answered, a moment after the start.
    bool HasPlatform() const override { return !desktop.empty(); }
    void Change(const std::function<void(Pending &)> &change) override;
    void DismissAllDisplayed() override;

private:
    Routine<> FindDesktop();

    std::string desktop;
    Routines routines;
};
