#pragma once

#include "base/OrderedMap.h"
#include "base/Subscriptions.h"
#include "data/Enums.h"
#include "messages/ChatMessages.h"
#include "session/UnconfirmedChanges.h"

/// The switches that the servers keep for the player: those of play, and those of his chat channels.
class PlayerToggleableSettings
{
public:
    /// A chat channel is switched on or off, or its notifications are.
    static inline Event<> OnChatChannelChanged;

    /// The health below which he eats by himself, as the server has it.
    int AutoEatPercentage = 0;
    /// As the chat server told them when its link began.
    std::vector<std::string> BlockedPlayers;

    /// From now on an upgrade that brings a switch turns it on.
    PlayerToggleableSettings();
    /// Every switch off and every channel on. Nothing is sent.
    void Reset();

    // Play
    /// An empty text changes nothing, and one that cannot be read throws.
    void DeserializeSettings(std::string_view settingsString);
    bool GetSettingValue(PlayerToggleableSetting setting) const;
    /// What it tells now it has done before it reads of a change.
    bool GetValueOnServer(PlayerToggleableSetting setting) const;
    /// Holds at once. The server is told of a change, and does not answer.
    void SetSetting(PlayerToggleableSetting setting, bool value);

    // Chat. A channel without a configuration is on, with notifications.
    void DeserializeChannelSettings(const std::vector<ChatboxChannelConfiguration> &channelConfigurations,
                                    std::vector<std::string> blockedPlayers);
    /// Null when there is none.
    const ChatboxChannelConfiguration *GetChatboxChannelConfiguration(int channelId) const;
    bool ChannelIsDisabled(ChannelId channel) const;
    bool ChannelNotificationsAreDisabled(ChannelId channel) const;
    /// Holds at once. Without a link to the chat nothing changes: the player is asked whether to connect.
    bool SetChatChannelSetting(int channelId, bool enabled, bool notificationsEnabled);
    /// The chat server is not told.
    void SetChannelSettingNoNotify(int channelId, bool enabled, bool notificationsEnabled);

private:
    void OnUpgradePurchased(UpgradeType type);

    OrderedMap<PlayerToggleableSetting, bool> settings;
    UnconfirmedChanges<PlayerToggleableSetting, bool> unconfirmedSettings;
    OrderedMap<int, ChatboxChannelConfiguration> channels;
    Subscriptions subscriptions;
};
