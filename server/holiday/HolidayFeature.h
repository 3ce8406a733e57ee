#pragma once

#include "server/ServerCore.h"
#include "server/holiday/HolidayCommands.h"

struct HolidayFeature {
    HolidayFeature(ServerCore &server, Clans &clans, TimeAway &timeAway, Tasks &tasks)
        : HolidayFund(server.World, server.Players, server.GameLink, clans, timeAway, tasks)
    {
        AddHolidayCommands(server.Console, HolidayFund, server.Companions);
        server.World.AddOnce("holiday supply", [&] { HolidayFund.AddSampleDonations(server.Companions); });
    }

    ::HolidayFund HolidayFund;
};
