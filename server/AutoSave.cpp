#include "server/AutoSave.h"

#include "engine/Clock.h"

AutoSave::AutoSave(ServerCore &server) : server(server)
{
    const auto hurry = [&world = server.World] { world.SaveSoon(); };
    subscriptions.Subscribe(server.GameServer.OnImportantChange, hurry);
    subscriptions.Subscribe(server.WebApi.OnPost, hurry);
    subscriptions.Subscribe(server.World.OnSaveFailed, [this] {
        for (const auto *player : this->server.GameServer.Connected())
            Notify(*player);
    });
    subscriptions.Subscribe(server.SignIn.OnSignedIn, [this](const Player &player) {
        if (this->server.World.IsSaveFailing())
            routines.Start(NotifySoon(player));
    });
}

void AutoSave::Notify(const Player &player)
{
    // An error that clients don't know: they show its text.
    server.GameServer.Notify(
        player,
        ErrorMessage{.Error = ErrorType(255),
                     .LocKey = server.World.IsSaveFailing() ? "world_not_saved" : "world_saved_again"});
}

/// First he reads what his time away has brought, which the message would hide.
Routine<> AutoSave::NotifySoon(const Player &player)
{
    co_await Clock::Seconds(20);
    if (server.World.IsSaveFailing())
        Notify(player);
}
