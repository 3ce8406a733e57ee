#pragma once

#include "server/chat/ChatServer.h"
#include "server/clan/Clans.h"

/// What is said in the chat, who hears it, and what of it is kept.
class Conversations
{
public:
    /// The newest lines that a clan's members find when they come in, and all players in a public channel.
    static constexpr size_t ClanLines = 50;
    static constexpr size_t PublicLines = 100;

    /// Whether two players talk in the same one, or a player in any. He may be asked about himself.
    using Audience = std::function<bool(const Player &, const Player &)>;

    Conversations(World &world, ChatServer &chatServer, Players &players, Clans &clans, WebApi &api);

    /// Only those hear the channel who share its circle with the writer.
    void SetAudience(ChannelId channel, Audience circle) { circles[channel] = std::move(circle); }

    /// Answers why it was not said, or `None`.
    ChatResponseType Say(Player &writer, ChannelId channel, const std::string &text);
    ChatResponseType Whisper(Player &writer, const std::string &receiver, const std::string &text);
    const MongoChatHistory &History() const { return history; }
    /// Puts a line into the history of a public channel. Nobody hears it.
    void Remember(ChannelId channel, MongoChatMessage line);
    /// As clients show it.
    static std::string Line(const std::string &writer, const std::string &text, DateTime time);

private:
    bool MayTalk(const Player &player) const;
    /// Whether the one hears the other there.
    bool Shares(ChannelId channel, const Player &one, const Player &other) const;
    void Answer(Player &player, ChatResponseType response);
    /// After he was sent it. It comes again at his next arrival, unless he has read it.
    void KeepUntilRead(Player &player, const std::string &whisper);

    ChatServer &chatServer;
    Players &players;
    Clans &clans;
    MongoChatHistory &history;
    std::map<ChannelId, Audience> circles;
    Subscriptions arrivals;
};
