/*
 * Defines the data exchanged with the chat server and the chat history from the web API. Each
 * struct derived from `ChatMessage` carries its message number as the template argument, matching
 * a value of `ChatMessageType`. `MongoChatMessage` is used both in the history of the public
 * channels and in the guild history that arrives with `AuthenticationCompleteMessage`.
 * `PublicChannels` connects a channel's id to its list in `MongoChatHistory`.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "data/Enums.h"
#include "messages/NetworkMessage.h"

/// Messages between client and chat server.

enum class ChatMessageType {
    // The values count up from 0 and equal the numbers of the structs below: `ChatboxMessage` is
    // 3, like `ChatMessage<3>`. A member inserted in the middle would shift all later values away
    // from their structs.
    None,
    AuthenticationMessage,
    ChatActionResponseMessage,
    ChatboxMessage,
    ChatboxPrivateMessage,
    ChatBlockMessage,
    ChatUnblockMessage,
    SetChatboxChannelConfigurationMessage,
    InformClientMuteMessage,
    AuthenticationCompleteMessage
};

enum class ChatResponseType {
    None,
    OtherPlayerIsOffline,
    GenericSuccess,
    GenericFailure,
    MissingPriviledges
};

struct ChatboxChannelConfiguration {
    // An int here, but a `std::uint8_t` in `ChatboxMessage` and
    // `SetChatboxChannelConfigurationMessage`, which hold at most 255.
    int ChannelId = 0;
    bool Enabled = false;
    bool NotificationsEnabled = false;
};

struct MongoChatMessage {
    std::string Message;
    std::string Sender;
    bool Premium = false;
    bool Gilded = false;
    // A plain number, unlike the enum in `ChatboxPrivateMessage`, so it needs a conversion before
    // it is compared with a `::GameMode`.
    int GameMode = 0;
};

/// The latest messages of the public channels, newest first. The web API sends them.
struct MongoChatHistory {
    using Messages = std::optional<std::vector<MongoChatMessage>>;

    // Each list can be absent, which is distinct from an empty list, so test it before reading its
    // messages.
    Messages General, Help, Trade, ClanHub, CombatLFG, RaidLFG;
};

/// A public channel of the chat, and how to find it in requests and responses about the chat history.
struct PublicChannel {
    ChannelId Channel;
    const char *ExcludeParameter; ///< query parameter that excludes the channel
    MongoChatHistory::Messages MongoChatHistory::*HistoryMember; ///< the channel's messages in the history
};
// The member pointer selects the list, so the order here need not match `MongoChatHistory`: for
// `ChannelId::trade`, `history.*HistoryMember` is `history.Trade`. A further channel needs its own
// list there, too.
inline constexpr PublicChannel PublicChannels[] = {
    {ChannelId::general, "generalDisabled", &MongoChatHistory::General},
    {ChannelId::trade, "tradeDisabled", &MongoChatHistory::Trade},
    {ChannelId::help, "helpDisabled", &MongoChatHistory::Help},
    {ChannelId::clan_public, "clanHubDisabled", &MongoChatHistory::ClanHub},
    {ChannelId::combatlfg, "combatLFGDisabled", &MongoChatHistory::CombatLFG},
    {ChannelId::raidlfg, "raidLFGDisabled", &MongoChatHistory::RaidLFG},
};

struct AuthenticationMessage : ChatMessage<1> {
    std::string SessionTicket;
};

struct ChatActionResponseMessage : ChatMessage<2> {
    ChatResponseType ResponseType{};
    std::string LocKey;
};

struct ChatboxMessage : ChatMessage<3> {
    std::uint8_t ChannelId = 0;
    std::string Message;
    std::uint8_t GameMode = 0;
    bool IsPremium = false;
    bool IsGilded = false;
    std::optional<std::string> GuildName;
    // May be absent, as may `GuildName`; check both before use.
    std::optional<std::string> Sender;
};

struct ChatboxPrivateMessage : ChatMessage<4> {
    std::optional<std::string> SendingPlayer;
    std::string ReceivingPlayer;
    std::string Message;
    bool SendingPlayerIsPremium = false;
    bool SendingPlayerIsPremiumPlus = false;
    ::GameMode GameMode{};
};

struct ChatboxBlockMessage : ChatMessage<5> {
    std::string PlayerToBlock;
};

struct ChatboxUnblockMessage : ChatMessage<6> {
    std::string PlayerToUnblock;
};

struct SetChatboxChannelConfigurationMessage : ChatMessage<7> {
    std::uint8_t ChannelId = 0;
    bool Enabled = false;
    bool NotificationsEnabled = false;
};

struct InformClientMuteMessage : ChatMessage<8> {
    bool Muted = false;
};

struct AuthenticationCompleteMessage : ChatMessage<9> {
    std::vector<ChatboxChannelConfiguration> ChatChannelSettings;
    std::vector<std::string> BlockedPlayers;
    std::vector<MongoChatMessage> GuildChatHistoryMessages;
};
