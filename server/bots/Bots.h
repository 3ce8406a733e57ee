#pragma once

#include <deque>
#include <variant>

#include "server/bots/Bot.h"
#include "server/bots/BotNames.h"

/// The server's bots, so that a single person can try features that need several players. Bots are
/// always signed in. Each feature of the server defines what they do:
///
///     bots.OnMessage<Invitation>([](Bot &invited, const Invitation &invitation) {
///         invited.Send(Acceptance{.From = invitation.From});
///     });
///     bots.AddHabit("market", 60, [&] { RenewOffers(bots[BotName::Signe]); });
class Bots
{
public:
    template<class Message>
    using Reaction = std::function<void(Bot &, const Message &)>;

    Bots(Players &players, GameServer &gameServer);
    /// Signs all bots in. Call this after all features of the server were created, because the features react
    /// to each sign-in. Bots cannot send requests before.
    void Enter(SignIn &signIn);

    Bot &operator[](BotName name) { return all.at(size_t(name)); }
    /// Returns `nullptr` if the player is not a bot.
    Bot *Find(const Player &player);
    /// Reads a bot's name from a console command. Throws std::invalid_argument if there is no such bot.
    Bot &Read(std::istream &arguments);
    auto begin() { return all.begin(); }
    auto end() { return all.end(); }

    /// Sets how every bot reacts to this type of message. The bot waits a moment first, like a person, so the
    /// state of the game may have changed.
    template<AnyMessage Message>
    void OnMessage(Reaction<Message> react, double seconds = Bot::PauseSeconds)
    {
        reactions.emplace(Message::Type, [react, seconds](Bot &bot, const Json &json) {
            bot.RunLater(std::bind(react, std::placeholders::_1, FromJson<Message>(json)), seconds);
        });
    }
    /// Sets a reaction without a delay. It runs as soon as the code that sent the message has finished.
    template<AnyMessage Message>
    void OnMessageAtOnce(Reaction<Message> react)
    {
        // A delay of 0 would end in the next frame, which may be an hour later in a test.
        OnMessage<Message>(std::move(react), 0.001);
    }
    /// Passes on a message from the chat server, which has its own message types.
    template<AnyMessage Message>
    void Notify(Bot &bot, const Message &message)
    {
        Receive(bot, Message::Type, ParseJson(ToJson(message)));
    }

    /// Adds an action that bots repeat while a client is connected. It runs for the first time when the habit
    /// is turned on.
    void AddHabit(std::string feature, double everySeconds, std::function<void()> act);
    /// Turns on the actions that were added with `AddHabit` for this feature. The program turns on all of
    /// them, and a test only those that it needs.
    void EnableHabits(const std::string &feature);
    void EnableAllHabits();

private:
    using Kind = std::variant<MessageType, ChatMessageType>;
    struct Habit {
        std::string feature;
        double everySeconds;
        std::function<void()> act;
        bool isEnabled = false;
    };

    void Receive(Bot &bot, Kind kind, const Json &json);
    Routine<> Repeat(Habit habit);

    Players &players;
    GameServer &gameServer;
    std::deque<Bot> all; // in the order of `BotName`
    std::multimap<Kind, std::function<void(Bot &, const Json &)>> reactions;
    std::vector<Habit> habits;
    Routines routines;
};
