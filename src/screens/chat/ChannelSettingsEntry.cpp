#include "screens/chat/ChannelSettingsEntry.h"

#include "base/Enum.h"
#include "base/Log.h"
#include "engine/LocalizationManager.h"
#include "screens/chat/ChannelNames.h"
#include "state/player/PlayerData.h"

ChannelSettingsEntry::ChannelSettingsEntry(ViewModel *parent) : ViewModel(parent)
{
    // Disabling a channel also disables its notifications, and enabling notifications also enables the
    // channel.
    enabled.MayChange = [this](bool on) { return Store(on, on && notifications.IsOn()); };
    notifications.MayChange = [this](bool on) { return Store(on || enabled.IsOn(), on); };
}

void ChannelSettingsEntry::Setup(ChannelId channel)
{
    name.SetText(channel == ChannelId::privatemessage ? LocalizationManager::GetLocalizedValue("private")
                                                      : ChannelNames::Of(channel));
    const auto &settings = PlayerData::Instance().ToggleableSettings;
    enabled.SetOn(!settings.ChannelIsDisabled(channel));
    notifications.SetOn(!settings.ChannelNotificationsAreDisabled(channel));
    if (std::exchange(this->channel, channel) != channel)
        Log::Info("Setting up channel " + EnumName(channel) + " with enabled " +
                  (enabled.IsOn() ? "True" : "False") + " and notifications " +
                  (notifications.IsOn() ? "True" : "False"));
}

bool ChannelSettingsEntry::Store(bool isEnabled, bool notifies) const
{
    return PlayerData::Instance().ToggleableSettings.SetChatChannelSetting(int(channel), isEnabled, notifies);
}
