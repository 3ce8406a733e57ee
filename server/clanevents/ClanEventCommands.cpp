#include "server/clanevents/ClanEventCommands.h"

#include <algorithm>

using namespace Arguments;

namespace
{
ClanEvent &EventOf(ClanEvents &events, const Player &player)
{
    if (auto *event = events.FindByPlayer(player))
        return *event;
    throw std::invalid_argument(player.Username + " is not in a clan event");
}
} // namespace

void AddClanEventBotActions(Bots &bots, ClanEvents &events, Parties &parties)
{
    bots.OnMessage<InviteClanToEventMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(JoinClanEventMessage{.EventType = invitation.EventType});
    });
    // The clan could not start another event of this type while bots continue one alone. Players who are only
    // offline are still members.
    bots.OnMessage<PlayerLeftMinigameMessage>([&events](Bot &bot, const auto &) {
        const auto *event = events.FindByPlayer(bot.Player);
        if (event &&
            std::ranges::all_of(event->Members(), [](const auto &member) { return member.Player->IsBot(); }))
            bot.Send(LeaveMinigameMessage());
    });
    // Bots cannot be invited to anything else while several of them wait in a party.
    bots.OnMessage<LeaveClanEventMessage>([&parties](Bot &bot, const auto &message) {
        if (message.Username == bot.Player.Username)
            return; // the bot may be in another party by now
        const auto *party = parties.FindByPlayer<EventParty>(bot.Player);
        if (party && std::ranges::all_of(party->Players(), &Player::IsBot))
            bot.Send(LeaveClanEventMessage());
    });
}

void AddClanEventCommands(Console &console, Bots &bots, ClanEvents &events, Clans &clans)
{
    const auto add = [&](const char *usage, const char *purpose, auto run) {
        console.Add("Clan events", {usage, purpose, run});
    };
    const auto addBotCommand = [&](const char *usage, const char *purpose, auto request) {
        add(usage, purpose, [&bots, request](auto &arguments) {
            auto &bot = bots.Read(arguments);
            const auto message = request(arguments);
            ReadEnd(arguments);
            return bot.Execute(message);
        });
    };
    add("event-offer SKILL [SECONDS]",
        "offers an event to all players, which starts after 30 seconds by default", [&](auto &arguments) {
            const auto skill = ReadSkill(arguments);
            const int seconds = ReadOr(arguments, 30);
            ReadEnd(arguments);
            events.Offer(skill, seconds);
            return "The event starts in " + std::to_string(seconds) + " seconds";
        });
    addBotCommand("event-party BOT KIND", "opens or joins a party for an event of the bot's clan",
                  [](auto &arguments) {
                      return JoinClanEventMessage{.EventType = ReadEnum<ClanEventType>(arguments)};
                  });
    addBotCommand("event-invite BOT", "invites the clan to the bot's party",
                  [](auto &) { return InviteClanToEventMessage(); });
    addBotCommand("event-start BOT", "starts the event of the bot's party",
                  [](auto &) { return StartClanEventMessage(); });
    addBotCommand("event-leave BOT", "leaves the event", [](auto &) { return LeaveMinigameMessage(); });
    add("event-end PLAYER", "ends the player's event", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        ReadEnd(arguments);
        events.End(EventOf(events, player));
        return "The event of " + player.Username + " is over";
    });
    add("event-health PLAYER N", "sets the health of the enemy in the player's event", [&](auto &arguments) {
        auto &event = EventOf(events, console.ReadPlayer(arguments));
        event.EnemyHealth = ReadBetween(arguments, 1, 1'000'000);
        ReadEnd(arguments);
        return "The enemy has " + std::to_string(event.EnemyHealth) + " health left";
    });
    add("event-reset PLAYER", "resets how many events the player's clan has completed today",
        [&](auto &arguments) {
            const auto &player = console.ReadPlayer(arguments);
            ReadEnd(arguments);
            const auto *clan = clans.FindByPlayer(player);
            if (!clan)
                throw std::invalid_argument(player.Username + " has no clan");
            events.ResetCompletions(*clan);
            return clan->Name() + " can start all of today's events again";
        });
}
