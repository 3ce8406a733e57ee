#pragma once

#include "base/Random.h"
#include "server/World.h"
#include "server/account/SignIn.h"
#include "server/bots/Bots.h"
#include "server/console/Console.h"

/// The parts of the server that every feature uses.
struct ServerCore {
    ServerCore(int gamePort, int webPort) : WebApi(webPort), GameServer("127.0.0.1", gamePort) {}

    ::WebApi WebApi;
    ::Random Random; ///< for all rolls of the server; tests set its seed
    ::World World;
    ::Players Players{World};
    ::GameServer GameServer;
    ::SignIn SignIn{Players, GameServer, WebApi};
    ::Console Console{Players, GameServer};
    ::Bots Bots{Players, GameServer};
};
