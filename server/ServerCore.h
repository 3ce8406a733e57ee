#pragma once

#include "base/Random.h"
#include "server/World.h"
#include "server/account/SignIn.h"
#include "server/bots/Bots.h"
#include "server/console/Console.h"

/// What every feature of the practice server builds on.
struct ServerCore {
    ServerCore(int gamePort, int webPort) : WebApi(webPort), GameServer("127.0.0.1", gamePort) {}

    ::WebApi WebApi;
    ::Random Random; ///< all of the server's luck; a story gives it a seed
    ::World World;
    ::Players Players{World};
    ::GameServer GameServer;
    ::SignIn SignIn{Players, GameServer, WebApi};
    ::Console Console{Players, GameServer};
    ::Bots Bots{Players, GameServer};
};
