#pragma once

#include "server/chat/ChatServer.h"
#include "server/clan/Clans.h"

/// The chat's messages: who may write them, who receives them, and which ones are saved.
class Conversations
{
public:
    /// Maximum number of saved messages in each clan's channel and in each public channel. Players get them
    /// when they open the chat.
    static constexpr size_t MaxClanMessages = 50;
    static constexpr size_t MaxPublicMessages = 100;

    /// Returns whether two players can read each other's messages in a channel. If both arguments are the
    /// same player, returns whether this player may use the channel at all.
    using Audience = std::function<bool(const Player &, const Player &)>;

    Conversations(World &world, ChatServer &chatServer, Players &players, Clans &clans, WebApi &api);

    /// Restricts a channel: only players for whom `audience` returns true receive a message.
    void SetAudience(ChannelId channel, Audience audience) { audiences[channel] = std::move(audience); }

    /// Returns the reason why the message was not sent, or `None`.
    ChatResponseType Say(Player &writer, ChannelId channel, const std::string &text);
    ChatResponseType Whisper(Player &writer, const std::string &receiverName, const std::string &text);
    /// The latest messages of the public channels, in the format of the web API.
    const MongoChatHistory &History() const { return history; }
    /// Adds a message to the history of a public channel, without sending it.
    void AddToHistory(ChannelId channel, MongoChatMessage line);
    /// Returns the message with the local time and the writer's name. Clients show it unchanged.
    static std::string FormatMessage(const std::string &writer, const std::string &text, DateTime time);

private:
    bool MayWrite(const Player &player) const;
    /// Returns whether the two players can read each other's messages in the channel.
    bool CanReadEachOther(ChannelId channel, const Player &first, const Player &second) const;
    void NotifyIfRejected(Player &player, ChatResponseType response);
    /// Saves a whisper that was sent to the player. It is sent again at the next sign-in unless the client
    /// has read it.
    void KeepUntilRead(Player &player, const std::string &whisper);

    ChatServer &chatServer;
    Players &players;
    Clans &clans;
    MongoChatHistory &history; ///< in the format of the web API
    std::map<ChannelId, Audience> audiences;
    Subscriptions subscriptions;
};
