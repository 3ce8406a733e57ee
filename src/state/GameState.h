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
#include "state/party/MissedRewards.h"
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

/// All parts of the state that exist as long as the game scene. Members are constructed and subscribe to
/// events in this order. Access them through their `Instance()`.
struct GameState {
    // First, so that other subscribers to combat events find the current monster here.
    CombatStateManager combatState;
    BossKeyManager bossKeys;

    // These read the login data in their constructors, because `PlayerData` needs them for its setup.
    UpgradeManager upgrades;
    GuildManager clan;

    GuestModeManager guestMode;
    AdsManager ads;
    PlayerData player;

    // These update the clan before the interface receives the events.
    ClanInvitations clanInvitations;
    ClanApplications clanApplications;
    GuildListener clanMembers;
    ClanStateListener clanState;
    ClanVault clanVault;
    ClanQuests clanQuests;
    ClanEventParty clanEventParty;
    ClanBossParty clanBossParty;

    // Before `tasks`, which schedules notifications at login that this would remove.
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
    MissedRewards missedRewards;

    NetworkClientChatService chatServer;
    ChatboxManager chat;
};
