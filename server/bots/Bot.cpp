#include "server/bots/Bot.h"

#include "engine/Clock.h"
#include "server/account/SignIn.h"

Bot::Bot(::Player &player, GameServer &gameServer, std::function<void(Bot &, const Json &)> onMessage)
    : Player(player), gameServer(gameServer),
      session(gameServer.OpenBotSession([this, onMessage = std::move(onMessage)](const Json &json) {
          if (MessageCodec::ReadMessageNumber(json) == int(ErrorMessage::Type))
              lastError = FromJson<ErrorMessage>(json).Error;
          onMessage(*this, json);
      }))
{
}

void Bot::Enter(SignIn &signIn)
{
    signIn.Enter(session, Player);
}

std::optional<ErrorType> Bot::Request(const std::string &text)
{
    lastError.reset();
    gameServer.HandleRequest(session, ParseJson(text));
    return lastError;
}

std::string Bot::Report(std::optional<ErrorType> error) const
{
    return Player.Username +
           (error ? "'s request was rejected: " + EnumName(*error) : " has sent the request");
}

void Bot::RunLater(std::function<void(Bot &)> act, double seconds)
{
    routines.Start(Act(std::move(act), seconds));
}

Routine<> Bot::Act(std::function<void(Bot &)> act, double seconds)
{
    co_await Clock::Seconds(seconds);
    act(*this);
}
