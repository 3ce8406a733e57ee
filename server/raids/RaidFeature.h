#pragma once

#include "server/ServerCore.h"
#include "server/raids/RaidCompanions.h"
#include "server/raids/RaidWorkers.h"

struct RaidFeature {
    RaidFeature(ServerCore &server, Parties &parties, Fights &fights, ClanEvents &events, ClanBosses &bosses,
                ClanCups &cups, Victories &victories, Conversations &conversations)
        : RaidRuns(server.GameServer, cups, victories, server.Random, server.Console),
          RaidLobbies(server.GameServer, parties, server.Players, fights, events, bosses, RaidRuns),
          OpenRaidLobbies(server.GameServer, parties, server.Players, RaidLobbies),
          RaidCompanions(server.Companions, server.Console, parties, OpenRaidLobbies)
    {
        server.World.AddOnce("raid lessons", [&] { TrainForRaids(server.Companions); });
        TeachRaids(server.Companions, RaidRuns);
        OpenRaidChat(conversations, parties);
    }

    ::RaidRuns RaidRuns;
    ::RaidLobbies RaidLobbies;
    ::OpenRaidLobbies OpenRaidLobbies;
    ::RaidCompanions RaidCompanions;
};
