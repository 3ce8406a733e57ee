#pragma once

#include "server/ServerCore.h"
#include "server/clanevents/ClanBossCommands.h"
#include "server/clanevents/ClanCupQueries.h"
#include "server/clanevents/ClanEventCommands.h"

struct ClanEventFeature {
    ClanEventFeature(ServerCore &server, Clans &clans, Parties &parties, Tasks &tasks, Fights &fights,
                     Quests &quests, Exterminating &exterminating)
        : ClanEvents(server.World, clans, server.Players, server.GameServer, parties, tasks, fights, quests,
                     server.SignIn, server.Random),
          ClanBosses(clans, server.World, server.GameServer, parties, ClanEvents, exterminating,
                     server.Random),
          ClanCups(server.World, clans, tasks, fights, ClanBosses, server.GameServer, server.Console)
    {
        AddClanCupQueries(server.WebApi, ClanCups, clans);
        AddClanEventCommands(server.Console, server.Bots, ClanEvents, clans);
        AddClanBossCommands(server.Console, server.Bots, ClanBosses);
        AddClanEventBotActions(server.Bots, ClanEvents, parties);
        AddClanBossBotActions(server.Bots, ClanBosses);
    }

    ::ClanEvents ClanEvents;
    ::ClanBosses ClanBosses;
    ::ClanCups ClanCups;
};
