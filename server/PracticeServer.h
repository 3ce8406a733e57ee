#pragma once

#include "base/Random.h"
#include "server/account/AccountApi.h"
#include "server/account/PlayerSettings.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"
#include "server/console/Faults.h"
#include "server/inventory/InventoryRequests.h"
#include "server/inventory/ItemActivation.h"
#include "server/skilling/Tasks.h"

/// A whole game server on this machine, to play and to test with. It answers what the client needs, and
/// no more.
struct PracticeServer {
    /// Web port 0 takes a free one.
    explicit PracticeServer(int gamePort, int webPort = 0) : WebApi(webPort), GameLink("127.0.0.1", gamePort)
    {
        ServeAccounts(WebApi, Players, Random);
        ServeInventories(GameLink);
        ServeItemActivation(GameLink);
        ServePlayerSettings(GameLink);
    }

    ::WebApi WebApi;
    ::Random Random; ///< all of the server's luck; a story gives it a seed
    ::World World;
    ::Players Players{World};
    ::GameLink GameLink;
    ::SignIn SignIn{Players, GameLink, WebApi};
    ::Tasks Tasks{GameLink, SignIn};
    ::Console Console{Players, GameLink};
    ::Faults Faults{Console, Players, GameLink, WebApi};
};
