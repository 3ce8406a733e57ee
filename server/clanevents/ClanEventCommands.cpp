#include "server/clanevents/ClanEventCommands.h"

using namespace Arguments;

namespace
{
ClanEvent &EventOf(ClanEvents &events, const Player &player)
{
    if (auto *event = events.FindByPlayer(player))
        return *event;
    throw std::invalid_argument(player.Username + " takes part in no event");
}
} // namespace

void AddClanEventBots(Bots &bots)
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
    add("event-offer SKILL [SECONDS]", "offers an event to everybody, which starts after 30 seconds",
        [&](auto &arguments) {
            const auto skill = ReadSkill(arguments);
            const int seconds = ReadOr(arguments, 30);
            ReadEnd(arguments);
            events.Offer(skill, seconds);
            return "It starts in " + std::to_string(seconds) + " seconds";
        });
    addBotCommand("event-party COMPANION KIND", "lets him open or join a party of his clan",
                  [](auto &arguments) {
                      return JoinClanEventMessage{.EventType = ReadEnum<ClanEventType>(arguments)};
                  });
    addBotCommand("event-invite COMPANION", "lets him invite his clan to his party",
                  [](auto &) { return InviteClanToEventMessage(); });
    addBotCommand("event-start COMPANION", "lets him start the event of his party",
                  [](auto &) { return StartClanEventMessage(); });
    addBotCommand("event-leave COMPANION", "lets him leave his event",
                  [](auto &) { return LeaveMinigameMessage(); });
    add("event-end PLAYER", "ends the event that he takes part in", [&](auto &arguments) {
        auto &player = console.ReadPlayer(arguments);
        ReadEnd(arguments);
        events.End(EventOf(events, player));
        return "The event of " + player.Username + " is over";
    });
    add("event-health PLAYER N", "sets the health of the enemy in his event", [&](auto &arguments) {
        auto &event = EventOf(events, console.ReadPlayer(arguments));
        event.EnemyHealth = ReadBetween(arguments, 1, 1'000'000);
        ReadEnd(arguments);
        return "It has " + std::to_string(event.EnemyHealth) + " left";
    });
    add("event-reset PLAYER", "lets his clan begin as many events as on a new day", [&](auto &arguments) {
        const auto &player = console.ReadPlayer(arguments);
        ReadEnd(arguments);
        const auto *clan = clans.FindByPlayer(player);
        if (!clan)
            throw std::invalid_argument(player.Username + " has no clan");
        events.ResetCompletions(*clan);
        return clan->Name() + " has all its events left";
    });
}
