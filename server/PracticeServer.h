#pragma once

#include "base/Random.h"
#include "server/account/AccountApi.h"
#include "server/account/AccountCommands.h"
#include "server/account/AccountRequests.h"
#include "server/account/AdBoosts.h"
#include "server/account/PhoneCodes.h"
#include "server/account/SignIn.h"
#include "server/account/TimeAway.h"
#include "server/chat/Blocks.h"
#include "server/chat/ChatCommands.h"
#include "server/chat/SmallTalk.h"
#include "server/clan/ClanCommands.h"
#include "server/clan/ClanDeletion.h"
#include "server/clan/ClanEntry.h"
#include "server/clan/ClanNotices.h"
#include "server/clan/ClanPurchases.h"
#include "server/clan/ClanQueries.h"
#include "server/clan/ClanRanks.h"
#include "server/clan/ClanVaults.h"
#include "server/clan/DailyQuests.h"
#include "server/clan/MemberProfiles.h"
#include "server/clan/QuestProgress.h"
#include "server/clan/SampleClans.h"
#include "server/clanevents/ClanBossCommands.h"
#include "server/clanevents/ClanCupQueries.h"
#include "server/clanevents/ClanEventCommands.h"
#include "server/combat/CombatCommands.h"
#include "server/combat/CombatGroups.h"
#include "server/combat/Fighters.h"
#include "server/combat/Fights.h"
#include "server/combat/GroupCompanions.h"
#include "server/combat/GroupFighters.h"
#include "server/combat/OpenLobbies.h"
#include "server/companions/Companions.h"
#include "server/console/Console.h"
#include "server/console/Faults.h"
#include "server/console/PlayerCommands.h"
#include "server/console/VeteranCommand.h"
#include "server/debug/DebugRequests.h"
#include "server/exterminating/Exterminating.h"
#include "server/exterminating/ExterminatingCommands.h"
#include "server/holiday/HolidayCommands.h"
#include "server/inventory/InventoryRequests.h"
#include "server/items/EnchantingRequests.h"
#include "server/items/ItemActivation.h"
#include "server/items/ItemUseRequests.h"
#include "server/leaderboards/Leaderboards.h"
#include "server/loadouts/LoadoutRequests.h"
#include "server/market/Market.h"
#include "server/market/MarketCommands.h"
#include "server/market/MarketCompanions.h"
#include "server/market/MarketQueries.h"
#include "server/market/PlayerShops.h"
#include "server/market/Sending.h"
#include "server/market/TradeCommands.h"
#include "server/pets/Pets.h"
#include "server/quests/QuestCommands.h"
#include "server/raids/RaidCompanions.h"
#include "server/raids/RaidWorkers.h"
#include "server/settings/PlayerSettings.h"
#include "server/shop/Shop.h"
#include "server/skilling/InstantWork.h"
#include "server/skilling/Tasks.h"
#include "server/tutorial/Tutorial.h"

/// A whole game server on this machine, to play and to test with. It answers what the client needs, and
/// no more.
struct PracticeServer {
    /// The game data must be loaded. Web port 0 takes a free one, chat port 0 leaves the chat closed.
    explicit PracticeServer(int gamePort, int webPort = 0, int chatPort = 0)
        : WebApi(webPort), GameLink("127.0.0.1", gamePort), ChatLink(chatPort, Players, GameLink, Companions)
    {
        ServeBlocks(GameLink, ChatLink, Players);
        ServeAccounts(WebApi, Players, Random);
        ServeAccountRequests(GameLink, Players);
        ServeClanCupQueries(WebApi, ClanCups, Clans);
        ServeClanDeletion(Clans, GameLink);
        ServeClanNotices(Clans, GameLink);
        ServeClanPurchases(Clans);
        ServeClanQueries(WebApi, Clans, Players);
        ServeClanVaults(Clans, GameLink, Quests);
        ServeInventories(GameLink, Clans);
        ServeItemActivation(GameLink, Random);
        ServeItemUse(GameLink);
        ServeEnchanting(GameLink, Quests);
        ServeFighterProfiles(GameLink, Players);
        ServeInstantWork(GameLink);
        ServeLoadouts(GameLink);
        ServeMemberProfiles(Clans, Players, GameLink, WebApi, ClanEvents, ClanBosses, RaidLobbies);
        ServePlayerSettings(GameLink);
        ServeMarketQueries(WebApi, Market, Players);
        ServeDebugTools(GameLink, Clans, Players);
        ServeShop(GameLink, Quests);
        ServeSending(GameLink, Players, Companions);
        AddClanEventCommands(Console, Companions, ClanEvents, Clans);
        AddClanBossCommands(Console, Companions, ClanBosses);
        AddPlayerCommands(Console, Players, GameLink);
        AddVeteranCommand(Console, GameLink, Clans, Companions);
        AddAccountCommand(Console, PhoneCodes);
        AddCombatCommands(Console, GameLink, Fights);
        AddExterminatingCommands(Console, GameLink);
        AddQuestCommands(Console, Quests);
        AddHolidayCommands(Console, HolidayFund, Companions);
        AddMarketCommands(Console, Companions, Market);
        AddChatCommands(Console, Companions, Conversations, ChatLink);
        AddTradeCommands(Console, Companions);
        World.AddOnce("sample clans", [this] { AddSampleClans(Clans, Players, Companions); });
        TeachClans(Companions);
        TeachClanEvents(Companions);
        TeachClanBosses(Companions, ClanBosses);
        World.AddOnce("chat lines", [this] { AddSampleLines(Conversations); });
        TeachChat(Companions, Conversations, Random);
        OpenGroupChat(Conversations, Parties);
        TeachGroupFights(Companions, Parties);
        World.AddOnce("raid lessons", [this] { TrainForRaids(Companions); });
        TeachRaids(Companions, RaidRuns);
        OpenRaidChat(Conversations, Parties);
        World.AddOnce("holiday supply", [this] { HolidayFund.AddSampleDonations(Companions); });
        World.AddOnce("market goods", [this] { StockCompanionsForMarket(Companions); });
        World.AddOnce("sample shop", [this] { PlayerShops::AddSampleShop(Companions); });
        TeachMarket(Companions, Market, Players);
        Companions.Enter(SignIn); // last: every feature has its say in a sign-in
    }

