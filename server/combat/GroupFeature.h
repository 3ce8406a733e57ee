#pragma once

#include "server/ServerCore.h"
#include "server/combat/GroupCompanions.h"
#include "server/combat/GroupFighters.h"

/// Fights in groups.
struct GroupFeature {
    GroupFeature(ServerCore &server, Parties &parties, Fights &fights, Quests &quests, ClanEvents &events,
                 ClanBosses &bosses, RaidLobbies &raids, Conversations &conversations)
        : CombatGroups(server.GameServer, parties, server.Players, fights, quests, events, bosses, raids),
          OpenLobbies(server.GameServer, parties, server.Players, CombatGroups),
          GroupCompanions(server.Companions, server.Console, parties, OpenLobbies)
    {
        OpenGroupChat(conversations, parties);
        TeachGroupFights(server.Companions, parties);
    }

    ::CombatGroups CombatGroups;
    ::OpenLobbies OpenLobbies;
    ::GroupCompanions GroupCompanions;
};
