#include "server/bots/Bots.h"

#include <algorithm>

#include "base/Log.h"
#include "engine/Clock.h"
#include "server/console/Arguments.h"

Bots::Bots(Players &players, GameServer &gameServer) : players(players), gameServer(gameServer)
{
    const auto onMessage = [this](Bot &bot, const Json &json) {
        Receive(bot, MessageType{MessageCodec::ReadMessageNumber(json).value_or(0)}, json);
    };
    for (const auto &name : MembersOf<BotName>().All())
        all.emplace_back(FindOrCreateBot(players, BotName(name.value)), gameServer, onMessage);
    AddHabit("supplies", 60, [this] {
        for (const auto &name : MembersOf<BotName>().All())
            AddSupplies(all[size_t(name.value)].Player, BotName(name.value));
    });
}

void Bots::Enter(SignIn &signIn)
{
    for (auto &bot : all)
        bot.Enter(signIn);
}

Bot *Bots::Find(const Player &player)
{
    const auto found = std::ranges::find_if(all, [&](const Bot &bot) { return &bot.Player == &player; });
    return found == all.end() ? nullptr : &*found;
}

Bot &Bots::Read(std::istream &arguments)
{
    const auto name = Arguments::Read<std::string>(arguments);
    const auto *player = players.Find(name);
    if (auto *bot = player ? Find(*player) : nullptr)
        return *bot;
    throw std::invalid_argument("There is no bot " + name + ". The command players lists all bots.");
}

void Bots::Receive(Bot &bot, Kind kind, const Json &json)
{
    for (auto [reaction, end] = reactions.equal_range(kind); reaction != end; ++reaction)
        reaction->second(bot, json);
}

void Bots::AddHabit(std::string feature, double everySeconds, std::function<void()> act)
{
    habits.push_back({std::move(feature), everySeconds, std::move(act)});
}

void Bots::EnableHabits(const std::string &feature)
{
    if (std::ranges::count(habits, feature, &Habit::feature) == 0)
        throw std::invalid_argument("The bots have no habits for " + feature);
    for (auto &habit : habits)
        if (habit.feature == feature && !std::exchange(habit.isEnabled, true))
            routines.Start(Repeat(habit));
}

void Bots::EnableAllHabits()
{
    for (const auto &habit : habits)
        EnableHabits(habit.feature);
}

Routine<> Bots::Repeat(Habit habit)
{
    for (;;) {
        Log::Guard(habit.act);
        co_await gameServer.UntilClientConnected();
        co_await Clock::Seconds(habit.everySeconds);
    }
}
