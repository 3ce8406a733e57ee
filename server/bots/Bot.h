#pragma once

#include <optional>

#include "base/Json.h"
#include "server/GameServer.h"

class SignIn;

/// A player that the server plays itself. A bot sends the same requests as a client, so it cannot do anything
/// that a player cannot. It reads its state directly from `Player`.
class Bot
{
public:
    /// Delay before a bot reacts: the time that a person needs to read a message and to click.
    static constexpr double PauseSeconds = 2;

    ::Player &Player;

    /// Handles the bot's request immediately, and returns the error that the bot received, if any. While the
    /// server handles another request, use `RunLater` instead, so that the other request is finished first.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const MessageType>
    std::optional<ErrorType> Send(const Message &request)
    {
        return Request(ToJson(request));
    }
    /// For console commands: sends the request as this bot. Returns the text to print.
    std::string Execute(const AnyMessage auto &request) { return Report(Send(request)); }
    void RunLater(std::function<void(Bot &)> act, double seconds = PauseSeconds);

    /// `onMessage` is called for each message that the server sends to the bot.
    Bot(::Player &player, GameServer &gameServer, std::function<void(Bot &, const Json &)> onMessage);
    void Enter(SignIn &signIn);

private:
    /// Handles the JSON text as a request of this bot. Returns the server's error, if any.
    std::optional<ErrorType> Request(const std::string &text);
    /// Returns the text that the console prints after this bot has sent a request.
    std::string Report(std::optional<ErrorType> error) const;
    Routine<> Act(std::function<void(Bot &)> act, double seconds);

    GameServer &gameServer;
    GameServer::Session &session;
    std::optional<ErrorType> lastError;
    Routines routines;
};
