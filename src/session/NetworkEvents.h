#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/Event.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "messages/MessageNames.h"
#include "messages/NetworkMessage.h"

struct JobTask;

/// Events for messages from the game server. They are raised on the main thread at the end of a frame.
class NetworkEvents
{
public:
    // Session
    static Event<MessageType, const Json &> OnNetworkMessageReceived;
    static Event<const std::string &> OnDisconnectedFromServer;
    static Event<const std::string &> OnExceptionReceived; ///< currently unused
    static Event<const LoginDataMessage &> OnLoginDataReceived;
    // Raised before and after the download of new game data ("config") that matches the server's version.
    static Event<> OnBeginRestoringConfigMatch;
    static Event<> OnConfigVersionMatchRestored;

    // Server updates and the player's account
    static Event<GameMode> OnGameModeSelectionMessageReceived;
    static Event<std::int64_t> OnServerUpdateMessageReceived;
    static Event<> OnServerUpdateCancelMessageReceived;
    static Event<> OnAdBoostReceived;
    static Event<const DisplayNameChangeMessage &> OnDisplayNameChangeReceived;
    static Event<const std::string &> OnPlayerAddedOrRemovedFromWhiteList;
    static Event<> OnPhoneNumberSuccessfullyRegistered;
    static Event<const SendAuthenticationStateMessage &> OnAuthenticationStateReceived;
    static Event<> OnTwoFactorAuthenticationCodeRequested;
    static Event<> OnInvalidPhoneNumberRegistered;
    static Event<> OnPhoneNumberInitialRegistrationSuccess;

    // Items
    static Event<const SendLoadoutMessage &> OnLoadoutMessageReceived;
    static Event<> OnLoadoutSaveSuccessful;
    static Event<const SendTaskLoadoutsMessage &> OnTaskLoadoutsReceived;
    static Event<const UpgradeWeaponMessage &> OnItemRefined;
    static Event<> OnPurchaseShopItemConfirmationReceived;

    // Tasks, quests and pets
    static Event<const CompleteTaskMessage &, const JobTask &> OnTaskCompleteMessageReceived;
    static Event<const CompletePlunderTaskMessage &, const JobTask &> OnPlunderTaskCompleteMessageReceived;
    static Event<> OnPlunderTaskFailMessageReceived;
    static Event<const TaskStartedMessage &> OnTaskStartedMessageReceived;
    static Event<const ReceiveQuestsMessage &> OnReceiveQuests;
    static Event<const ClaimedQuestRewardMessage &> OnClaimedQuestReward;
    static Event<const QuestCompletedMessage &> OnQuestCompleted;
    static Event<const ResponseQuestRerollMessage &> OnQuestRerolled;
    static Event<const ReceivePetsInfoMessage &> OnReceivePetInfos;
    static Event<const StartPetTaskMessage &> OnPetStartTaskConfirmationReceived;
    static Event<const PetCompletedTaskMessage &> OnPetTaskCompleted;
    static Event<const CancelPetTaskMessage &> OnPetTaskCancelled;
    static Event<> OnPetUpgradeConfirmationReceived;
    static Event<const ReceiveExterminatingAssignmentMessage &> OnExterminatingAssignmentReceived;

