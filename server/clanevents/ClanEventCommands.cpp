#include "server/clanevents/ClanEventCommands.h"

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

void AddClanEventBotActions(Bots &bots)
{
    bots.OnMessage<InviteClanToEventMessage>([](Bot &invited, const auto &invitation) {
        invited.Send(JoinClanEventMessage{.EventType = invitation.EventType});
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
