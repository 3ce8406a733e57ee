#pragma once

#include "server/ServerCore.h"
#include "server/account/AccountApi.h"
#include "server/account/AccountCommands.h"
#include "server/account/AccountRequests.h"
#include "server/account/AdBoosts.h"
#include "server/account/PhoneCodes.h"

struct AccountFeature {
    explicit AccountFeature(ServerCore &server)
        : PhoneCodes(server.GameServer, server.SignIn),
          AdBoosts(server.GameServer, server.SignIn, server.Console)
    {
        AddAccountService(server.WebApi, server.Players, server.Random);
        AddAccountHandlers(server.GameServer, server.Players);
        AddAccountCommand(server.Console, PhoneCodes);
        server.World.AddOnce("passwords in place of devices", [&] {
            for (auto &player : server.Players.All())
                if (!player.Email.empty())
                    player.CustomId.clear();
        });
    }

    ::PhoneCodes PhoneCodes;
    ::AdBoosts AdBoosts;
};
