#pragma once

#include "server/SignIn.h"

/// A whole game server on this machine, to play and to test with. It answers what the client needs, and
/// no more.
struct PracticeServer {
    explicit PracticeServer(int gamePort) : GameLink("127.0.0.1", gamePort) {}

    ::Players Players;
    ::GameLink GameLink;
    ::SignIn SignIn{Players, GameLink};
};
