#pragma once

#include "server/account/AccountApi.h"
#include "server/account/SignIn.h"
#include "server/console/Console.h"
#include "server/console/Faults.h"
#include "server/inventory/InventoryRequests.h"
#include "server/skilling/Tasks.h"

/// A whole game server on this machine, to play and to test with. It answers what the client needs, and
/// no more.
struct PracticeServer {
    /// Web port 0 takes a free one.
    explicit PracticeServer(int gamePort, int webPort = 0) : WebApi(webPort), GameLink("127.0.0.1", gamePort)
    {
        ServeAccounts(WebApi, Players);
        ServeInventories(GameLink, Players);
    }

    ::WebApi WebApi;
    ::Players Players;
    ::GameLink GameLink;
    ::SignIn SignIn{Players, GameLink, WebApi};
    ::Tasks Tasks{Players, GameLink, SignIn};
    ::Console Console{Players, GameLink};
    ::Faults Faults{Console, Players, GameLink, WebApi};
};
