#include "server/AutoSave.h"

#include "engine/Clock.h"

AutoSave::AutoSave(ServerCore &server) : server(server)
{
    const auto saveSoon = [&world = server.World] { world.SaveSoon(); };
    subscriptions.Subscribe(server.GameServer.OnChangeToSave, saveSoon);
    subscriptions.Subscribe(server.WebApi.OnPost, saveSoon);
    subscriptions.Subscribe(server.World.OnSaveFailingChanged, [this] {
        for (const auto *player : this->server.GameServer.SignedInExceptBots())
            Notify(*player);
    });
    subscriptions.Subscribe(server.SignIn.OnSignedIn, [this](const Player &player) {
        if (this->server.World.IsSaveFailing())
            routines.Start(NotifySoon(player));
    });
}

void AutoSave::Notify(const Player &player)
{
    // The client has no text of its own for error 255, so it shows the text with the key `LocKey`.
    server.GameServer.Notify(
        player,
        ErrorMessage{.Error = ErrorType(255),
                     .LocKey = server.World.IsSaveFailing() ? "world_not_saved" : "world_saved_again"});
}

/// Notifies a player who has just signed in that saving fails. Waits 20 seconds, because the message would
/// hide the report of the player's offline progress.
Routine<> AutoSave::NotifySoon(const Player &player)
{
    co_await Clock::Seconds(20);
    if (server.World.IsSaveFailing())
        Notify(player);
}