    // Combat
    static Event<const StartCombatMessage &> OnStartCombat;
    static Event<const PlayerHitsEnemyMessage &> OnPlayerHitsEnemy;
    static Event<const EnemyHitsPlayerMessage &> OnEnemyHitsPlayer;
    static Event<const GroupCombatPlayerConsumeFoodMessage &> OnGroupMemberConsumedFood;
    static Event<const InformExistingMembersOfNewGroupMemberMessage &> OnPlayerJoinedOurGroup;
    static Event<const InformNewMemberOfExistinGroupMembersMessage &> OnJoinedExistingGroup;
    static Event<const EndCombatMessage &> OnEndCombat;
    static Event<const std::string &> OnPlayerLeftLobby;
    static Event<const std::string &> OnPlayerIsReadyForCombat;
    static Event<const SendEmojiMessage &> OnPlayerSentEmoji;
    static Event<const GroupMemberStatsUpdatedMessage &> OnGroupMemberStatsUpdated;
    static Event<const GroupMemberEquipmentChangeMessage &> OnGroupMemberEquipmentChanged;
    static Event<const ReceiveCombatTeamInvitationMessage &> OnReceiveCombatGroupInvitation;
    static Event<const CombatGroupJoinResponseMessage &> OnGroupJoinResponseReceived;
    static Event<const std::vector<ItemSpecialEffectTriggerNetwork> &> OnItemSpecialEffectsActivated;
    static Event<std::uint8_t, const std::vector<ItemSpecialEffectTriggerNetwork> &>
        OnItemSpecialEffectsActivatedGroup;
    static Event<std::uint8_t> OnGroupCombatMemberDied;
    static Event<const PlayerLeftGroupCombatMessage &> OnPlayerLeftCombatGroup;
    static Event<const PvmStatsMessage &> OnPvmStatsReceived;
    static Event<const GroupCombatMemberChangedProtectionMessage &> OnGroupMemberChangedProtection;
    static Event<const UseBossKeyMessage &> OnUsedBossKey;
    static Event<const KronosExtraLootTriggeredMessage &> OnKronosExtraLootTriggered;
    static Event<const YoinkUpgradeProcMessage &> OnYoinkUpgradeProc;
    static Event<const ReceiveApplicationToCombatLobbyMessage &> OnReceiveApplicationToCombatLobby;
    static Event<const std::string &> OnPlayerKickedFromGroupCombat;
    static Event<const ReceiveOpenCombatLobbiesByZoneMessage &> OnOpenCombatLobbiesReceived;
    static Event<const ReceiveCombatGroupMemberProfileMessage &> OnCombatGroupMemberProfileReceived;

    // Clan
    static Event<const CreateGuildMessage &> OnGuildCreated;
    static Event<const PlayerJoinedGuildMessage &> OnPlayerJoinedGuild;
    static Event<const ReceiveGuildApplicationMessage &> OnGuildApplicationReceived;
    static Event<const ReceiveGuildInviteMessage &> OnGuildInviteReceived;
    static Event<const std::string &> OnGuildMemberLoggedIn;
    static Event<const std::string &> OnGuildMemberLoggedOut;
    static Event<const std::string &> OnRemoveGuildApplication;
    static Event<const std::string &> OnRemoveGuildInvitation;
    static Event<const std::string &> OnPlayerLeftGuild;
    static Event<> OnGuildDeleted;
    static Event<const std::string &> OnGuildMemberKicked;
    static Event<const GuildMemberPromotedMessage &> OnGuildMemberPromoted;
    static Event<const std::string &> OnGuildMemberDemoted;
    static Event<const ReceiveMemberProfileMessage &> OnGuildMemberProfileReceived;
    static Event<const ReceiveGuildStateMessage &> OnGuildStateReceived;
    static Event<const SendItemToGuildMessage &> OnItemSentToGuildVault;
    static Event<const WithdrawItemFromGuildMessage &> OnItemWithdrawnFromGuildVault;
    static Event<const UpdateGuildVaultAccessMessage &> OnMemberVaultAccessUpdated;
    static Event<const PurchaseGuildHouseMessage &> OnGuildHousePurchased;
    static Event<const RefreshDailyQuestsMessage &> OnDailyQuestUpdated;
    static Event<const ProgressDailySkillingQuestMessage &> OnDailySkillingQuestProgressed;
    static Event<const ProgressDailyCombatQuestMessage &> OnDailyCombatQuestProgressed;
    static Event<const GuildLeaderLeftGuildMessage &> OnLeaderLeftGuild;
    static Event<const ClanUpgradePurchasedMessage &> OnGuildPurchasedUpgrade;
    static Event<const std::string &, GuildActionResponse> OnGuildActionResponseReceived;
    static Event<> OnGuildApplicationsCleared;
    static Event<const ClaimGuildLeadershipMessage &> OnGuildLeadershipChanged;
    static Event<const GuildUpdateRecruitmentStateMessage &> OnGuildRecruitmentStateUpdated;
    static Event<const GuildUpdateStatusMessage &> OnGuildCategoryUpdated;
    static Event<const GuildUpdatePrimaryLanguageMessage &> OnGuildPrimaryLanguageUpdated;
    static Event<const GuildUpdateRecruitmentMessageMessage &> OnGuildRecruitmentMessageUpdated;
    static Event<const GuildUpdateMinimumTotalLevelRequirementMessage &> OnGuildTotalLevelRequirementUpdated;
    static Event<> OnGuildRecruitmentMessageReceived;
    static Event<const GuildVaultMessage &> OnGuildVaultInfoReceived;
    static Event<const OrderedMap<PvmStatType, int> &> OnReceiveClanPvmStats;
    static Event<const GuildDeletionResponseMessage &> OnGuildDeletionResponseReceived;
    static Event<> OnGuildDeletionAborted;
    static Event<const GuildBulletinBoardInfoMessage &> OnClanBulletinBoardInfoReceived;

