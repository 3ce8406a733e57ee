#pragma once

#include <set>

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "screens/settings/GameNotificationSettingEntry.h"
#include "screens/settings/ISettingsPopupTab.h"
#include "state/account/NotificationsManager.h"
#include "ui/Rows.h"

/// The settings for desktop notifications and for the toasts in the game.
class SettingsPopupNotificationsTab : public ISettingsPopupTab
{
    VIEW_MODEL(SettingsPopupNotificationsTab)
    CONTROL(Toggle, offlineProgress)
    CONTROL(Toggle, absenceReminders) ///< reminders after several days without playing
    ROWS(GameNotificationSettingEntry, entries)

public:
    std::set<TogglableSoftMessagePopupType> BlockedSoftMessageTypes;

    explicit SettingsPopupNotificationsTab(ViewModel *parent);

    void Setup() override;

private:
    void SubscribeToReminders(Toggle &toggle, NotificationType type);
    void OnSoftMessageBlockEnabled(TogglableSoftMessagePopupType type);
    void OnSoftMessageBlockDisabled(TogglableSoftMessagePopupType type);
};
