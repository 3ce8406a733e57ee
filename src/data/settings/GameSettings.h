/*
 * Declares the plain data types that hold the game's constants. SettingsDatabase keeps one
 * instance of each of the two large structs and hands out const references, so other code reads
 * the values there. Members start as zero, false or empty, which means that a value that was not
 * filled looks like a real zero. Units differ from field to field and often stand in the name,
 * such as MS, Minutes, Hours or Days, so check them before combining two values.
 */
#pragma once

#include <string>
#include <vector>

#include "data/Enums.h"

// An item id with its amount, used as the element of the tutorial's loot list.
struct StaticLoot {
    int ItemId = 0;
    int ItemAmount = 0;
};

struct CreditPerRefinement {
    // The entry is keyed by a weapon type, not by an item id.
    WeaponType RefinementType = {};
    int Credits = 0;
};

struct CreditPerChest {
    // Chests are identified by their name here, so this text has to match the name that a lookup
    // uses.
    std::string ChestName;
    int Credits = 0;
};

/// Game constants that client and server use.
struct SharedSettings {
    std::string RequiredBuildVersion; ///< unused by the client, which requests it from the web API
    std::string LatestBuildVersion;
    int ConfigVersion = 0; ///< sent in the handshake; the server rejects clients with other game data
    int EnemyRespawnTimeMS = 0;
    int CombatExpPerHit = 0;
    int HealthExpPerHit = 0;
    int StarterInventorySlotsUnlockedAmount = 0;
    int MaxAvailableInventorySlots = 0;
    int BaseClanVaultSpace = 0;
    int BaseOfflineProgressCapHours = 0;
    bool ChatEnabled = false;
    int UnarmedAttackSpeedMS = 0;
    int MaxPlayerShopSlots = 0;
    int ClanCreditsPerClanTaskCompletion = 0;
    std::vector<StaticLoot> TutorialCombatLoot;
    int CombatNpcWeaknessDefenceReductionPct = 0;
    int CombatNpcWeaknessDamageBoostPct = 0;
    int MinigameSkillAttackInterval = 0; ///< milliseconds between two actions in a clan event
    int MinigameDurationMinutes = 0;
    int CombatExperienceEventExpMultiplier = 0;
    int DailyAdsLimit = 0;
    int DailyAdsBoostDurationMinutes = 0;
    int DailyAdsWatchCooldownMinutes = 0;
    int DailyAdsExperienceBoostPct = 0;
    int TotalLevelRequirementForClanCreation = 0;
    int GoldCostForClanCreation = 0;
    int GuildMinCharacters = 0;
    int GuildMaxCharacters = 0;
    int GuildMaxMembers = 0;
    int ClanCreditsPerMinigameParticipant = 0;
    int ClanCreditsPerBossKill = 0;
    // A list with an entry per weapon type, unlike the single number for a boss kill above.
    std::vector<CreditPerRefinement> ClanCreditsPerRefinement;
    std::vector<CreditPerChest> ClanCreditsPerChest;
    int MaxSkillLevel = 0;
    int MaxChatMessageCharacters = 0;
    int ChatTotalLevelRequirement = 0;
    int MaxWhiteListedPlayers = 0;
    int MaxPlayerSkillExperience = 0;
    int GuildAmountOfLatestLogsStored = 0;
    int GuildAmountOfPlayerLogsStored = 0;
    // Item ids that a new RaidVault adds for the Reckoning of the Gods raid. Each entry adds half
    // the party size, rounded up, so an id that is listed twice gives twice the amount.
    std::vector<int> RaidsStarterItems;
    // RaidFighting::RecoverHealth raises health below this share of the maximum. With 0, a
    // player's health stays as it is.
    int RaidHealthPercentageToRecoverToAfterBattle = 0;
    int CreditsPerReckoningOfTheGodsRun = 0;
    // A float represents whole numbers exactly up to 16,777,216; larger limits are rounded to the
    // nearest value it can hold.
    float MaxPlayerGold = 0;
    int LeaderInactiveDaysUntilDeputyCanClaimLeadership = 0;
    int ExperienceBoostPercentagePerDailyGatheringEventParticipant = 0;
    int HealthBoostPercentagePerParticipantInClanCombatExperienceEvent = 0;
    // A float, so the tax can have fractions of a percent.
    float PlayerShopTaxPercentage = 0;
    int LeaderInactiveDaysUntilRegularMemberCanClaimLeadership = 0;
    bool TwoFactorAuthenticationEnabled = false;
    int MaximumItemsInWithdrawalPerPlayer = 0;
    int MaximumTotalItemsInWithdrawal = 0;
    int WeeklyQuestCompletionModifier = 0;
    int WeeklyQuestRewardModifier = 0;
    int PetTaskLengthModifier = 0;
    int PlayerShareOfPetTaskWithoutCostsPercentage = 0;
    int PlayerShareOfPetTaskWithCostsPercentage = 0;
    int CombatPetExperienceSharePercentage = 0;
    std::vector<int> ClanCupCreditRewards; ///< by rank, starting with the first
    std::vector<int> ClanCupCreditRewardsIronman;
    int IAPMaxPurchasableInventorySpace = 0;
    int IAPMaxPurchasableClanVaultSpace = 0;
    int IAPMaxPurchasableClanVaultSpaceIronman = 0;
    int OfflineHoursFromPremium = 0;
    int PremiumPermanentItemId = 0;
    int AccountAgeHoursRequiredToSellRMItems = 0;
};

/// Game constants that only the client uses.
struct ClientSettings {
    bool LeaderboardsEnabled = false;
    int PlayerShopRefreshCooldownSeconds = 0;
    int MaxPlayerShopTradingHistoryEntries = 0;
    int ItemSellMinimumGoldValueForConfirmationPopup = 0;
    std::vector<int> LocalNotificationRetentionReminderDays;
    float MaxDropPercentageToShowRareLootNotification = 0;
    int TopClanCountDisplayedInGuildPage = 0;
    // Used by SettingsManager::GetFPSTarget while the player has no saved choice.
    int DefaultFpsTarget = 0;
};
