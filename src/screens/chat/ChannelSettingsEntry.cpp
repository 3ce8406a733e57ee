#include "screens/chat/ChannelSettingsEntry.h"

#include "engine/LocalizationManager.h"
#include "screens/chat/ChannelNames.h"
#include "state/player/PlayerData.h"

ChannelSettingsEntry::ChannelSettingsEntry(Screen *above) : Screen(above)
{
    // A channel that is off is silent, and one that notifies is on. The tab then shows what holds.
    enabled.MayTurn = [this](bool on) { return Store(on, on && notifications.IsOn()); };
    notifications.MayTurn = [this](bool on) { return Store(on || enabled.IsOn(), on); };
}

void ChannelSettingsEntry::Setup(ChannelId channel)
{
    this->channel = channel;
    name.SetText(ChannelNames::Of(channel));
    const auto &settings = PlayerData::Instance().ToggleableSettings;
    enabled.SetOn(!settings.ChannelIsDisabled(channel));
    notifications.SetOn(!settings.ChannelNotificationsAreDisabled(channel));
}

bool ChannelSettingsEntry::Store(bool isEnabled, bool notifies) const
{
    return PlayerData::Instance().ToggleableSettings.SetChatChannelSetting(int(channel), isEnabled, notifies);
}
