#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "session/SessionRows.h"

void RegisterEventRows()
{
    using MessageRows::AddEvent;

    // Items
    AddEvent(NetworkEvents::OnItemRefined);

    // Tasks, quests and pets
    AddEvent<FailPlunderTaskMessage>(NetworkEvents::OnPlunderTaskFailMessageReceived);
    AddEvent(NetworkEvents::OnTaskStartedMessageReceived);
    AddEvent(NetworkEvents::OnReceiveQuests);
    AddEvent(NetworkEvents::OnReceivePetInfos);
    AddEvent(NetworkEvents::OnPetStartTaskConfirmationReceived);
    AddEvent(NetworkEvents::OnPetTaskCancelled);
    AddEvent(NetworkEvents::OnPetTaskCompleted);
    AddEvent<UpgradeEquippedPetMessage>(NetworkEvents::OnPetUpgradeConfirmationReceived);

    // Fights
    AddEvent(NetworkEvents::OnStartCombat);
    AddEvent(NetworkEvents::OnPlayerHitsEnemy);
    AddEvent(NetworkEvents::OnEnemyHitsPlayer);
    AddEvent(NetworkEvents::OnEndCombat);
    AddEvent(NetworkEvents::OnReceiveCombatGroupInvitation);
    AddEvent(NetworkEvents::OnPlayerLeftLobby, &PlayerLeftCombatLobbyMessage::Username);
    AddEvent(NetworkEvents::OnPlayerIsReadyForCombat, &ReadyForCombatMessage::Username);
    AddEvent(NetworkEvents::OnPlayerSentEmoji);
    AddEvent(NetworkEvents::OnGroupMemberStatsUpdated);
    AddEvent(NetworkEvents::OnGroupMemberEquipmentChanged);
    AddEvent(NetworkEvents::OnItemSpecialEffectsActivated,
             &ItemSpecialEffectActivatedMessage::AppliedEffects);
    AddEvent(NetworkEvents::OnItemSpecialEffectsActivatedGroup,
             &ItemSpecialEffectActivatedGroupMessage::PlayerId,
             &ItemSpecialEffectActivatedGroupMessage::AppliedEffects);
    AddEvent(NetworkEvents::OnGroupMemberConsumedFood);
    AddEvent(NetworkEvents::OnGroupCombatMemberDied, &GroupCombatMemberDiedMessage::MemberId);
    AddEvent(NetworkEvents::OnPlayerLeftCombatGroup);
    AddEvent(NetworkEvents::OnPvmStatsReceived);
    AddEvent(NetworkEvents::OnGroupMemberChangedProtection);
    AddEvent(NetworkEvents::OnKronosExtraLootTriggered);
    AddEvent(NetworkEvents::OnYoinkUpgradeProc);
    AddEvent(NetworkEvents::OnReceiveApplicationToCombatLobby);

    // The clan
    AddEvent(NetworkEvents::OnGuildCreated);
    AddEvent(NetworkEvents::OnGuildApplicationReceived);
    AddEvent(NetworkEvents::OnGuildInviteReceived);
    AddEvent(NetworkEvents::OnPlayerJoinedGuild);
    AddEvent(NetworkEvents::OnGuildMemberLoggedIn, &GuildMemberLoggedInMessage::GuildMemberName);
    AddEvent(NetworkEvents::OnGuildMemberLoggedOut, &GuildMemberLoggedOutMessage::GuildMemberName);
    AddEvent(NetworkEvents::OnRemoveGuildApplication, &RemoveGuildApplicationMessage::PlayerName);
    AddEvent(NetworkEvents::OnRemoveGuildInvitation, &RemoveGuildInvitationMessage::GuildName);
    AddEvent(NetworkEvents::OnPlayerLeftGuild, &PlayerLeftGuildMessage::PlayerName);
    AddEvent<GuildDeletedMessage>(NetworkEvents::OnGuildDeleted);
    AddEvent(NetworkEvents::OnGuildMemberKicked, &GuildMemberKickedMessage::PlayerName);
    AddEvent(NetworkEvents::OnGuildMemberPromoted);
    AddEvent(NetworkEvents::OnGuildMemberDemoted, &GuildMemberDemotedMessage::PlayerName);
    AddEvent(NetworkEvents::OnGuildMemberProfileReceived);
    AddEvent(NetworkEvents::OnGuildStateReceived);
    AddEvent(NetworkEvents::OnMemberVaultAccessUpdated);
    AddEvent(NetworkEvents::OnGuildHousePurchased);
    AddEvent(NetworkEvents::OnDailySkillingQuestProgressed);
    AddEvent(NetworkEvents::OnDailyQuestUpdated);
    AddEvent(NetworkEvents::OnDailyCombatQuestProgressed);
    AddEvent(NetworkEvents::OnLeaderLeftGuild);
    AddEvent<ClearAllGuildApplicationsMessage>(NetworkEvents::OnGuildApplicationsCleared);
    AddEvent(NetworkEvents::OnGuildLeadershipChanged);
    AddEvent(NetworkEvents::OnClanBulletinBoardInfoReceived);
    AddEvent(NetworkEvents::OnGuildRecruitmentStateUpdated);
    AddEvent(NetworkEvents::OnGuildCategoryUpdated);
    AddEvent(NetworkEvents::OnGuildPrimaryLanguageUpdated);
    AddEvent(NetworkEvents::OnGuildRecruitmentMessageUpdated);
    AddEvent(NetworkEvents::OnGuildTotalLevelRequirementUpdated);
    AddEvent<AbortGuildDeletionMessage>(NetworkEvents::OnGuildDeletionAborted);
    AddEvent(NetworkEvents::OnReceiveClanPvmStats, &RequestClanPvmStats::Stats);

    // Clan events and bosses
    AddEvent(NetworkEvents::OnPlayerDealtDamageClanCombatExperienceEvent);
    AddEvent(NetworkEvents::OnPlayerDealtDamageClanCombatLootEvent);
    AddEvent(NetworkEvents::OnMinigameStateReceived);
    AddEvent(NetworkEvents::OnReceiveEventLobbyStates);
    AddEvent(NetworkEvents::OnReceivedInvitationToClanBossParty);
    AddEvent(NetworkEvents::OnClanBossFightStarted);
    AddEvent(NetworkEvents::OnClanBossEnemyAttackedPlayers);
    AddEvent(NetworkEvents::OnClanBossPlayersAttackedEnemy);
    AddEvent(NetworkEvents::OnClanBossPlayerDied);
    AddEvent(NetworkEvents::OnClanBossModifierStatesReceived);
    AddEvent(NetworkEvents::OnClanBossInfoReceived);
    AddEvent(NetworkEvents::OnJoinClanBossFightMidRun);
    AddEvent(NetworkEvents::OnPlayerJoinedClanBossFightMidRun);

    // Raids and the holiday event
    AddEvent(NetworkEvents::OnRaidLobbyCreated, &CreateRaidsLobbyMessage::RaidType);
    AddEvent(NetworkEvents::OnPlayerInvitedToRaids, &InvitePlayerToRaidsMessage::Username,
             &InvitePlayerToRaidsMessage::RaidType);
    AddEvent(NetworkEvents::RaidsOnPlayerReadyStatusChanged, &MarkRaidMemberReadyMessage::Username,
             &MarkRaidMemberReadyMessage::Ready);
    AddEvent(NetworkEvents::OnRaidPhaseStarted, &StartRaidPhaseMessage::Phase);
    AddEvent(NetworkEvents::OnPlayerLeftRaidsLobby);
    AddEvent(NetworkEvents::OnRemotePlayerJoinedRaid, &PlayerJoinedRaidMessage::Username,
             &PlayerJoinedRaidMessage::MaxHealth);
    AddEvent(NetworkEvents::OnRaidPlayerEquippedItem);
    AddEvent(NetworkEvents::OnRaidPlayerUnEquippedItem);
    AddEvent(NetworkEvents::OnRaidAddLootToVault, &RaidAddLootToVaultMessage::ItemId,
             &RaidAddLootToVaultMessage::Amount, &RaidAddLootToVaultMessage::PlayerId);
    AddEvent(NetworkEvents::OnRaidPlayerStartedPrepActivity);
    AddEvent(NetworkEvents::OnRaidPlayerEndedPrepActivity, &RaidPlayerEndedPrepActivityMessage::Username);
    AddEvent(NetworkEvents::OnRaidPlayerFailedToStartTask);
    AddEvent(NetworkEvents::OnRaidPlayerResourcesForTaskRanOut);
    AddEvent(NetworkEvents::OnRaidAddAndRemoveItemFromVault,
             &RaidAddAndRemoveItemFromVaultMessage::ItemIdToAdd,
             &RaidAddAndRemoveItemFromVaultMessage::AmountToAdd,
             &RaidAddAndRemoveItemFromVaultMessage::ItemsToRemove,
             &RaidAddAndRemoveItemFromVaultMessage::PlayerId);
    AddEvent<RaidPartyDefeatedMessage>(NetworkEvents::OnRaidPartyDefeated);
    AddEvent(NetworkEvents::OnRaidCombatStarted);
    AddEvent(NetworkEvents::OnRaidEnemyAttackedPlayers);
    AddEvent(NetworkEvents::OnRaidPlayerAttackedEnemy);
    AddEvent(NetworkEvents::OnRaidPlayerCompletedTask, &RaidPlayerCompletedTaskMessage::TaskType,
             &RaidPlayerCompletedTaskMessage::TaskId, &RaidPlayerCompletedTaskMessage::AmountToGive);
    AddEvent(NetworkEvents::OnRaidPlayerRefinedWeapon, &RaidPlayerRefinedWeaponMessage::PlayerUsername,
             &RaidPlayerRefinedWeaponMessage::RefinedItemId, &RaidPlayerRefinedWeaponMessage::GemstoneItemId);
    AddEvent(NetworkEvents::OnRaidPlayerCompletedTaskWithCosts,
             &RaidPlayerCompletedTasWithCostsMessage::TaskType,
             &RaidPlayerCompletedTasWithCostsMessage::TaskId,
             &RaidPlayerCompletedTasWithCostsMessage::AmountToGive,
             &RaidPlayerCompletedTasWithCostsMessage::AmountToTake);
    AddEvent(NetworkEvents::OnRaidEnded);
    AddEvent(NetworkEvents::OnRaidLobbyApplicationReceived);
    AddEvent(NetworkEvents::OnRaidCitadelHitEnemy);
    AddEvent(NetworkEvents::OnEnemiesHitCitadel);
}
