#include "state/settings/PlayerToggleableSettings.h"

#include "base/Log.h"
#include "base/Record.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/combat/AutoEatSettings.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/Popups.h"

PlayerToggleableSettings::PlayerToggleableSettings() : unconfirmedSettings(SetPlayerSettingMessage::Type)
{
    Reset();
    subscriptions.Subscribe(UpgradeManager::OnUpgradePurchased,
                            [this](UpgradeType type, int, bool) { OnUpgradePurchased(type); });
}

void PlayerToggleableSettings::Reset()
{
    AutoEatPercentage = 0;
    BlockedPlayers.clear();
    settings.Clear();
    channels.Clear();
    for (const auto &member : MembersOf<ChannelId>().All())
        if (ChannelId(member.value) != ChannelId::none)
            SetChannelSettingNoNotify(int(member.value), true, true);
}

void PlayerToggleableSettings::DeserializeSettings(std::string_view settingsString)
{
    if (!settingsString.empty())
        settings = ReadRecord<decltype(settings)>(ParseJson(settingsString));
}

bool PlayerToggleableSettings::GetSettingValue(PlayerToggleableSetting setting) const
{
    const auto *value = settings.Find(setting);
    return value && *value;
}

bool PlayerToggleableSettings::GetValueOnServer(PlayerToggleableSetting setting) const
{
    return unconfirmedSettings.FindServerValue(setting).value_or(GetSettingValue(setting));
}

void PlayerToggleableSettings::SetSetting(PlayerToggleableSetting setting, bool value)
{
    if (value == GetSettingValue(setting))
        return;
    settings.Set(setting, value);
    NetworkClient::SendData(SetPlayerSettingMessage{.Setting = setting, .Value = value});
    unconfirmedSettings.Add(setting, !value);
}

void PlayerToggleableSettings::DeserializeChannelSettings(
    const std::vector<ChatboxChannelConfiguration> &channelConfigurations,
    std::vector<std::string> blockedPlayers)
{
    BlockedPlayers = std::move(blockedPlayers);
    for (const auto &channel : channelConfigurations) {
        if (!channels.Contains(channel.ChannelId))
            Log::Info("Channel configuration not found for channel " + std::to_string(channel.ChannelId) +
                      " - adding it to the list");
        channels.Set(channel.ChannelId, channel);
    }
    OnChatChannelChanged();
}

bool PlayerToggleableSettings::SetChatChannelSetting(int channelId, bool enabled, bool notificationsEnabled)
{
    auto &chat = NetworkClientChatService::Instance();
    if (!chat.IsConnected()) {
        Popups::AskYesOrNo(
            "need_to_be_connected_to_chat_to_do_this",
            [] { NetworkClientChatService::Instance().Connect(true); }, {}, "connect_to_chat");
        return false;
    }
    SetChannelSettingNoNotify(channelId, enabled, notificationsEnabled);
    chat.SendData(SetChatboxChannelConfigurationMessage{.ChannelId = std::uint8_t(channelId),
                                                        .Enabled = enabled,
                                                        .NotificationsEnabled = notificationsEnabled});
    OnChatChannelChanged();
    return true;
}

const ChatboxChannelConfiguration *
PlayerToggleableSettings::GetChatboxChannelConfiguration(int channelId) const
{
    return channels.Find(channelId);
}

bool PlayerToggleableSettings::ChannelIsDisabled(ChannelId channel) const
{
    const auto *configuration = channels.Find(int(channel));
    return configuration && !configuration->Enabled;
}

bool PlayerToggleableSettings::ChannelNotificationsAreDisabled(ChannelId channel) const
{
    const auto *configuration = channels.Find(int(channel));
    return configuration && !configuration->NotificationsEnabled;
}

void PlayerToggleableSettings::SetChannelSettingNoNotify(int channelId, bool enabled,
                                                         bool notificationsEnabled)
{
    channels.Set(channelId, {channelId, enabled, notificationsEnabled});
}

void PlayerToggleableSettings::OnUpgradePurchased(UpgradeType type)
{
    if (type == UpgradeType::upgrade_automatic_eating)
        AutoEatSettings::Set(PlayerToggleableSetting::AutoEat, true);
    else if (type == UpgradeType::upgrade_automatic_looting)
        SetSetting(PlayerToggleableSetting::AutoLoot, true);
}
