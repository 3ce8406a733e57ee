/*
 * Lists the fields of the settings structs for the record macros. C++ cannot enumerate the members
 * of a struct by itself, so these lists are what connects the structs to the macros. The names
 * must match the members declared in the header, and a field that is added, renamed or removed
 * there needs the same change here. A field that is left out is unknown to the macro and has
 * nothing here that would fill it, so it would keep the zero, false or empty value from its
 * declaration.
 */
#include "data/settings/GameSettings.h"

#include "base/Record.h"

// StaticLoot, CreditPerRefinement and CreditPerChest are the element types of lists inside
// SharedSettings, and they are registered ahead of it. They use the strict macro, while the two
// large settings structs use the tolerant one; keep that distinction when adding a record.
STRICT_RECORD(StaticLoot, ItemId, ItemAmount)
STRICT_RECORD(CreditPerRefinement, RefinementType, Credits)
STRICT_RECORD(CreditPerChest, ChestName, Credits)
TOLERANT_RECORD(SharedSettings, RequiredBuildVersion, LatestBuildVersion, ConfigVersion, EnemyRespawnTimeMS,
                CombatExpPerHit, HealthExpPerHit, StarterInventorySlotsUnlockedAmount,
                MaxAvailableInventorySlots, BaseClanVaultSpace, BaseOfflineProgressCapHours, ChatEnabled,
                UnarmedAttackSpeedMS, MaxPlayerShopSlots, ClanCreditsPerClanTaskCompletion,
                TutorialCombatLoot, CombatNpcWeaknessDefenceReductionPct, CombatNpcWeaknessDamageBoostPct,
                MinigameSkillAttackInterval, MinigameDurationMinutes, CombatExperienceEventExpMultiplier,
                DailyAdsLimit, DailyAdsBoostDurationMinutes, DailyAdsWatchCooldownMinutes,
                DailyAdsExperienceBoostPct, TotalLevelRequirementForClanCreation, GoldCostForClanCreation,
                GuildMinCharacters, GuildMaxCharacters, GuildMaxMembers, ClanCreditsPerMinigameParticipant,
                ClanCreditsPerBossKill, ClanCreditsPerRefinement, ClanCreditsPerChest, MaxSkillLevel,
                MaxChatMessageCharacters, ChatTotalLevelRequirement, MaxWhiteListedPlayers,
                MaxPlayerSkillExperience, GuildAmountOfLatestLogsStored, GuildAmountOfPlayerLogsStored,
                RaidsStarterItems, RaidHealthPercentageToRecoverToAfterBattle,
                CreditsPerReckoningOfTheGodsRun, MaxPlayerGold,
                LeaderInactiveDaysUntilDeputyCanClaimLeadership,
                ExperienceBoostPercentagePerDailyGatheringEventParticipant,
                HealthBoostPercentagePerParticipantInClanCombatExperienceEvent, PlayerShopTaxPercentage,
                LeaderInactiveDaysUntilRegularMemberCanClaimLeadership, TwoFactorAuthenticationEnabled,
                MaximumItemsInWithdrawalPerPlayer, MaximumTotalItemsInWithdrawal,
                WeeklyQuestCompletionModifier, WeeklyQuestRewardModifier, PetTaskLengthModifier,
                PlayerShareOfPetTaskWithoutCostsPercentage, PlayerShareOfPetTaskWithCostsPercentage,
                CombatPetExperienceSharePercentage, ClanCupCreditRewards, ClanCupCreditRewardsIronman,
                IAPMaxPurchasableInventorySpace, IAPMaxPurchasableClanVaultSpace,
                IAPMaxPurchasableClanVaultSpaceIronman, OfflineHoursFromPremium, PremiumPermanentItemId,
                AccountAgeHoursRequiredToSellRMItems)
TOLERANT_RECORD(ClientSettings, LeaderboardsEnabled, PlayerShopRefreshCooldownSeconds,
                MaxPlayerShopTradingHistoryEntries, ItemSellMinimumGoldValueForConfirmationPopup,
                LocalNotificationRetentionReminderDays, MaxDropPercentageToShowRareLootNotification,
                TopClanCountDisplayedInGuildPage, DefaultFpsTarget)
