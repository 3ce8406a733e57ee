#pragma once

#include "base/OrderedMap.h"
#include "base/Subscriptions.h"
#include "data/Enums.h"
#include "messages/ChatMessages.h"
#include "session/UnconfirmedChanges.h"

/// The player's settings that the servers store: game options on the game server, and chat channels on the
/// chat server.
class PlayerToggleableSettings
{
public:
    /// Raised when a chat channel or its notifications were turned on or off.
    static inline Event<> OnChatChannelChanged;

    /// The health, in percent, below which the server uses auto-eat.
    int AutoEatPercentage = 0;
    /// The list from the chat server, sent when the chat connected.
    std::vector<std::string> BlockedPlayers;

    /// Subscribes to upgrade purchases: an upgrade that adds a game option turns it on.
    PlayerToggleableSettings();
    /// Turns all game options off and all channels on. Sends nothing.
    void Reset();

    // Game options

    /// Does nothing for an empty text, and throws for an invalid one.
    void DeserializeSettings(std::string_view settingsString);
    bool GetSettingValue(PlayerToggleableSetting setting) const;
    /// The value that the server uses at the moment. Differs from `GetSettingValue` until the server has
    /// processed a change.
    bool GetValueOnServer(PlayerToggleableSetting setting) const;
    /// Changes the setting immediately and notifies the server, which sends no response.
    void SetSetting(PlayerToggleableSetting setting, bool value);

    // Chat channels. A channel without a configuration is on, with notifications.
    void DeserializeChannelSettings(const std::vector<ChatboxChannelConfiguration> &channelConfigurations,
                                    std::vector<std::string> blockedPlayers);
    /// Returns `nullptr` if the channel has no configuration.
    const ChatboxChannelConfiguration *GetChatboxChannelConfiguration(int channelId) const;
    bool ChannelIsDisabled(ChannelId channel) const;
    bool ChannelNotificationsAreDisabled(ChannelId channel) const;
    /// Changes the setting immediately and notifies the chat server. Without a chat connection, changes
    /// nothing, offers to connect and returns false.
    bool SetChatChannelSetting(int channelId, bool enabled, bool notificationsEnabled);
    /// Changes the setting without notifying the chat server.
    void SetChannelSettingNoNotify(int channelId, bool enabled, bool notificationsEnabled);

private:
    void OnUpgradePurchased(UpgradeType type);

    OrderedMap<PlayerToggleableSetting, bool> settings;
    UnconfirmedChanges<PlayerToggleableSetting, bool> unconfirmedSettings;
    OrderedMap<int, ChatboxChannelConfiguration> channels;
    Subscriptions subscriptions;
};