    // Clan events (minigames) and clan bosses
    static Event<const JoinClanEventMessage &> OnJoinedClanEventMessageReceived;
    static Event<const EndClanEventAutoRunConfirmationMessage &> OnClanEventAutoRunEndConfirmationReceived;
    static Event<const CombatClanEventPlayersDealtDamageMessage &>
        OnPlayerDealtDamageClanCombatExperienceEvent;
    static Event<const CombatClanLootEventPlayersDealtDamageMessage &> OnPlayerDealtDamageClanCombatLootEvent;
    static Event<const ResponseMinigameStateMessage &> OnMinigameStateReceived;
    static Event<const GuildEventLobbyStatesMessage &> OnReceiveEventLobbyStates;
    static Event<const JoinClanBossFightMessage &> OnJoinedClanBossFightMessageReceived;
    static Event<const StartClanBossFightMessage &> OnClanBossFightStarted;
    static Event<const ClanBossEnemyAttackedPlayersMessage &> OnClanBossEnemyAttackedPlayers;
    static Event<const ClanBossPlayersAttackedEnemyMessage &> OnClanBossPlayersAttackedEnemy;
    static Event<const ClanBossPlayerDiedMessage &> OnClanBossPlayerDied;
    static Event<const LeaveClanBossFightMessage &> OnPlayerLeftClanBossParty;
    static Event<const ClanBossPurchaseModifierPurchasedMessage &> OnClanBossPurchaseModifierPurchased;
    static Event<const ClanBossModifierStatesMessage &> OnClanBossModifierStatesReceived;
    static Event<const RequestClanBossInfoMessage &> OnClanBossInfoReceived;
    static Event<const JoinClanBossFightMidRunMessage &> OnJoinClanBossFightMidRun;
    static Event<const PlayerJoinedClanBossFightMidRunMessage &> OnPlayerJoinedClanBossFightMidRun;
    static Event<const ClanBossDefeatedMessage &> OnClanBossDefeated;
    static Event<const InviteClanToBossFightMessage &> OnReceivedInvitationToClanBossParty;

