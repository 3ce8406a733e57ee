#pragma once

#include "server/ServerCore.h"
#include "server/holiday/HolidayCommands.h"

struct HolidayFeature {
    HolidayFeature(ServerCore &server, Clans &clans, Tasks &tasks)
        : HolidayFund(server.World, server.Players, server.GameServer, clans, tasks)
    {
        AddHolidayCommands(server.Console, HolidayFund, server.Bots);
        server.World.AddOnce("holiday supply", [&] { HolidayFund.AddSampleDonations(server.Bots); });
        server.Bots.AddHabit("holiday", 3600, [this] { HolidayFund.KeepSupplied(); });
    }

    ::HolidayFund HolidayFund;
};
