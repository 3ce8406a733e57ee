/*
 * Handles two kinds of settings: reminders, which are switched through `NotificationsManager`, and
 * toasts, which are saved as a set of blocked types. The toggles show the opposite of that set,
 * since an entry that is on means that its type is not blocked. Each change to an entry saves the
 * whole of `BlockedSoftMessageTypes`, so `Setup` has to load the set first, or earlier blocks
 * would be lost.
 */
#include "screens/settings/SettingsPopupNotificationsTab.h"

#include "base/Enum.h"
#include "data/settings/SettingsManager.h"

SettingsPopupNotificationsTab::SettingsPopupNotificationsTab(ViewModel *parent)
    : ISettingsPopupTab(parent, SettingsTab::Notifications)
{
    SubscribeToReminders(offlineProgress, NotificationType::OfflineProgress);
    SubscribeToReminders(absenceReminders, NotificationType::RetentionReminder);

    // Takes the types from the enum's member list, so a new member gets its entry without a change
    // here. `None` is no kind of message and gets no entry.
    for (const auto &[name, value] : MembersOf<TogglableSoftMessagePopupType>().All())
        if (const auto type = TogglableSoftMessagePopupType(value);
            type != TogglableSoftMessagePopupType::None)
            entries.Add().Setup(
                type, true, [this](auto type) { OnSoftMessageBlockEnabled(type); },
                [this](auto type) { OnSoftMessageBlockDisabled(type); });
}

void SettingsPopupNotificationsTab::SubscribeToReminders(Toggle &toggle, NotificationType type)
{
    // Captures the type by value, because the handlers run long after this method has returned.
    WhileActive(toggle.OnTurnedOn, [type] { NotificationsManager::SetEnabled(type, true); });
    WhileActive(toggle.OnTurnedOff, [type] { NotificationsManager::SetEnabled(type, false); });
}

void SettingsPopupNotificationsTab::Setup()
{
    BlockedSoftMessageTypes = SettingsManager::GetBlockedSoftMessageTypes();
    offlineProgress.SetOn(SettingsManager::OfflineProgressNotificationsEnabled());
    absenceReminders.SetOn(SettingsManager::RetentionNotificationsEnabled());
    for (GameNotificationSettingEntry &entry : entries)
        entry.UpdateSetting(!BlockedSoftMessageTypes.contains(entry.NotificationType()));
}

void SettingsPopupNotificationsTab::OnSoftMessageBlockEnabled(TogglableSoftMessagePopupType type)
{
    // An entry that is switched on lifts the block, so its type leaves the set.
    BlockedSoftMessageTypes.erase(type);
    SettingsManager::SetBlockedSoftMessageTypes(BlockedSoftMessageTypes);
}

void SettingsPopupNotificationsTab::OnSoftMessageBlockDisabled(TogglableSoftMessagePopupType type)
{
    BlockedSoftMessageTypes.insert(type);
    SettingsManager::SetBlockedSoftMessageTypes(BlockedSoftMessageTypes);
}
