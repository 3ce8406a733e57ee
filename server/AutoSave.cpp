#include "server/AutoSave.h"

#include "engine/Clock.h"

AutoSave::AutoSave(ServerCore &server) : server(server)
{
    const auto saveSoon = [&world = server.World] { world.SaveSoon(); };
    subscriptions.Subscribe(server.GameServer.OnImportantChange, saveSoon);
    subscriptions.Subscribe(server.WebApi.OnPost, saveSoon);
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
    // Clients don't know this error code, so they show the text of `LocKey`.
    server.GameServer.Notify(
        player,
        ErrorMessage{.Error = ErrorType(255),
                     .LocKey = server.World.IsSaveFailing() ? "world_not_saved" : "world_saved_again"});
}

/// Waits first, because the message would hide the report of the player's offline progress.
Routine<> AutoSave::NotifySoon(const Player &player)
{
    co_await Clock::Seconds(20);
    if (server.World.IsSaveFailing())
        Notify(player);
}
