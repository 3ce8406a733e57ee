#include "server/PracticeServer.h"

#include "server/Saving.h"
#include "server/account/AccountFeature.h"
#include "server/account/TimeAway.h"
#include "server/chat/ChatFeature.h"
#include "server/clan/ClanFeature.h"
#include "server/clan/ClanVaults.h"
#include "server/clan/MemberProfiles.h"
#include "server/clan/QuestProgress.h"
#include "server/clanevents/ClanEventFeature.h"
#include "server/combat/CombatCommands.h"
#include "server/combat/Fighters.h"
#include "server/combat/GroupFeature.h"
#include "server/console/Faults.h"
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
#include "server/pets/Pets.h"
#include "server/quests/QuestCommands.h"
#include "server/raids/RaidFeature.h"
#include "server/settings/PlayerSettings.h"
#include "server/shop/Shop.h"
#include "server/skilling/InstantWork.h"
#include "server/tutorial/Tutorial.h"

/// Each uses only those above it. A feature of several parts puts them together in its own folder.
struct PracticeServer::Features {
    Features(ServerCore &core, int chatPort) : server(core), chatPort(chatPort)
    {
        ServeClanVaults(clans.Clans, server.GameLink, quests);
        ServeMemberProfiles(clans.Clans, server.Players, server.GameLink, server.WebApi,
                            clanEvents.ClanEvents, clanEvents.ClanBosses, raids.RaidLobbies);
        ServeInventories(server.GameLink, clans.Clans);
        ServeItemActivation(server.GameLink, victories, server.Random);
        ServeItemUse(server.GameLink);
        ServeEnchanting(server.GameLink, quests);
        ServeFighterProfiles(server.GameLink, server.Players);
        ServeInstantWork(server.GameLink);
        ServeLoadouts(server.GameLink);
        ServePlayerSettings(server.GameLink);
        ServeDebugTools(server.GameLink, clans.Clans, server.Players);
        ServeShop(server.GameLink, quests);
        AddPlayerCommands(server.Console, server.Players, server.GameLink);
        AddVeteranCommand(server.Console, server.GameLink, clans.Clans, server.Companions);
        AddCombatCommands(server.Console, server.GameLink, fights);
        AddExterminatingCommands(server.Console, server.GameLink);
        AddQuestCommands(server.Console, quests);
        server.Companions.Enter(server.SignIn); // last: every feature has its say in a sign-in
    }

    ServerCore &server;
    const int chatPort;

    Saving saving{server};
    AccountFeature account{server};
    Victories victories{server.World, server.Players, server.GameLink, server.SignIn};
    ClanFeature clans{server, victories};
    ChatFeature chat{server, chatPort, clans.Clans};

    // These make up for a player's time away, in this order.
    ::TimeAway timeAway{server.SignIn};
    ::Tasks tasks{server.GameLink, server.SignIn, timeAway, server.Random};
    HolidayFeature holiday{server, clans.Clans, tasks};
    Pets pets{server.GameLink, server.SignIn, timeAway, tasks, server.Random, server.Console};
    ::Fights fights{server.GameLink, server.SignIn, timeAway, victories, server.Random};
    Exterminating exterminating{server.GameLink, timeAway, fights, server.Random};
    QuestProgress clanQuests{clans.Clans, fights, server.GameLink, timeAway};

    MarketFeature market{server};
    ::Parties parties{server.GameLink};
    ::Quests quests{server.GameLink, server.SignIn, tasks,   fights,
                    market.Market,   victories,     parties, server.Random};
    Tutorial tutorial{server.GameLink, server.SignIn, server.Console};
    ClanEventFeature clanEvents{server, clans.Clans, parties,       tasks,
                                fights, quests,      exterminating, victories};
    RaidFeature raids{server,
                      parties,
                      fights,
                      clanEvents.ClanEvents,
                      clanEvents.ClanBosses,
                      clanEvents.ClanCups,
                      victories,
                      chat.Conversations};
    GroupFeature groups{server,
                        parties,
                        fights,
                        quests,
                        clanEvents.ClanEvents,
                        clanEvents.ClanBosses,
                        raids.RaidLobbies,
                        chat.Conversations};
    Leaderboards leaderboards{server.WebApi, server.Players, clans.Clans};
    Faults faults{server.Console, server.GameLink, server.WebApi, server.SignIn};
};

PracticeServer::PracticeServer(int gamePort, int webPort, int chatPort)
    : ServerCore(gamePort, webPort), features(std::make_unique<Features>(*this, chatPort)),
      Clans(features->clans.Clans), ClanBosses(features->clanEvents.ClanBosses),
      ClanCups(features->clanEvents.ClanCups), ClanEvents(features->clanEvents.ClanEvents),
      Conversations(features->chat.Conversations), Fights(features->fights),
      HolidayFund(features->holiday.HolidayFund), Market(features->market.Market), Parties(features->parties),
      PhoneCodes(features->account.PhoneCodes), Quests(features->quests), RaidRuns(features->raids.RaidRuns),
      Tasks(features->tasks), TimeAway(features->timeAway)
{
}

PracticeServer::~PracticeServer() = default;
