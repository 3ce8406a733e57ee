#include "server/Saving.h"

#include "engine/Clock.h"

Saving::Saving(ServerCore &server) : server(server)
{
    const auto hurry = [&world = server.World] { world.Hurry(); };
    subscriptions.Follow(server.GameServer.OnWorthSaving, hurry);
    subscriptions.Follow(server.WebApi.OnPost, hurry);
    subscriptions.Follow(server.World.OnFailing, [this] {
        for (const auto *player : this->server.GameServer.Connected())
            Notify(*player);
    });
    subscriptions.Follow(server.SignIn.OnSignedIn, [this](const Player &player) {
        if (this->server.World.IsFailing())
            routines.Start(NotifySoon(player));
    });
}

void Saving::Notify(const Player &player)
{
    // An error that clients don't know: they show its text.
    server.GameServer.Notify(
        player, ErrorMessage{.Error = ErrorType(255),
                             .LocKey = server.World.IsFailing() ? "world_not_saved" : "world_saved_again"});
}

/// First he reads what his time away has brought, which the message would hide.
Routine<> Saving::NotifySoon(const Player &player)
{
    co_await Clock::Seconds(20);
    if (server.World.IsFailing())
        Notify(player);
}
