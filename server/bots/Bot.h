#pragma once

#include <optional>

#include "base/Json.h"
#include "server/GameServer.h"

class SignIn;

/// A player whom the server plays itself. He asks as a client does, so he can do nothing that a player
/// cannot. What he has is in his `Player`: he keeps no copy.
class Bot
{
public:
    /// What a person takes to read and to press.
    static constexpr double PauseSeconds = 2;

    ::Player &Player;

    /// Runs the request's handler at once, and answers the error that he got for it. Inside another handler
    /// go through `Later`, so that the one is finished before the other begins.
    template<AnyMessage Message>
        requires std::same_as<decltype(Message::Type), const MessageType>
    std::optional<ErrorType> Send(const Message &request)
    {
        return Request(ToJson(request));
    }
    /// The same for a command of the console, with an answer to print.
    std::string Execute(const AnyMessage auto &request) { return Report(Send(request)); }
    void Later(std::function<void(Bot &)> act, double seconds = PauseSeconds);

    /// `hear` gets all that the server tells him.
    Bot(::Player &player, GameServer &gameServer, std::function<void(Bot &, const Json &)> hear);
    void Enter(SignIn &signIn);

private:
    std::optional<ErrorType> Request(const std::string &text);
    std::string Report(std::optional<ErrorType> error) const;
    Routine<> Act(std::function<void(Bot &)> act, double seconds);

    GameServer &gameServer;
    GameServer::Session &session;
    std::optional<ErrorType> lastError;
    Routines routines;
};
