#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "base/DateTime.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"
#include "data/player/PotionEndTimes.h"
#include "messages/ErrorType.h"
#include "messages/NetworkMessage.h"
#include "messages/PayloadRecords.h"

/// Messages for sign-in, the account, and notifications to all players.

// Sign-in

struct SessionTicketMessage : GameMessage<2> {
    std::string SessionTicket; ///< encrypted, like `UniqueDeviceId`
    std::string UniqueDeviceId;
    std::string ClientVersion;
    float ConfigVersion = 0;
    bool ForceLogIn = false;
};

struct LoginDataMessage : GameMessage<1> {
    static constexpr int MaxOfflineHours = 255;

    std::string Username;
    std::string SkillExperiencesJson; ///< JSON: experience by skill name
    std::string InventoryJson;        ///< JSON: list of items, one entry for each slot
    double Gold = 0;
    std::string EquipmentJson; ///< JSON: list of item ids
    int EquippedAmmunitionAmount = 0;
    bool NewPlayer = false;
    int Health = 0; ///< 0 means full health
    bool IsVerified = false;
    OrderedMap<UpgradeType, int> Upgrades;
    std::uint8_t CombatStyle = 0;
    std::uint8_t ArcheryCombatStyle = 0;
    std::uint8_t MagicCombatStyle = 0;
    std::uint8_t AutoEatPercentage = 0;
    int UsedBossKey = 0; ///< item id
    AttackStyle KronosAttackStyleWeakness{};
    FTUEStage TutorialStage{};
    ::GameMode GameMode{};
    int ConfigVersion = 0;
    std::optional<std::string> GuildName;
    OrderedMap<std::string, GuildMember> Members;
    std::vector<GuildApplicationForLogin> ActiveGuildApplications;
    double VaultGold = 0;
    int GuildHouseId = 0; ///< 0 for the first house, -1 for none
    int ClanCredits = 0;
    DateTime NextQuestGenerationTimestamp;
    std::optional<std::vector<DailyGuildQuest>> DailySkillingQuests;
    std::optional<std::vector<DailyGuildQuest>> DailyCombatQuests;
    std::vector<std::string> SkillingContributors;
    std::vector<std::string> CombatContributors;
    std::vector<UpgradeType> UnlockedUpgrades;
    int ClanVaultSpacePurchased = 0;
    int AccumulatedCredits = 0;
    std::uint8_t OfflineHours = 0; ///< at most `MaxOfflineHours`
    std::optional<SkillingOfflineProgressNetwork> SkillingOfflineProgress;
    std::optional<CombatOfflineProgressNetwork> CombatOfflineProgress;
    std::vector<ShopListingItem> ItemsSoldOffline;
    std::string SerializedPlayerToggleableSettings;
    std::uint8_t AdsWatchedToday = 0;
    std::int64_t LastAdWatchedTimestampTicks = 0;
    int AdBoostedSeconds = 0;
    bool AdBoostPaused = false;
    PotionEndTimes ActivePotionEffects;
    std::string SerializedItemEnchantments;
    std::vector<GuildInvitation> GuildInvitations;
    bool UseInventoryConsumables = false;
    bool ShouldShowQuestsNotification = false;
    std::optional<PetOfflineProgression> PetOfflineProgress;
    Skill ActivePetSkill{};
    std::uint8_t PetTaskId = 0;
    bool ItemsInWithdrawalBox = false;
    int ExterminatingPoints = 0;
    std::optional<::ActiveExterminatingAssignment> ActiveExterminatingAssignment;
    std::vector<ExterminatingShopUnlockType> UnlockedExterminatingPurchases;
};

struct ErrorMessage : GameMessage<5> {
    ErrorType Error{};
    std::string LocKey; ///< translation key of the text, if the error has no text of its own
};

struct SelectGameModeMessage : GameMessage<181> {
    ::GameMode GameMode{};
};

struct SuspiciousUserMessage : GameMessage<228> {
    std::string EncryptedDeviceId;
};

// Two-factor authentication

struct RequestAuthenticationStateMessage : GameMessage<233> {
};

struct SendAuthenticationStateMessage : GameMessage<234> {
    bool AuthenticationEnabled = false;
};

struct RegisterPhoneNumberMessage : GameMessage<230> {
    std::string EncryptedPhoneNumber;
};

struct InvalidPhoneNumberMessage : GameMessage<238> {
};
struct InitialPhoneNumberRegistrationSuccessMessage : GameMessage<239> {
};
struct RequestTwoFactorAuthenticationCodeFromClientMessage : GameMessage<236> {
};

struct VerifyTwoFactorAuthenticationCodeMessage : GameMessage<232> {
    std::string EncryptedCode;
};

struct InvalidAuthCodeSubmittedMessage : GameMessage<235> {
};
struct ConfirmPhoneRegistrationMessage : GameMessage<231> {
};

// Account

struct VerifyAccountMessage : GameMessage<70> {
};

struct DisplayNameChangeMessage : GameMessage<135> {
    std::string NewDisplayName;
    bool Success = false; ///< set by the server
};

struct AddOrRemovePlayerFromWhiteListMessage : GameMessage<140> {
    std::string Username;
};

struct RequestAccountDeletionMessage : GameMessage<284> {
    std::string Message;
};

// Announcements of server updates

struct NotifyServerUpdateMessage : GameMessage<94> {
    std::int64_t UpdateStartTimeUtcTicks = 0;
};

struct NotifyCancelServerUpdateMessage : GameMessage<95> {
};

// Blocked players

struct RequestBlockedPlayersMessage : GameMessage<295> {
};

struct ReceiveBlockedPlayersMessage : GameMessage<296> {
    std::vector<std::string> BlockedPlayers;
};

struct BlockPlayerMessage : GameMessage<297> {
    std::string Username;
    /// True if the client has no chat connection: the server then also blocks the player in the chat.
    bool BlockInChatToo = false;
};

struct UnblockPlayerMessage : GameMessage<298> {
    std::string Username;
    bool UnblockInChatToo = false;
};

// Ad boost, an experience boost that players can claim a few times a day

struct AdWatchedMessage : GameMessage<121> {
};

struct AdBoostReceivedMessage : GameMessage<122> {
    std::int64_t StartTimeTicks = 0;
    int BoostedSeconds = 0;
    std::uint8_t BoostsClaimed = 0;
};

struct PauseAdBoostToggleMessage : GameMessage<300> {
};
struct AdBoostEndedMessage : GameMessage<301> {
};

struct DailyExperienceResumeFailedMessage : GameMessage<302> {
    float RemainingTimeMinutes = 0;
};
