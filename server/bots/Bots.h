#pragma once

#include <deque>
#include <variant>

#include "server/bots/Bot.h"
#include "server/bots/BotNames.h"

/// The practice server's own players, so that one person alone can try what takes several. They are always
/// signed in, and do only what the features teach them, each in its own folder:
///
///     companions.OnMessage<Invitation>([](Companion &invited, const Invitation &invitation) {
///         invited.Send(Acceptance{.From = invitation.From});
///     });
///     companions.AddHabit("market", 60, [&] { RenewOffers(companions[BotName::Signe]); });
class Bots
{
public:
    template<class Message>
    using Reaction = std::function<void(Bot &, const Message &)>;

    Bots(Players &players, GameServer &gameServer);
    /// When all features are there to add to their snapshots. Until then their requests are dropped.
    void Enter(SignIn &signIn);

    Bot &operator[](BotName name) { return all.at(size_t(name)); }
    /// Null for any other player.
    Bot *Find(const Player &player);
    /// The one whom the next word at the console names. Throws std::invalid_argument when there is none.
    Bot &Read(std::istream &words);
    auto begin() { return all.begin(); }
    auto end() { return all.end(); }

    /// What any of them does about such a message, after a human pause in which the world may have changed.
    template<AnyMessage Message>
    void OnMessage(Reaction<Message> react, double seconds = Bot::PauseSeconds)
    {
        lessons.emplace(Message::Type, [react, seconds](Bot &bot, const Json &json) {
            bot.Later(std::bind(react, std::placeholders::_1, FromJson<Message>(json)), seconds);
        });
    }
    /// The same without the pause, as soon as whatever sent the message has finished.
    template<AnyMessage Message>
    void OnMessageAtOnce(Reaction<Message> react)
    {
        OnMessage<Message>(std::move(react), 0.001); // not the next frame: a test's frame may last an hour
    }
    /// For a link other than the game's, whose messages are numbered apart.
    template<AnyMessage Message>
    void Notify(Bot &bot, const Message &message)
    {
        Hear(bot, Message::Type, ParseJson(ToJson(message)));
    }

    /// What they do of their own accord: once when it is switched on, and then again and again while somebody
    /// plays.
    void AddHabit(std::string feature, double everySeconds, std::function<void()> act);
    /// The program switches on everything; a story the feature that it is about, or nothing.
    void SwitchOn(const std::string &feature);
    void SwitchOnAll();

private:
    using Kind = std::variant<MessageType, ChatMessageType>;
    struct Habit {
        std::string feature;
        double everySeconds;
        std::function<void()> act;
        bool isOn = false;
    };

    void Hear(Bot &bot, Kind kind, const Json &json);
    Routine<> Repeat(Habit habit);

    Players &players;
    GameServer &gameServer;
    std::deque<Bot> all; // in the order of their names
    std::multimap<Kind, std::function<void(Bot &, const Json &)>> lessons;
    std::vector<Habit> habits;
    Routines routines;
};
