#pragma once

#include "base/Random.h"
#include "server/World.h"
#include "server/account/SignIn.h"
#include "server/companions/Companions.h"
#include "server/console/Console.h"

/// What every feature of the practice server builds on.
struct ServerCore {
    ServerCore(int gamePort, int webPort) : WebApi(webPort), GameLink("127.0.0.1", gamePort) {}

    ::WebApi WebApi;
    ::Random Random; ///< all of the server's luck; a story gives it a seed
    ::World World;
    ::Players Players{World};
    ::GameLink GameLink;
    ::SignIn SignIn{Players, GameLink, WebApi};
    ::Console Console{Players, GameLink};
    ::Companions Companions{Players, GameLink};
};
