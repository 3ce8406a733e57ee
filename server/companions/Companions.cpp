/*
 * Runs one companion for each `CompanionName` and gives them two kinds of behaviour. Incoming
 * messages pass through `Hear` to the lessons stored for their kind. Habits registered with
 * `Unasked` stay idle until `SwitchOn` starts a `Repeat` routine for them, so they must be
 * registered first.
 */
#include "server/companions/Companions.h"

#include <algorithm>

#include "base/Log.h"
#include "engine/Clock.h"
#include "server/console/Words.h"

Companions::Companions(Players &players, GameServer &gameServer) : players(players), gameServer(gameServer)
{
    const auto hear = [this](Companion &companion, const Json &json) {
        Hear(companion, MessageType{MessageCodec::KindOf(json).value_or(0)}, json);
    };
    // Each companion's session captures the companion's address, so the elements of `all` must not
    // move once constructed.
    for (const auto &name : MembersOf<CompanionName>().All())
        all.emplace_back(FindOrMakeCompanion(players, CompanionName(name.value)), gameServer, hear);
}

void Companions::Enter(SignIn &signIn)
{
    for (auto &companion : all)
        companion.Enter(signIn);
}

Companion *Companions::Find(const Player &player)
{
    // Compares addresses, so the player must be the very object the companion refers to.
    const auto found =
        std::ranges::find_if(all, [&](const Companion &one) { return &one.Player == &player; });
    return found == all.end() ? nullptr : &*found;
}

Companion &Companions::Read(std::istream &words)
{
    const auto name = Words::Read<std::string>(words);
    const auto *player = players.Find(name);
    if (auto *companion = player ? Find(*player) : nullptr)
        return *companion;
    throw std::invalid_argument("There is no companion " + name + ". Type players.");
}

void Companions::Hear(Companion &companion, Kind kind, const Json &json)
{
    for (auto [lesson, end] = lessons.equal_range(kind); lesson != end; ++lesson)
        lesson->second(companion, json);
}

void Companions::Unasked(std::string feature, double everySeconds, std::function<void()> act)
{
    habits.push_back({std::move(feature), everySeconds, std::move(act)});
}

void Companions::SwitchOn(const std::string &feature)
{
    if (std::ranges::count(habits, feature, &Habit::feature) == 0)
        throw std::invalid_argument("The companions do nothing unasked for " + feature);
    // Several habits can share a feature. `std::exchange` returns the old state, so switching a
    // feature on twice does not start a second loop.
    for (auto &habit : habits)
        if (habit.feature == feature && !std::exchange(habit.isOn, true))
            routines.Start(Repeat(habit));
}

void Companions::SwitchOnAll()
{
    for (const auto &habit : habits)
        SwitchOn(habit.feature);
}

// The habit is copied into the routine, which keeps running independently of changes to `habits`.
Routine<> Companions::Repeat(Habit habit)
{
    for (;;) {
        // The action comes before the first wait, and later rounds also wait for a connected
        // client.
        Log::Guard(habit.act);
        co_await gameServer.UntilClientConnected();
        co_await Clock::Seconds(habit.everySeconds);
    }
}
