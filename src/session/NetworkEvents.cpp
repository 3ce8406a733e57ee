#include "session/NetworkEvents.h"

#include "base/ForEach.h"

#define EVENT(Unused, name) decltype(NetworkEvents::name) NetworkEvents::name;

FOR_EACH(EVENT, , OnNetworkMessageReceived, OnDisconnectedFromServer, OnExceptionReceived,
         OnLoginDataReceived, OnBeginRestoringConfigMatch, OnConfigVersionMatchRestored)
FOR_EACH(EVENT, , OnGameModeSelectionMessageReceived, OnServerUpdateMessageReceived,
         OnServerUpdateCancelMessageReceived, OnAdBoostReceived, OnDisplayNameChangeReceived,
         OnPlayerAddedOrRemovedFromWhiteList, OnPhoneNumberSuccessfullyRegistered,
         OnTwoFactorAuthenticationCodeRequested, OnAuthenticationStateReceived,
         OnInvalidPhoneNumberRegistered, OnPhoneNumberInitialRegistrationSuccess)
FOR_EACH(EVENT, , OnLoadoutMessageReceived, OnLoadoutSaveSuccessful, OnTaskLoadoutsReceived, OnItemRefined,
         OnPurchaseShopItemConfirmationReceived)
FOR_EACH(EVENT, , OnTaskCompleteMessageReceived, OnPlunderTaskCompleteMessageReceived,
         OnPlunderTaskFailMessageReceived, OnTaskStartedMessageReceived, OnReceiveQuests,
         OnClaimedQuestReward, OnQuestCompleted, OnQuestRerolled, OnReceivePetInfos,
         OnPetStartTaskConfirmationReceived, OnPetTaskCompleted, OnPetTaskCancelled,
         OnPetUpgradeConfirmationReceived, OnExterminatingAssignmentReceived)
FOR_EACH(EVENT, , OnStartCombat, OnPlayerHitsEnemy, OnEnemyHitsPlayer, OnGroupMemberConsumedFood,
         OnPlayerJoinedOurGroup, OnJoinedExistingGroup, OnEndCombat, OnPlayerLeftLobby,
         OnPlayerIsReadyForCombat, OnPlayerSentEmoji, OnGroupMemberStatsUpdated,
         OnGroupMemberEquipmentChanged, OnReceiveCombatGroupInvitation, OnGroupJoinResponseReceived,
         OnItemSpecialEffectsActivated, OnItemSpecialEffectsActivatedGroup, OnGroupCombatMemberDied,
         OnPlayerLeftCombatGroup, OnPvmStatsReceived, OnGroupMemberChangedProtection, OnUsedBossKey,
         OnKronosExtraLootTriggered, OnYoinkUpgradeProc, OnReceiveApplicationToCombatLobby,
         OnPlayerKickedFromGroupCombat, OnOpenCombatLobbiesReceived, OnCombatGroupMemberProfileReceived)
FOR_EACH(EVENT, , OnGuildCreated, OnPlayerJoinedGuild, OnGuildApplicationReceived, OnGuildInviteReceived,
         OnGuildMemberLoggedIn, OnGuildMemberLoggedOut, OnRemoveGuildApplication, OnRemoveGuildInvitation,
         OnPlayerLeftGuild, OnGuildDeleted, OnGuildMemberKicked, OnGuildMemberPromoted, OnGuildMemberDemoted,
         OnGuildMemberProfileReceived, OnGuildStateReceived, OnItemSentToGuildVault,
         OnItemWithdrawnFromGuildVault, OnMemberVaultAccessUpdated, OnGuildHousePurchased,
         OnDailyQuestUpdated, OnDailySkillingQuestProgressed, OnDailyCombatQuestProgressed, OnLeaderLeftGuild,
         OnGuildPurchasedUpgrade, OnGuildActionResponseReceived, OnGuildApplicationsCleared,
         OnGuildLeadershipChanged, OnGuildRecruitmentStateUpdated, OnGuildCategoryUpdated,
         OnGuildPrimaryLanguageUpdated, OnGuildRecruitmentMessageUpdated, OnGuildTotalLevelRequirementUpdated,
         OnGuildRecruitmentMessageReceived, OnGuildVaultInfoReceived, OnReceiveClanPvmStats,
         OnGuildDeletionResponseReceived, OnGuildDeletionAborted, OnClanBulletinBoardInfoReceived)
FOR_EACH(EVENT, , OnJoinedClanEventMessageReceived, OnClanEventAutoRunEndConfirmationReceived,
         OnPlayerDealtDamageClanCombatExperienceEvent, OnPlayerDealtDamageClanCombatLootEvent,
         OnMinigameStateReceived, OnReceiveEventLobbyStates, OnJoinedClanBossFightMessageReceived,
         OnClanBossFightStarted, OnClanBossEnemyAttackedPlayers, OnClanBossPlayersAttackedEnemy,
         OnClanBossPlayerDied, OnPlayerLeftClanBossParty, OnClanBossPurchaseModifierPurchased,
         OnClanBossModifierStatesReceived, OnClanBossInfoReceived, OnJoinClanBossFightMidRun,
         OnPlayerJoinedClanBossFightMidRun, OnClanBossDefeated, OnReceivedInvitationToClanBossParty)
FOR_EACH(EVENT, , OnPlayerShopItemPurchaseResponseReceived, OnOurPlayerShopItemGotPurchased,
         OnPlayerShopItemAdded, OnPlayerShopItemRemoved, OnHolidayEventStatusMessageReceived,
         OnDonationConfirmationMessageReceived, OnTopHolidayDonorsStatusMessageReceived,
         OnClaimedHolidayExperience, OnSendItemToPlayer, OnBuyOfferCreationConfirmed,
         OnSellOfferCreationConfirmed, OnReceivePlayerMarketOrders, OnPlayerMarketOfferItemsClaimed,
         OnBuyOfferCancelled, OnSellOfferCancelled, OnPlayerMarketOfferUpdated,
         OnPlayerMarketCollectAllOffers, OnReceiveWithdrawableItemsFromPlayers)
FOR_EACH(EVENT, , OnRaidLobbyCreated, OnRaidInvitationSent, OnPlayerInvitedToRaids, OnRemotePlayerJoinedRaid,
         OnPlayerLeftRaidsLobby, RaidsOnPlayerReadyStatusChanged, OnRaidPhaseStarted, OnRaidStarted,
         OnLocalPlayerJoinedRaid, OnRaidPlayerEquippedItem, OnRaidPlayerUnEquippedItem, OnRaidAddLootToVault,
         OnRaidPlayerCompletedTask, OnRaidPlayerCompletedTaskWithCosts, OnRaidPlayerStartedPrepActivity,
         OnRaidPlayerEndedPrepActivity, OnRaidPlayerFailedToStartTask, OnRaidPlayerResourcesForTaskRanOut,
         OnRaidAddAndRemoveItemFromVault, OnRaidPartyDefeated, OnRaidCombatStarted,
         OnRaidEnemyAttackedPlayers, OnRaidPlayerAttackedEnemy, OnRaidPlayerRefinedWeapon, OnRaidEnded,
         OnAttemptedToAcceptExpiredRaidInvitation, OnRaidLobbyApplicationReceived, OnRaidCitadelHitEnemy,
         OnEnemiesHitCitadel, OnRaidPlayerStatsReceived, OnOpenRaidLobbiesReceived)
