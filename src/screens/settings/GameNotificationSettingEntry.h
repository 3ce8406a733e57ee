#pragma once

#include "data/settings/TogglableSoftMessagePopupType.h"
#include "ui/ViewModel.h"
#include "ui/text/LocalizationText.h"
#include "ui/widgets/Toggle.h"

/// A type of toast, with a toggle that enables it.
class GameNotificationSettingEntry : public ViewModel
{
    VIEW_MODEL(GameNotificationSettingEntry)
    CONTROL(LocalizationText, name)
    CONTROL(Toggle, enabled)

public:
    using Action = std::function<void(TogglableSoftMessagePopupType)>;

    explicit GameNotificationSettingEntry(ViewModel *parent) : ViewModel(parent) {}

    void Setup(TogglableSoftMessagePopupType type, bool enabled, Action onEnabledToggledOn,
               Action onEnabledToggledOff);
    void UpdateSetting(bool enabled) { this->enabled.SetOn(enabled); }

    TogglableSoftMessagePopupType NotificationType() const { return type; }

private:
    TogglableSoftMessagePopupType type = TogglableSoftMessagePopupType::None;
    Subscriptions switches;
};
