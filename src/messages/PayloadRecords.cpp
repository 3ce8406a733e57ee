/*
 * Describes the JSON form of the records that are nested in messages, so that a message can hold
 * them directly, in lists or as map values. Each line pairs a struct with the names of its
 * members, and these names are the keys in the JSON. The records have no type number of their own;
 * only the message around them has a `MsgType`. `ItemIdItemAmountNoSender` and
 * `MarketOfferNetwork` are described here too, although their structs come from the data headers.
 */
#include "messages/PayloadRecords.h"

#include "base/Record.h"

// This record and the next differ only in `Sender`. The lists repeat the members by name, so
// renaming a member in the struct means changing it here as well, and that changes the JSON which
// the other side has to understand.
MESSAGE_RECORD(ItemIdItemAmount, ItemId, ItemAmount, Sender)
MESSAGE_RECORD(ItemIdItemAmountNoSender, ItemId, ItemAmount)
MESSAGE_RECORD(NetworkInventoryItem, ItemId, Amount)
MESSAGE_RECORD(ItemSpecialEffectTriggerNetwork, ItemId, EffectsAndPower)
MESSAGE_RECORD(ShopListingItem, ItemId, Amount, Price)
MESSAGE_RECORD(MarketOfferNetwork, Id, Status, ItemId, Price, OriginalFullAmount, AmountLeft,
               TotalPurchasedItems, ClaimableItems, ReimbursedGold, AllGoldProcessedInTrade)
MESSAGE_RECORD(NetworkPetInfo, Skill, Experience)
MESSAGE_RECORD(ActiveExterminatingAssignment, AssigningExpertId, MonsterName, KillsRequired, KillsAcquired)
MESSAGE_RECORD(SkillingOfflineProgressNetwork, ReceivedItemIds, ReceivedItemAmounts, ItemsLost,
               ItemsLostAmounts, OfflineProgressSkills, OfflineExperiences, TaskTypeToContinue,
               TaskIdToContinue)
MESSAGE_RECORD(CombatOfflineProgressNetwork, ReceivedLoot, ConsumedFood, ExperiencesReceived, LevelsReceived,
               MonsterKillsByTaskId, ExterminatingPointsReceived, PlayerDied, TimeOfDeathMilliseconds, TaskId,
               UsedAmmoAmount, CombatEnded)
MESSAGE_RECORD(PetOfflineProgression, Skill, TaskId, ExperienceReceived, ItemsReceived, ItemsLost, OldLevel,
               NewLevel)
MESSAGE_RECORD(CombatTeamPlayer, Username, IsReady, CurrentHealth, MaxHealth, EquippedItems, AttackIntervalMS,
               MemberIndex)
MESSAGE_RECORD(OpenCombatLobby, LeaderUsername, Members, LastBroadcastMinutesAgo, TaskId)
MESSAGE_RECORD(OpenRaidLobby, LeaderUsername, Members, LastBroadcastMinutesAgo)
MESSAGE_RECORD(RaidPlayerInfoToRelayToJoiningPlayer, Username, IsReady, MaxHealth)
MESSAGE_RECORD(RaidPlayerGotHit, Damage, FoodIdConsumed)
MESSAGE_RECORD(GuildInvitation, GuildName, GuildId, Date)
MESSAGE_RECORD(GuildApplicationForLogin, ApplicantName, Message, TotalLevelAtTimeOfApplication)
MESSAGE_RECORD(GuildEventLobbyState, EventType, EventIsCurrentlyRunning, MembersInParty)
MESSAGE_RECORD(NetworkMinigamePlayer, Username, SkillLevel, AttackPower, CurrentProgress)
MESSAGE_RECORD(NetworkClanBossFightPlayer, Username, Id, CurrentHealth, MaxHealth)
MESSAGE_RECORD(DamageTakenAndCurrentHealth, DamageTaken, CurrentHealth, ConsumedFoodItemId)
MESSAGE_RECORD(ClanBossLoot, ItemId, ItemAmount, Username)
