#pragma once

#include "base/OrderedMap.h"
#include "base/Subscriptions.h"
#include "data/Enums.h"
#include "messages/ChatMessages.h"
#include "session/UnconfirmedChanges.h"

/// The player's settings that are stored on the servers. The game server stores the game options, and the
/// chat server the settings of the chat channels.
class PlayerToggleableSettings
{
public:
    /// Raised when the player has turned a chat channel or its notifications on or off.
    static inline Event<> OnChatChannelChanged;

    /// The auto-eat threshold that the server uses. Auto-eat uses food when the health is below this
    /// percentage.
    int AutoEatPercentage = 0;
    /// The players whom the local player has blocked, as sent by the chat server after connecting.
    std::vector<std::string> BlockedPlayers;

    /// Subscribes to upgrade purchases. If an upgrade adds a game option, the option is turned on.
    PlayerToggleableSettings();
    /// Turns all game options off and all chat channels on, without notifying the servers.
    void Reset();

    // Game options

    /// Loads the game options from the login data. Does nothing for an empty text, and throws for an invalid
    /// one.
    void DeserializeSettings(std::string_view settingsString);
    bool GetSettingValue(PlayerToggleableSetting setting) const;
    /// The value that the server uses now. Differs from `GetSettingValue` until the server has processed a
    /// change.
    bool GetValueOnServer(PlayerToggleableSetting setting) const;
    /// Changes the option immediately and notifies the server.
    void SetSetting(PlayerToggleableSetting setting, bool value);

    // Settings of the chat channels. Without a configuration, a channel and its notifications are turned on.
    void DeserializeChannelSettings(const std::vector<ChatboxChannelConfiguration> &channelConfigurations,
                                    std::vector<std::string> blockedPlayers);
    /// Returns `nullptr` if the channel has no configuration.
    const ChatboxChannelConfiguration *GetChatboxChannelConfiguration(int channelId) const;
    bool ChannelIsDisabled(ChannelId channel) const;
    bool ChannelNotificationsAreDisabled(ChannelId channel) const;
    /// Changes the settings of a channel and notifies the chat server. If the chat is not connected, changes
    /// nothing, offers to connect and returns false.
    bool SetChatChannelSetting(int channelId, bool enabled, bool notificationsEnabled);
    /// Changes the settings of a channel without notifying the chat server.
    void SetChannelSettingNoNotify(int channelId, bool enabled, bool notificationsEnabled);

private:
    void OnUpgradePurchased(UpgradeType type);

    OrderedMap<PlayerToggleableSetting, bool> settings;
    UnconfirmedChanges<PlayerToggleableSetting, bool> unconfirmedSettings;
    OrderedMap<int, ChatboxChannelConfiguration> channels;
    Subscriptions subscriptions;
};
