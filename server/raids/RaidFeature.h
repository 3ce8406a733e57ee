#pragma once

#include "server/ServerCore.h"
#include "server/raids/RaidBotTasks.h"
#include "server/raids/RaidBots.h"

struct RaidFeature {
    RaidFeature(ServerCore &server, Parties &parties, Fights &fights, ClanEvents &events, ClanBosses &bosses,
                ClanCups &cups, Conversations &conversations)
        : RaidRuns(server.GameServer, cups, server.Random, server.Console),
          RaidLobbies(server.GameServer, parties, server.Players, fights, events, bosses, RaidRuns),
          OpenRaidLobbies(server.GameServer, parties, server.Players, RaidLobbies),
          RaidBots(server.Bots, server.Console, parties, OpenRaidLobbies)
    {
        server.World.AddOnce("raid lessons", [&] { TrainBotsForRaids(server.Bots); });
        AddRaidBotActions(server.Bots, RaidRuns);
        RestrictRaidChat(conversations, parties);
    }

    ::RaidRuns RaidRuns;
    ::RaidLobbies RaidLobbies;
    ::OpenRaidLobbies OpenRaidLobbies;
    ::RaidBots RaidBots;
};
