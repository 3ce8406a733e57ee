/*
 * Registers the fields of the messages for sign-in, the account, blocked players and the ad boost
 * with the record macros. The structs in the header hold the data and their message numbers; the
 * lists here name the members that belong to each record. Both must be changed together, because a
 * member that is only declared in the header is missing from its record.
 */
#include "messages/AccountMessages.h"

#include "base/Record.h"

// Each list keeps the order in which the header declares the members. `MaxOfflineHours` is left
// out of `LoginDataMessage`, because it is a static constant and not part of a message's data. A
// message without data, such as `NotifyCancelServerUpdateMessage`, lists only its own name. Equal
// names do not imply equal types: `ConfigVersion` is a float in `SessionTicketMessage` but an int
// in `LoginDataMessage`.
MESSAGE_RECORD(SessionTicketMessage, SessionTicket, UniqueDeviceId, ClientVersion, ConfigVersion, ForceLogIn)
MESSAGE_RECORD(LoginDataMessage, Username, SkillExperiencesJson, InventoryJson, Gold, EquipmentJson,
               EquippedAmmunitionAmount, NewPlayer, Health, IsVerified, Upgrades, CombatStyle,
               ArcheryCombatStyle, MagicCombatStyle, AutoEatPercentage, UsedBossKey,
               KronosAttackStyleWeakness, TutorialStage, GameMode, ConfigVersion, GuildName, Members,
               ActiveGuildApplications, VaultGold, GuildHouseId, ClanCredits, NextQuestGenerationTimestamp,
               DailySkillingQuests, DailyCombatQuests, SkillingContributors, CombatContributors,
               UnlockedUpgrades, ClanVaultSpacePurchased, AccumulatedCredits, OfflineHours,
               SkillingOfflineProgress, CombatOfflineProgress, ItemsSoldOffline,
               SerializedPlayerToggleableSettings, AdsWatchedToday, LastAdWatchedTimestampTicks,
               AdBoostedSeconds, AdBoostPaused, ActivePotionEffects, SerializedItemEnchantments,
               GuildInvitations, UseInventoryConsumables, ShouldShowQuestsNotification, PetOfflineProgress,
               ActivePetSkill, PetTaskId, ItemsInWithdrawalBox, ExterminatingPoints,
               ActiveExterminatingAssignment, UnlockedExterminatingPurchases)
MESSAGE_RECORD(ErrorMessage, Error, LocKey)
MESSAGE_RECORD(SelectGameModeMessage, GameMode)
MESSAGE_RECORD(SuspiciousUserMessage, EncryptedDeviceId)
MESSAGE_RECORD(RequestAuthenticationStateMessage)
MESSAGE_RECORD(SendAuthenticationStateMessage, AuthenticationEnabled)
MESSAGE_RECORD(RegisterPhoneNumberMessage, EncryptedPhoneNumber)
MESSAGE_RECORD(InvalidPhoneNumberMessage)
MESSAGE_RECORD(InitialPhoneNumberRegistrationSuccessMessage)
MESSAGE_RECORD(RequestTwoFactorAuthenticationCodeFromClientMessage)
MESSAGE_RECORD(VerifyTwoFactorAuthenticationCodeMessage, EncryptedCode)
MESSAGE_RECORD(InvalidAuthCodeSubmittedMessage)
MESSAGE_RECORD(ConfirmPhoneRegistrationMessage)
MESSAGE_RECORD(VerifyAccountMessage)
MESSAGE_RECORD(DisplayNameChangeMessage, NewDisplayName, Success)
MESSAGE_RECORD(AddOrRemovePlayerFromWhiteListMessage, Username)
MESSAGE_RECORD(RequestAccountDeletionMessage, Message)
MESSAGE_RECORD(NotifyServerUpdateMessage, UpdateStartTimeUtcTicks)
MESSAGE_RECORD(NotifyCancelServerUpdateMessage)
MESSAGE_RECORD(RequestBlockedPlayersMessage)
MESSAGE_RECORD(ReceiveBlockedPlayersMessage, BlockedPlayers)
MESSAGE_RECORD(BlockPlayerMessage, Username, BlockInChatToo)
MESSAGE_RECORD(UnblockPlayerMessage, Username, UnblockInChatToo)
MESSAGE_RECORD(AdWatchedMessage)
MESSAGE_RECORD(AdBoostReceivedMessage, StartTimeTicks, BoostedSeconds, BoostsClaimed)
MESSAGE_RECORD(PauseAdBoostToggleMessage)
MESSAGE_RECORD(AdBoostEndedMessage)
MESSAGE_RECORD(DailyExperienceResumeFailedMessage, RemainingTimeMinutes)
