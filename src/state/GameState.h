#pragma once

#include "state/ActivityManager.h"
#include "state/account/AdsManager.h"
#include "state/account/GuestModeManager.h"
#include "state/account/NotificationsManager.h"
#include "state/chat/ChatboxManager.h"
#include "state/chat/NetworkClientChatService.h"
#include "state/clan/ClanApplications.h"
#include "state/clan/ClanInvitations.h"
#include "state/clan/ClanQuests.h"
#include "state/clan/ClanStateListener.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildListener.h"
#include "state/clan/GuildManager.h"
#include "state/clanevents/ClanBossFightManager.h"
#include "state/clanevents/ClanBossParty.h"
#include "state/clanevents/ClanEventFight.h"
#include "state/clanevents/ClanEventParty.h"
#include "state/clanevents/MinigameManager.h"
#include "state/combat/BossKeyManager.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/combat/GroupInvitationManager.h"
#include "state/leaderboards/LeaderboardAPIManager.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/market/PlayerMarket.h"
#include "state/market/PlayerShopManager.h"
#include "state/market/WithdrawalBox.h"
#include "state/party/GroupApplicationManager.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "state/player/UpgradeManager.h"
#include "state/raids/RaidInvitationManager.h"
#include "state/raids/RaidManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "state/shop/ShopPurchases.h"
#include "state/skilling/IdleReason.h"
#include "state/skilling/TaskManager.h"
#include "state/skilling/WeaponRefinement.h"

/// The managers that exist as long as the game scene. They are constructed, and subscribe to each other's
/// events, in this order. Access them through their `Instance()`.
struct GameState {
    // Constructed first, because the other managers use it.
    CombatStateManager combatState;
    BossKeyManager bossKeys;

    // Constructed before `player`, because `PlayerData` needs the upgrades and the clan for its setup.
    UpgradeManager upgrades;
    GuildManager clan;

    GuestModeManager guestMode;
    AdsManager ads;
    PlayerData player;

    // Constructed before the screens, so that the clan is updated before a screen handles the same event.
    ClanInvitations clanInvitations;
    ClanApplications clanApplications;
    GuildListener clanMembers;
    ClanStateListener clanState;
    ClanVault clanVault;
    ClanQuests clanQuests;
    ClanEventParty clanEventParty;
    ClanBossParty clanBossParty;

    // Constructed before `tasks`. At login, `notifications` removes old notifications and `tasks` schedules
    // new ones.
    NotificationsManager notifications;
    TaskManager tasks;
    WeaponRefinement refinement;
    PetManager pets;
    ShopPurchases shopPurchases;
    GroupInvitationManager groupInvitations;
    GroupApplicationManager groupApplications;
    CombatTeamManager team; // Before `fight`, so that its handlers find the current members here.
    FightManager fight;
    MinigameManager clanEvent;
    ClanEventFight clanEventFight;
    ClanBossFightManager clanBossFight;
    PlayerMarket market;
    LeaderboardAPIManager leaderboards;
    PlayerShopManager shops;
    PlayerItemSendSuggestions sendSuggestions;
    WithdrawalBox withdrawalBox;
    RaidsLobbyManager raidParty;
    RaidInvitationManager raidInvitations;
    RaidManager raid;
    ActivityManager activity; // After all activities, so that its event is raised when they are up to date.
    IdleReason idleReason;

    NetworkClientChatService chatServer;
    ChatboxManager chat;
};