    ::WebApi WebApi;
    ::Random Random; ///< all of the server's luck; a story gives it a seed
    ::World World;
    ::Players Players{World};
    ::GameLink GameLink;
    ::SignIn SignIn{Players, GameLink, WebApi};
    ::PhoneCodes PhoneCodes{GameLink, SignIn, Random};
    ::Console Console{Players, GameLink};
    ::Companions Companions{Players, GameLink};
    ::AdBoosts AdBoosts{GameLink, SignIn, Console};  ///< before all that makes up for time away
    ::Clans Clans{World, Players, GameLink, SignIn}; ///< likewise
    ::ClanEntry ClanEntry{Clans, Players, GameLink};
    ::ClanRanks ClanRanks{Clans};
    ::DailyQuests DailyQuests{Clans, GameLink};
    ::ClanCommands ClanCommands{Console, Clans, Players, Companions, ClanRanks, DailyQuests};
    ::ChatLink ChatLink;
    ::Conversations Conversations{World, ChatLink, Players, Clans, WebApi};
    ::TimeAway TimeAway{SignIn};
    ::Tasks Tasks{GameLink, SignIn, TimeAway, Random};
    ::HolidayFund HolidayFund{World, Players,  GameLink,
                              Clans, TimeAway, Tasks}; ///< after the tasks' time away
    ::Pets Pets{GameLink, SignIn, TimeAway, Tasks, Random, Console};
    ::Fights Fights{GameLink, SignIn, TimeAway, Random}; ///< after the others who make up for time away
    ::Exterminating Exterminating{GameLink, TimeAway, Fights, Random};
    ::QuestProgress QuestProgress{Clans, Fights, GameLink, TimeAway};
    ::Market Market{World, Players, GameLink};
    ::Quests Quests{GameLink, SignIn, Tasks, Fights, Market, Random};
    ::Tutorial Tutorial{GameLink, SignIn, Console};
    ::Parties Parties{GameLink};
    ::ClanEvents ClanEvents{World, Clans, Players, GameLink, Parties, Tasks, Fights, Quests, SignIn, Random};
    ::ClanBosses ClanBosses{Clans, World, GameLink, Parties, ClanEvents, Exterminating, Random};
    ::ClanCups ClanCups{World, Clans, Tasks, Fights, ClanBosses, GameLink, Console};
    ::RaidRuns RaidRuns{GameLink, ClanCups, Random, Console};
    ::RaidLobbies RaidLobbies{GameLink, Parties, Players, Fights, ClanBosses, RaidRuns};
    ::CombatGroups CombatGroups{GameLink, Parties,    Players,    Fights,
                                Quests,   ClanEvents, ClanBosses, RaidLobbies};
    ::OpenLobbies OpenLobbies{GameLink, Parties, Players, CombatGroups};
    ::GroupCompanions GroupCompanions{Companions, Console, Parties, OpenLobbies};
    ::OpenRaidLobbies OpenRaidLobbies{GameLink, Parties, Players, RaidLobbies};
    ::RaidCompanions RaidCompanions{Companions, Console, Parties, OpenRaidLobbies};
    ::Leaderboards Leaderboards{WebApi, Players, Clans};
    ::PlayerShops PlayerShops{Players, GameLink, SignIn, WebApi, Market};
    ::Faults Faults{Console, GameLink, WebApi, SignIn};
};
