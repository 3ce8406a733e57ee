#pragma once

#include <sstream>

#include "engine/GameTime.h"
#include "engine/notifications/NotificationBackend.h"

/// Records desktop notifications instead of showing them.
class RecordedNotifications : public NotificationBackend
{
public:
    bool HasNotificationService() const override { return IsAvailable; }
    void Change(const std::function<void(Pending &)> &change) override
    {
        change(Scheduled);
        ++Changes;
    }
    void DismissAllDisplayed() override { ++Dismissals; }

    /// Lists the scheduled notifications with their group and the hours until they are due, for example `Ann
    /// 8, retention_channel 24`.
    std::string Summary() const
    {
        std::ostringstream text;
        for (const auto &notice : Scheduled)
            text << (text.view().empty() ? "" : ", ") << notice.Group << ' '
                 << std::chrono::round<std::chrono::hours>(notice.Due - GameTime::Now()).count();
        return text.str();
    }

    bool IsAvailable = true;
    Pending Scheduled;
    int Changes = 0;
    int Dismissals = 0;
};
