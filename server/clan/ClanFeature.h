#pragma once

#include "server/ServerCore.h"
#include "server/clan/ClanAdmission.h"
#include "server/clan/ClanCommands.h"
#include "server/clan/ClanDeletion.h"
#include "server/clan/ClanNotices.h"
#include "server/clan/ClanPurchases.h"
#include "server/clan/ClanQueries.h"
#include "server/clan/SampleClans.h"

struct ClanFeature {
    explicit ClanFeature(ServerCore &server)
        : Clans(server.World, server.Players, server.GameServer, server.SignIn),
          ClanAdmission(Clans, server.Players, server.GameServer), ClanRanks(Clans),
          DailyQuests(Clans, server.GameServer),
          ClanCommands(server.Console, Clans, server.Players, server.Bots, ClanRanks, DailyQuests)
    {
        AddClanDeletionHandlers(Clans, server.GameServer);
        AddClanNoticeHandlers(Clans, server.GameServer);
        AddClanPurchaseHandlers(Clans);
        AddClanQueries(server.WebApi, Clans, server.Players);
        server.World.AddOnce("sample clans", [&] { AddSampleClans(Clans, server.Players, server.Bots); });
        server.World.AddOnce("clan members", [&] { AddSampleMembers(Clans, server.Players); });
        CorrectLonghallRequest(Clans);
        AddClanBotActions(server.Bots, Clans, server.Players);
    }

    ::Clans Clans;
    ::ClanAdmission ClanAdmission;
    ::ClanRanks ClanRanks;
    ::DailyQuests DailyQuests;
    ::ClanCommands ClanCommands;
};
