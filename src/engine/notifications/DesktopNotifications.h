#pragma once

#include "engine/Routine.h"
#include "engine/notifications/NotificationBackend.h"

/// Shows desktop notifications. The separate program `Reminder` displays them when they are due; it is
/// started when the first notification is scheduled.
class DesktopNotifications : public NotificationBackend
{
public:
    DesktopNotifications();

    /// Returns false until the desktop's notification service has been found, shortly after startup.
    bool HasNotificationService() const override { return !sessionBusId.empty(); }
    void Change(const std::function<void(Pending &)> &change) override;
    void DismissAllDisplayed() override;

private:
    Routine<> FindNotificationService();

    std::string sessionBusId;
    Routines routines;
};
