#include "screens/settings/GameNotificationSettingEntry.h"

#include "base/Enum.h"

void GameNotificationSettingEntry::Setup(TogglableSoftMessagePopupType type, bool enabled,
                                         Action onEnabledToggledOn, Action onEnabledToggledOff)
{
    this->type = type;
    name.SetKeyRuntime(EnumName(type)); // The name of the enum member is the text key.
    name.UpdateLocalization();
    this->enabled.SetOn(enabled);
    switches.Clear();
    switches.Subscribe(this->enabled.OnTurnedOn, [type, act = std::move(onEnabledToggledOn)] { act(type); });
    switches.Subscribe(this->enabled.OnTurnedOff,
                       [type, act = std::move(onEnabledToggledOff)] { act(type); });
}
