#pragma once

#include "server/ServerCore.h"
#include "server/combat/GroupBots.h"
#include "server/combat/GroupFighters.h"

/// The parts of the server that handle group fights.
struct GroupFeature {
    GroupFeature(ServerCore &server, Parties &parties, Fights &fights, Quests &quests, ClanEvents &events,
                 ClanBosses &bosses, RaidLobbies &raids, Conversations &conversations)
        : CombatGroups(server.GameServer, parties, server.Players, fights, quests, events, bosses, raids),
          OpenLobbies(server.GameServer, parties, server.Players, CombatGroups),
          GroupBots(server.Bots, server.Console, parties, OpenLobbies)
    {
        RestrictGroupChat(conversations, parties);
        AddGroupFightBotActions(server.Bots, parties);
    }

    ::CombatGroups CombatGroups;
    ::OpenLobbies OpenLobbies;
    ::GroupBots GroupBots;
};
