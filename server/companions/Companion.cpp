/*
 * Lets the server itself act for a player, through a session whose messages go to a callback
 * instead of a client. `Request` sends JSON text and returns the error that came back during that
 * call, which the callback leaves in `lastError`.
 */
#include "server/companions/Companion.h"

#include "engine/Clock.h"
#include "server/account/SignIn.h"

Companion::Companion(::Player &player, GameServer &gameServer,
                     std::function<void(Companion &, const Json &)> hear)
    : Player(player), gameServer(gameServer),
      session(gameServer.Open([this, hear = std::move(hear)](const Json &json) {
          if (MessageCodec::KindOf(json) == int(ErrorMessage::Type))
              lastError = FromJson<ErrorMessage>(json).Error;
          hear(*this, json);
      }))
{
}

void Companion::Enter(SignIn &signIn)
{
    signIn.Enter(session, Player);
}

std::optional<ErrorType> Companion::Request(const std::string &text)
{
    // Without the reset, an error from an earlier request would be returned for this one.
    lastError.reset();
    gameServer.Request(session, ParseJson(text));
    return lastError;
}

std::string Companion::Report(std::optional<ErrorType> error) const
{
    return Player.Username + (error ? " was refused: " + EnumName(*error) : " has asked for it");
}

void Companion::Later(std::function<void(Companion &)> act, double seconds)
{
    routines.Start(Act(std::move(act), seconds));
}

// `act` is taken by value so that it outlives the wait.
Routine<> Companion::Act(std::function<void(Companion &)> act, double seconds)
{
    co_await Clock::Seconds(seconds);
    act(*this);
}
