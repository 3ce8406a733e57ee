#include "server/PracticeServer.h"

#include "server/AutoSave.h"
#include "server/account/AccountFeature.h"
#include "server/account/OfflineCatchUp.h"
#include "server/chat/ChatFeature.h"
#include "server/clan/ClanFeature.h"
#include "server/clan/ClanVaults.h"
#include "server/clan/MemberProfiles.h"
#include "server/clan/QuestProgress.h"
#include "server/clanevents/ClanEventFeature.h"
#include "server/combat/CombatCommands.h"
#include "server/combat/Fighters.h"
#include "server/combat/GroupFeature.h"
#include "server/console/FaultCommands.h"
#include "server/console/PlayerCommands.h"
#include "server/console/VeteranCommand.h"
#include "server/debug/DebugRequests.h"
#include "server/exterminating/ExterminatingCommands.h"
#include "server/holiday/HolidayFeature.h"
#include "server/inventory/InventoryRequests.h"
#include "server/items/EnchantingRequests.h"
#include "server/items/ItemActivation.h"
#include "server/items/ItemUseRequests.h"
#include "server/leaderboards/Leaderboards.h"
#include "server/loadouts/LoadoutRequests.h"
#include "server/market/MarketFeature.h"
#include "server/party/RewardDelivery.h"
#include "server/pets/Pets.h"
#include "server/quests/QuestCommands.h"
#include "server/raids/RaidFeature.h"
#include "server/settings/PlayerSettings.h"
#include "server/shop/Shop.h"
#include "server/skilling/InstantTasks.h"
#include "server/tutorial/Tutorial.h"

/// All features of the server. Each one uses only features that are declared before it.
struct PracticeServer::Features {
    Features(ServerCore &core, int chatPort) : server(core), chatPort(chatPort)
    {
        AddClanVaultHandlers(clans.Clans, server.GameServer, quests);
        AddMemberProfileHandlers(clans.Clans, server.Players, server.GameServer, server.WebApi,
                                 clanEvents.ClanEvents, clanEvents.ClanBosses, raids.RaidLobbies);
        AddInventoryHandlers(server.GameServer, clans.Clans);
        AddItemActivationHandlers(server.GameServer, server.Random);
        AddItemUseHandlers(server.GameServer);
        AddEnchantmentHandlers(server.GameServer, quests, clanEvents.ClanCups);
        AddFighterProfileHandlers(server.GameServer, server.Players);
        AddInstantTaskHandlers(server.GameServer);
        AddLoadoutHandlers(server.GameServer);
        AddPlayerSettingHandlers(server.GameServer);
        AddDebugHandlers(server.GameServer, clans.Clans, server.Players);
        AddShopHandlers(server.GameServer, quests);
        AddPlayerCommands(server.Console, server.Players, server.GameServer);
        AddVeteranCommand(server.Console, server.GameServer, clans.Clans, server.Bots);
        AddCombatCommands(server.Console, server.GameServer, fights);
        AddExterminatingCommands(server.Console, server.GameServer);
        AddQuestCommands(server.Console, quests);
        server.Bots.Enter(server.SignIn); // last, so that every feature takes part in the bots' sign-in
    }

    ServerCore &server;
    const int chatPort;

    AutoSave saving{server};
    AccountFeature account{server};
    ClanFeature clans{server};
    ChatFeature chat{server, chatPort, clans.Clans};

    // These features calculate a player's offline progress, in the order of their declaration.
    ::OfflineCatchUp offlineCatchUp{server.SignIn};
    ::Tasks tasks{server.GameServer, server.SignIn, offlineCatchUp, server.Random};
    HolidayFeature holiday{server, clans.Clans, tasks};
    Pets pets{server.GameServer, server.SignIn, offlineCatchUp, tasks, server.Random, server.Console};
    ::Fights fights{server.GameServer, server.SignIn, offlineCatchUp, server.Random};
    Exterminating exterminating{server.GameServer, offlineCatchUp, fights, server.Random};
    QuestProgress clanQuests{clans.Clans, fights, server.GameServer, offlineCatchUp};

    MarketFeature market{server};
    ::Parties parties{server.GameServer};
    ::Quests quests{server.GameServer, server.SignIn, tasks, fights, market.Market, parties, server.Random};
    Tutorial tutorial{server.GameServer, server.SignIn, server.Console};
    ClanEventFeature clanEvents{server, clans.Clans, parties, tasks, fights, quests, exterminating};
    RaidFeature raids{server,
                      parties,
                      fights,
                      clanEvents.ClanEvents,
                      clanEvents.ClanBosses,
                      clanEvents.ClanCups,
                      chat.Conversations};
    RewardDelivery rewardDelivery{server.GameServer, raids.RaidLobbies};
    GroupFeature groups{server,
                        parties,
                        fights,
                        quests,
                        clanEvents.ClanEvents,
                        clanEvents.ClanBosses,
                        raids.RaidLobbies,
                        chat.Conversations};
    Leaderboards leaderboards{server.WebApi, server.Players, clans.Clans};
    FaultCommands faults{server.Console, server.GameServer, server.WebApi, server.SignIn};
};

PracticeServer::PracticeServer(int gamePort, int webPort, int chatPort)
    : ServerCore(gamePort, webPort), features(std::make_unique<Features>(*this, chatPort)),
      Clans(features->clans.Clans), ClanBosses(features->clanEvents.ClanBosses),
      ClanCups(features->clanEvents.ClanCups), ClanEvents(features->clanEvents.ClanEvents),
      Conversations(features->chat.Conversations), Fights(features->fights),
      HolidayFund(features->holiday.HolidayFund), Market(features->market.Market), Parties(features->parties),
      PhoneCodes(features->account.PhoneCodes), Quests(features->quests), RaidRuns(features->raids.RaidRuns),
      Tasks(features->tasks), OfflineCatchUp(features->offlineCatchUp)
{
}

PracticeServer::~PracticeServer() = default;
