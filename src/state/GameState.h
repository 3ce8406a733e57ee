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

/// Every part of the state that lives with the game scene. They are made in this order, follow events in this
/// order, and are reached through their `Instance()`.
struct GameState {
    // First, so that whoever hears of a fight finds its monster here.
    CombatStateManager combatState;
    BossKeyManager bossKeys;

    // These read the login data when they are made, because the player's set-up asks them.
    UpgradeManager upgrades;
    GuildManager clan;

    GuestModeManager guestMode;
    AdsManager ads;
    PlayerData player;

    // These change the clan before any screen hears of a message.
    ClanInvitations clanInvitations;
    ClanApplications clanApplications;
    GuildListener clanMembers;
    ClanStateListener clanState;
    ClanVault clanVault;
    ClanQuests clanQuests;
    ClanEventParty clanEventParty;
    ClanBossParty clanBossParty;

    NotificationsManager notifications; // first: the tasks' login schedules what this one's takes away
    TaskManager tasks;
    WeaponRefinement refinement;
    PetManager pets;
    ShopPurchases shopPurchases;
    GroupInvitationManager groupInvitations;
    GroupApplicationManager groupApplications;
    CombatTeamManager team; // first: whoever hears of a member finds him here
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
    ActivityManager activity; // last: whoever hears of a change finds all of them as they are now
    IdleReason idleReason;
    MissedRewards missedRewards;

    NetworkClientChatService chatServer;
    ChatboxManager chat;
};
