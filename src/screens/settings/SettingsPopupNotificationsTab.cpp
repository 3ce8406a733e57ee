#include "screens/settings/SettingsPopupNotificationsTab.h"

#include "base/Enum.h"
#include "data/settings/SettingsManager.h"

SettingsPopupNotificationsTab::SettingsPopupNotificationsTab(Screen *above)
    : ISettingsPopupTab(above, SettingsTab::Notifications)
{
    using namespace SettingsManager;
    WhileActive(offlineProgress.OnTurnedOn, [] { SetOfflineProgressNotificationsEnabled(true); });
    WhileActive(offlineProgress.OnTurnedOff, [] { SetOfflineProgressNotificationsEnabled(false); });
    WhileActive(retention.OnTurnedOn, [] { SetRetentionNotificationsEnabled(true); });
    WhileActive(retention.OnTurnedOff, [] { SetRetentionNotificationsEnabled(false); });

    for (const auto &[name, value] : MembersOf<TogglableSoftMessagePopupType>().All())
        if (const auto type = TogglableSoftMessagePopupType(value);
            type != TogglableSoftMessagePopupType::None)
            entries.Add().Setup(
                type, true, [this](auto type) { OnSoftMessageBlockEnabled(type); },
                [this](auto type) { OnSoftMessageBlockDisabled(type); });
}

void SettingsPopupNotificationsTab::Setup()
{
    BlockedSoftMessageTypes = SettingsManager::GetBlockedSoftMessageTypes();
    offlineProgress.SetOn(SettingsManager::OfflineProgressNotificationsEnabled());
    retention.SetOn(SettingsManager::RetentionNotificationsEnabled());
    for (GameNotificationSettingEntry &entry : entries)
        entry.UpdateSetting(!BlockedSoftMessageTypes.contains(entry.NotificationType()));
}

void SettingsPopupNotificationsTab::OnSoftMessageBlockEnabled(TogglableSoftMessagePopupType type)
{
    BlockedSoftMessageTypes.erase(type);
    SettingsManager::SetBlockedSoftMessageTypes(BlockedSoftMessageTypes);
}

void SettingsPopupNotificationsTab::OnSoftMessageBlockDisabled(TogglableSoftMessagePopupType type)
{
    BlockedSoftMessageTypes.insert(type);
    SettingsManager::SetBlockedSoftMessageTypes(BlockedSoftMessageTypes);
}