    // Trading and holiday event
    static Event<const PurchasePlayerShopItemResponseMessage &> OnPlayerShopItemPurchaseResponseReceived;
    static Event<const PlayerShopItemGotPurchasedMessage &> OnOurPlayerShopItemGotPurchased;
    static Event<const AddItemToPlayerShopMessage &> OnPlayerShopItemAdded;
    static Event<const ShopListingItem &> OnPlayerShopItemRemoved;
    static Event<const HolidayEventStatusMessage &> OnHolidayEventStatusMessageReceived;
    static Event<const DonateCurrencyToHolidayEventMessage &> OnDonationConfirmationMessageReceived;
    static Event<const TopHolidayDonorsStatusMessage &> OnTopHolidayDonorsStatusMessageReceived;
    static Event<> OnClaimedHolidayExperience;
    static Event<const SendItemToPlayerMessage &> OnSendItemToPlayer;
    static Event<const BuyOfferCreatedConfirmationMessage &> OnBuyOfferCreationConfirmed;
    static Event<const SellOfferCreatedConfirmationMessage &> OnSellOfferCreationConfirmed;
    static Event<const PlayerMarketOrdersMessage &> OnReceivePlayerMarketOrders;
    static Event<const PlayerMarketOfferItemsClaimedMessage &> OnPlayerMarketOfferItemsClaimed;
    static Event<const CancelBuyOfferMessage &> OnBuyOfferCancelled;
    static Event<const CancelSellOfferMessage &> OnSellOfferCancelled;
    static Event<const UpdatePlayerMarketOfferMessage &> OnPlayerMarketOfferUpdated;
    static Event<const PlayerMarketCollectAllOffersMessage &> OnPlayerMarketCollectAllOffers;
    static Event<const ReceiveWithdrawableItemsFromPlayersMessage &> OnReceiveWithdrawableItemsFromPlayers;

    // Raids
    static Event<RaidType> OnRaidLobbyCreated;
    static Event<> OnRaidInvitationSent;
    static Event<const std::string &, RaidType> OnPlayerInvitedToRaids;
    static Event<const std::string &, int> OnRemotePlayerJoinedRaid;
    static Event<const LeaveRaidLobbyMessage &> OnPlayerLeftRaidsLobby;
    static Event<const std::string &, bool> RaidsOnPlayerReadyStatusChanged;
    static Event<RaidPhase> OnRaidPhaseStarted;
    static Event<const StartRaidMessage &> OnRaidStarted;
    static Event<const AcceptRaidInvitationMessage &> OnLocalPlayerJoinedRaid;
    static Event<const RaidPlayerEquippedItemMessage &> OnRaidPlayerEquippedItem;
    static Event<const RaidPlayerUnequippedItemMessage &> OnRaidPlayerUnEquippedItem;
    static Event<int, int, std::uint8_t> OnRaidAddLootToVault;
    static Event<TaskType, std::uint8_t, std::uint8_t> OnRaidPlayerCompletedTask;
    static Event<TaskType, std::uint8_t, std::uint8_t, std::uint8_t> OnRaidPlayerCompletedTaskWithCosts;
    static Event<const RaidPlayerStartedPrepActivityMessage &> OnRaidPlayerStartedPrepActivity;
    static Event<const std::string &> OnRaidPlayerEndedPrepActivity;
    static Event<const RaidPlayerFailedToStartTaskMessage &> OnRaidPlayerFailedToStartTask;
    static Event<const RaidPlayerResourcesForTaskRanOutMessage &> OnRaidPlayerResourcesForTaskRanOut;
    static Event<int, int, const std::vector<ItemIdWithCost> &, std::uint8_t> OnRaidAddAndRemoveItemFromVault;
    static Event<> OnRaidPartyDefeated;
    static Event<const RaidPartyStartCombatMessage &> OnRaidCombatStarted;
    static Event<const RaidEnemyAttackPlayersMessage &> OnRaidEnemyAttackedPlayers;
    static Event<const RaidPlayerAttackEnemyMessage &> OnRaidPlayerAttackedEnemy;
    static Event<const std::string &, int, int> OnRaidPlayerRefinedWeapon;
    static Event<const RaidEndRunMessage &> OnRaidEnded;
    static Event<> OnAttemptedToAcceptExpiredRaidInvitation;
    static Event<const RaidLobbyApplicationReceivedMessage &> OnRaidLobbyApplicationReceived;
    static Event<const RaidCitadelHitEnemyMessage &> OnRaidCitadelHitEnemy;
    static Event<const RaidEnemyHitCitadelMessage &> OnEnemiesHitCitadel;
    static Event<const RaidPlayerStatsMessage &> OnRaidPlayerStatsReceived;
    static Event<const ReceiveOpenReckoningOfTheGodsLobbiesMessage &> OnOpenRaidLobbiesReceived;
};
