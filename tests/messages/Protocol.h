#pragma once

/// The protocol that the servers use. Tests compare every message with it.
///
/// Each line describes a record, or a message with its number. For the game server, a message is a `request`
/// of the client, a `notice` of the server, `both` or `unused`. Messages of the chat server are marked
/// `chat`.
///
/// Members are written as `Name:type`. A type that is neither built in nor a record is an enumeration.
///
/// Some maps have enumerators as keys. A `key` line, such as `key Skill Rigour`, gives the enumerator that
/// the tests use in these maps.
inline constexpr char Protocol[] = R"(
record ActiveExterminatingAssignment AssigningExpertId:int MonsterName:string KillsRequired:int KillsAcquired:int
record ChatboxChannelConfiguration ChannelId:int Enabled:bool NotificationsEnabled:bool
record ClanBossLoot ItemId:int ItemAmount:int Username:string
record CombatOfflineProgressNetwork ReceivedLoot:map<int,int> ConsumedFood:map<int,int> ExperiencesReceived:map<byte,int> LevelsReceived:map<byte,int> MonsterKillsByTaskId:map<int,int> ExterminatingPointsReceived:int PlayerDied:bool TimeOfDeathMilliseconds:double TaskId:byte UsedAmmoAmount:int CombatEnded:bool
record CombatTeamPlayer Username:string IsReady:bool CurrentHealth:int MaxHealth:int EquippedItems:list<int> AttackIntervalMS:int MemberIndex:byte
record DailyGuildQuest EntityId:int FullAmountRequired:int AmountContributed:int
record DamageTakenAndCurrentHealth DamageTaken:byte CurrentHealth:byte ConsumedFoodItemId:int
record GuildApplicationForLogin ApplicantName:string Message:string TotalLevelAtTimeOfApplication:int
record GuildEventLobbyState EventType:ClanEventType EventIsCurrentlyRunning:bool MembersInParty:byte
record GuildInvitation GuildName:string GuildId:string Date:datetime
record GuildMember Rank:GuildRank IsOnline:bool HasVaultAccess:bool GameMode:GameMode LogoutTime:datetime
record ItemIdItemAmount ItemId:int ItemAmount:int Sender:string
record ItemIdItemAmountNoSender ItemId:int ItemAmount:int
record ItemIdWithCost Item:int Amount:int
record ItemSpecialEffectTriggerNetwork ItemId:int EffectsAndPower:map<ItemEffectTriggerType,int>
record MarketOfferNetwork Id:string Status:MarketOfferStatus ItemId:int Price:int OriginalFullAmount:int AmountLeft:int TotalPurchasedItems:int ClaimableItems:int ReimbursedGold:int AllGoldProcessedInTrade:int
record MongoChatMessage Message:string Sender:string Premium:bool Gilded:bool GameMode:int
record NetworkClanBossFightPlayer Username:string Id:byte CurrentHealth:byte MaxHealth:byte
record NetworkInventoryItem ItemId:int Amount:int
record NetworkMinigamePlayer Username:string SkillLevel:int AttackPower:int CurrentProgress:int
record NetworkPetInfo Skill:Skill Experience:float
record NetworkQuestEntry QuestType:byte QuestState:byte Completions:int RequiredCompletions:int
record OpenCombatLobby LeaderUsername:string Members:byte LastBroadcastMinutesAgo:byte TaskId:byte
record OpenRaidLobby LeaderUsername:string Members:byte LastBroadcastMinutesAgo:byte
record PetOfflineProgression Skill:Skill TaskId:int ExperienceReceived:float ItemsReceived:map<int,int> ItemsLost:map<int,int> OldLevel:byte NewLevel:byte
record RaidPlayerGotHit Damage:byte FoodIdConsumed:int
record RaidPlayerInfoToRelayToJoiningPlayer Username:string IsReady:bool MaxHealth:int
record ShopListingItem ItemId:int Amount:int Price:int
record SkillingOfflineProgressNetwork ReceivedItemIds:list<int> ReceivedItemAmounts:list<int> ItemsLost:list<int> ItemsLostAmounts:list<int> OfflineProgressSkills:list<Skill> OfflineExperiences:list<float> TaskTypeToContinue:TaskType TaskIdToContinue:byte
key ClanBossModifierType AttackSpeed
key ItemEffectTriggerType Lifesteal
key PotionType Swiftness
key PvmStatType Griffin
key Skill Rigour
key TaskType Woodcutting
key UpgradeType upgrade_bank_space
notice 1 LoginDataMessage Username:string SkillExperiencesJson:string InventoryJson:string Gold:double EquipmentJson:string EquippedAmmunitionAmount:int NewPlayer:bool Health:int IsVerified:bool Upgrades:map<UpgradeType,int> CombatStyle:byte ArcheryCombatStyle:byte MagicCombatStyle:byte AutoEatPercentage:byte UsedBossKey:int KronosAttackStyleWeakness:AttackStyle TutorialStage:FTUEStage GameMode:GameMode ConfigVersion:int GuildName:optional<string> Members:map<string,GuildMember> ActiveGuildApplications:list<GuildApplicationForLogin> VaultGold:double GuildHouseId:int ClanCredits:int NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>> SkillingContributors:list<string> CombatContributors:list<string> UnlockedUpgrades:list<UpgradeType> ClanVaultSpacePurchased:int AccumulatedCredits:int OfflineHours:byte SkillingOfflineProgress:optional<SkillingOfflineProgressNetwork> CombatOfflineProgress:optional<CombatOfflineProgressNetwork> ItemsSoldOffline:list<ShopListingItem> SerializedPlayerToggleableSettings:string AdsWatchedToday:byte LastAdWatchedTimestampTicks:long AdBoostedSeconds:int AdBoostPaused:bool ActivePotionEffects:map<PotionType,datetime> SerializedItemEnchantments:string GuildInvitations:list<GuildInvitation> UseInventoryConsumables:bool ShouldShowQuestsNotification:bool PetOfflineProgress:optional<PetOfflineProgression> ActivePetSkill:Skill PetTaskId:byte ItemsInWithdrawalBox:bool ExterminatingPoints:int ActiveExterminatingAssignment:optional<ActiveExterminatingAssignment> UnlockedExterminatingPurchases:list<ExterminatingShopUnlockType>
request 2 SessionTicketMessage SessionTicket:string UniqueDeviceId:string ClientVersion:string ConfigVersion:float ForceLogIn:bool
request 3 StartTaskMessage TaskType:int TaskId:int UseInventoryConsumables:bool
notice 4 CompleteTaskMessage TaskType:byte TaskId:byte ItemAmount:int UpgradeInteraction:byte PotionInteraction:byte
notice 5 ErrorMessage Error:ErrorType LocKey:string
both 6 SellItemMessage ItemId:int ItemAmount:int
unused 12 PurchaseHouseMessage HouseId:int
both 13 EquipItemMessage ItemId:int Amount:int
both 14 UnequipItemMessage ItemId:int
both 15 StartCombatMessage TaskId:int EatPercentage:byte AttackStyleWeakness:AttackStyle UsingPickyEater:bool TeamMemberStats:optional<list<CombatTeamPlayer>>
notice 16 PlayerHitsEnemyMessage Damage:byte Health:int Loot:optional<list<int>> PlayerId:byte PlayerReceivingLootId:byte UseAmmunition:bool EnemyRespawnTimeMS:int EndCombat:bool
notice 17 EnemyHitsPlayerMessage DamageInflicted:byte FoodConsumedItemId:int PlayerId:byte PlayerCurrentHealth:byte NextAttackStyle:byte
both 18 EndCombatMessage Reason:CombatEndReason Username:optional<string>
request 19 CollectLootMessage ItemId:int
request 20 CollectAllLootMessage
request 21 EatMessage ItemId:int
request 22 CreateCombatTeamMessage TaskId:int
request 23 SendCombatTeamInvitationMessage ToUsername:string
notice 24 ReceiveCombatTeamInvitationMessage FromUsername:string TaskId:int
request 25 AcceptCombatTeamInvitationMessage Username:string TeamLeaderUsername:string
notice 26 InformNewMemberOfExistinGroupMembersMessage ExistingMembers:list<CombatTeamPlayer> TaskId:int NpcAttackStyleWeakness:AttackStyle
notice 27 InformExistingMembersOfNewGroupMemberMessage NewMember:CombatTeamPlayer
request 28 LeaveCombatLobbyMessage
request 29 SetFoodSettingsGroupCombatMessage EatPercentage:byte UsingPickyEater:bool
notice 30 PlayerLeftCombatLobbyMessage Username:string
both 31 ReadyForCombatMessage Username:optional<string>
both 32 CreateGuildMessage GuildName:string NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>>
request 33 SendGuildApplicationMessage GuildName:string Message:optional<string>
notice 34 ReceiveGuildApplicationMessage PlayerApplying:string Message:string PlayerTotalLevel:int
request 35 SendGuildInviteMessage PlayerReceivingInvite:string
notice 36 ReceiveGuildInviteMessage PlayerInviting:string GuildName:string
request 37 AcceptGuildInviteMessage GuildName:string
notice 38 PlayerJoinedGuildMessage PlayerJoining:string IsOnline:bool LogOutTime:datetime GuildName:string Members:map<string,GuildMember> NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> SkillingContributors:list<string> DailyCombatQuests:optional<list<DailyGuildQuest>> CombatContributors:list<string> SkillExperiences:map<Skill,float> OwnedHouseId:int Vault:map<int,int> Gold:double UnlockedUpgrades:list<UpgradeType> ClanVaultSpacePurchased:int Credits:int SerializedEventStates:string
request 39 AcceptGuildApplicationMessage PlayerName:string
request 40 DeclineGuildApplicationMessage PlayerName:string
notice 41 GuildRequestResultMessage AssociatedPlayer:string MessageType:int
notice 42 GuildMemberLoggedInMessage GuildMemberName:string
notice 43 GuildMemberLoggedOutMessage GuildMemberName:string
notice 44 RemoveGuildApplicationMessage PlayerName:string
notice 45 RemoveGuildInvitationMessage GuildName:string
request 46 LeaveGuildMessage
request 47 DeleteGuildMessage ViewingDeletionState:bool
notice 48 PlayerLeftGuildMessage PlayerName:string
notice 49 GuildDeletedMessage
request 50 KickGuildMemberMessage Username:string
notice 51 GuildMemberKickedMessage PlayerName:string
request 52 PromoteGuildMemberMessage PlayerName:string
notice 53 GuildMemberPromotedMessage PlayerName:string NewRank:GuildRank
request 54 DemoteGuildMemberMessage PlayerName:string
notice 55 GuildMemberDemotedMessage PlayerName:string
request 56 DeclineGuildInviteMessage GuildName:string
request 57 RequestMemberProfileMessage PlayerName:string
notice 58 ReceiveMemberProfileMessage SkillExperiencesJson:string EquipmentJson:string TaskType:TaskType TaskId:int CreditsAccumulated:int JoinDateTicks:long InRaidLobby:bool InRaid:bool InClanEvent:bool ActiveBossType:ClanEventBossType
request 59 RequestGuildStateMessage
notice 60 ReceiveGuildStateMessage SkillExperiences:map<Skill,float> ClanCredits:int EventStates:string IsRecruiting:bool Status:ClanCategory PrimaryLanguage:string MinimumTotalLevelRequired:int
both 61 SendItemToGuildMessage Username:optional<string> ItemId:int ItemAmount:int
both 62 WithdrawItemFromGuildMessage Username:optional<string> ItemId:int ItemAmount:int
both 63 UpdateGuildVaultAccessMessage Username:string
both 64 PurchaseGuildHouseMessage
both 65 ProgressDailySkillingQuestMessage Username:optional<string> ItemId:int Amount:int OriginalAmount:int RestoredAmount:int TopDailyContributors:optional<list<string>>
notice 66 RefreshDailyQuestsMessage NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>>
request 67 DebugAddItemMessage ItemId:int ItemAmount:int
request 68 DebugSetLevelMessage Skill:Skill Level:int
both 69 InventoryItemSwapMessage FromSlot:int ToSlot:int
request 70 VerifyAccountMessage
both 71 PurchaseShopItemMessage ItemShopId:int Amount:int
notice 72 ProgressDailyCombatQuestMessage Username:string EntityId:int TopDailyContributors:list<string>
both 73 SendEmojiMessage Emoji:EmojiType PlayerId:byte
notice 74 GroupMemberStatsUpdatedMessage MemberId:byte MemberHealth:byte MemberMaxHealth:byte MemberAttackInterval:int
notice 75 GroupMemberEquipmentChangeMessage MemberId:byte EquippedItems:list<int> AttackInterval:int
request 76 UpdateCombatStyleMessage CombatStyle:byte
both 77 UpgradeWeaponMessage TaskId:byte SelectedWeaponItemId:int
request 78 ManualCombatEatMessage ItemId:int PlayerId:byte
both 79 UseBossKeyMessage ItemId:int SaveKey:bool NpcAttackStyleWeakness:AttackStyle
notice 80 CombatGroupJoinResponseMessage Response:GroupInvitationResponse
notice 81 CompletePlunderTaskMessage TaskId:int ReceivedItemId:int ReceivedItemAmount:int UpgradeInteraction:TaskUpgradeInteraction
notice 82 FailPlunderTaskMessage
request 85 ActivateItemMessage ItemId:int Amount:int
both 89 AddItemToPlayerShopMessage ListedItem:ShopListingItem
request 90 PurchasePlayerShopItemMessage ShopOwnerName:string ItemAmount:int ItemId:int ItemPrice:int
notice 91 PurchasePlayerShopItemResponseMessage Success:bool ItemId:int ItemAmount:int Price:int ShopOwnerName:string
notice 92 PlayerShopItemGotPurchasedMessage ItemId:int ItemAmount:int Price:int PurchasingPlayerName:string
both 93 RemovePlayerShopItemMessage ItemId:int
notice 94 NotifyServerUpdateMessage UpdateStartTimeUtcTicks:long
notice 95 NotifyCancelServerUpdateMessage
notice 96 InformClientAddedItemMessage ItemId:int ItemAmount:int
notice 97 InformClientRemovedItemMessage ItemId:int ItemAmount:int
request 99 ProgressTutorialMessage
request 100 QuitTutorialMessage
request 101 TogglePlayerSettingMessage Setting:PlayerToggleableSetting
request 102 SetPlayerSettingMessage Setting:PlayerToggleableSetting Value:bool
notice 103 PlayerUpgradedItemMessage PlayerName:string ItemIdUpgraded:int
both 104 EnchantItemMessage ScrollItemId:int TargetItemId:int TargetItemInInventory:bool
notice 105 ReceiveChestMessage ChestItemId:int
notice 106 ReceiveChestLootMessage ChestItemId:int ItemId:int ItemAmount:int
request 107 JoinMinigameMessage Failed:bool
request 108 LeaveMinigameMessage
notice 109 OfferMinigameEventMessage Skill:Skill StartTime:datetime
notice 110 PlayerJoinedMinigameMessage Player:NetworkMinigamePlayer
notice 111 PlayerMinigameStartMessage Players:list<NetworkMinigamePlayer>
notice 112 UpdateMinigamePlayerPowerMessage Username:string NewPower:int
notice 113 MinigameEndedMessage ItemRewards:optional<map<int,int>> GainedExperience:int NextMinigameStartTimeTicks:long NextMinigameType:Skill ItemsAlreadyClaimed:bool Progress:int
unused 114 CollectMinigameRewardItemMessage ItemId:int
notice 115 CollectAllMinigameRewardItemsMessage ClaimedItems:map<int,int>
notice 117 FailedToJoinMinigameMessage NextEventStartTimeTicks:long
notice 119 MinigameStartInfoMessage NextMinigameStartTimeTicks:long NextMinigameType:Skill
notice 120 ReceiveMultipleChestLootMessage ChestItemId:int ReceivedLoot:list<NetworkInventoryItem>
request 121 AdWatchedMessage
notice 122 AdBoostReceivedMessage StartTimeTicks:long BoostedSeconds:int BoostsClaimed:byte
request 123 ApplyCosmeticEffectToItemMessage OriginItemId:int TargetItemId:int
notice 124 GuildLeaderLeftGuildMessage NewLeader:string
request 125 PurchaseClanUpgradeMessage Upgrade:UpgradeType
notice 126 ClanUpgradePurchasedMessage Upgrade:UpgradeType
notice 128 PotionEffectActiveMessage ItemId:int Amount:int EndTimeUtc:datetime
notice 129 PlayerLeftMinigameMessage Username:string
notice 130 ItemSpecialEffectActivatedMessage AppliedEffects:list<ItemSpecialEffectTriggerNetwork>
notice 131 ItemSpecialEffectActivatedGroupMessage PlayerId:byte AppliedEffects:list<ItemSpecialEffectTriggerNetwork>
both 132 ClearAllGuildApplicationsMessage
notice 133 GroupCombatPlayerConsumeFoodMessage FoodConsumedItemId:int PlayerId:byte
notice 134 GroupCombatMemberDiedMessage MemberId:byte
both 135 DisplayNameChangeMessage NewDisplayName:string Success:bool
notice 138 PlayerLeftGroupCombatMessage Username:string
both 139 SendItemToPlayerMessage ItemId:int ItemAmount:int UserSendingItem:optional<string> UserReceivingItem:string
notice 140 AddOrRemovePlayerFromWhiteListMessage Username:string
notice 141 RemoveItemMessage ItemId:int ItemAmount:int
both 142 EndBossRunMessage
both 144 CreateRaidsLobbyMessage RaidType:RaidType
both 145 InvitePlayerToRaidsMessage Username:string RaidType:RaidType RequestResponse:bool
both 146 MarkRaidMemberReadyMessage Username:optional<string> Ready:bool
both 147 StartRaidPhaseMessage Phase:RaidPhase
both 148 AcceptRaidInvitationMessage Username:string ExistingPlayers:optional<list<RaidPlayerInfoToRelayToJoiningPlayer>> RaidType:RaidType
both 149 LeaveRaidLobbyMessage Username:optional<string> NewLeader:optional<string>
notice 150 PlayerJoinedRaidMessage Username:string MaxHealth:int
request 151 InteractWithRaidVaultItemMessage ItemId:int
notice 152 RaidPlayerEquippedItemMessage Username:string ItemId:int UnequippedItemId:int
both 153 RaidPlayerUnequippedItemMessage Username:optional<string> ItemId:int
request 154 RaidPlayerStartPrepActivityMessage TaskType:TaskType AdditionalTaskInfo:byte
notice 155 RaidAddLootToVaultMessage ItemId:int Amount:int PlayerId:byte
notice 156 RaidPlayerStartedPrepActivityMessage Username:string TaskType:TaskType TaskTimeMs:int
request 157 RaidPlayerEndPrepActivityMessage
notice 158 RaidPlayerEndedPrepActivityMessage Username:string
notice 159 RaidPlayerFailedToStartTaskMessage
notice 160 RaidPlayerResourcesForTaskRanOutMessage Username:string
notice 161 RaidAddAndRemoveItemFromVaultMessage ItemIdToAdd:int AmountToAdd:int ItemsToRemove:list<ItemIdWithCost> PlayerId:byte
notice 162 RaidPartyDefeatedMessage
notice 163 RaidPartyStartCombatMessage FirstBatchOfEnemyIds:list<byte>
notice 164 RaidEnemyAttackPlayersMessage DamagedPlayers:map<string,RaidPlayerGotHit>
notice 165 RaidPlayerAttackEnemyMessage PlayerUsername:string EnemyIndex:byte Damage:byte UsedAmmoItemId:int
notice 166 StartRaidMessage RaidType:RaidType Nodes:list<RaidPhase> MeleeEnemies:int ArcheryEnemies:int MagicEnemies:int
notice 167 RaidPlayerCompletedTaskMessage TaskType:TaskType TaskId:byte AmountToGive:byte
notice 168 RaidPlayerRefinedWeaponMessage PlayerUsername:string RefinedItemId:int GemstoneItemId:int
notice 169 RaidPlayerCompletedTasWithCostsMessage TaskType:TaskType TaskId:byte AmountToGive:byte AmountToTake:byte
notice 170 RaidEndRunMessage Rewards:map<string,ItemIdWithCost>
notice 171 RaidsLobbyCreationFailedMessage
request 172 RequestPvmStatsMessage
notice 173 PvmStatsMessage Stats:map<PvmStatType,int>
request 174 RequestRaidPlayerStatsMessage Username:string
notice 175 RaidPlayerStatsMessage Username:string Levels:map<Skill,int>
request 176 RaidDeclineInvitationMessage InvitingPlayerName:string
request 177 AttemptToClaimGuildLeadershipMessage
notice 178 ClaimGuildLeadershipMessage NewLeader:string
request 179 ClearCosmeticEffectMessage ItemId:int
both 181 SelectGameModeMessage GameMode:GameMode
both 182 ReadMultipleEnchantmentScrollsMessage ScrollItemId:int Amount:int
both 183 BreakGemstonesMessage GemstoneItemId:int Amount:int
both 184 InviteClanToEventMessage Username:optional<string> EventType:ClanEventType
both 185 JoinClanEventMessage Username:optional<string> EventType:ClanEventType ExistingParticipants:optional<list<string>>
both 186 StartClanEventMessage ParticipatingPlayers:optional<list<NetworkMinigamePlayer>> EventType:ClanEventType Skill:Skill AutoRun:bool
both 187 LeaveClanEventMessage Username:optional<string> EventType:ClanEventType
request 188 RequestGuildBulletinInfoMessage
both 189 GuildBulletinBoardInfoMessage Message:string DiscordInvitationCode:string
notice 190 GuildBulletinBoardEditResponseMessage Success:bool
notice 191 TaskStartedMessage TaskType:int TaskId:int
notice 192 ActiveTaskCancelledMessage
request 193 DebugSimulateOfflineProgressionMessage Hours:int
both 194 DonateCurrencyToHolidayEventMessage Amount:int
request 195 RequestHolidayEventStatusMessage
notice 196 HolidayEventStatusMessage CurrentSupply:double PlayerDonatedAmount:double ClanDonatedAmount:double BankedExperiences:map<Skill,float>
both 197 ClaimPlayerBankedHolidayExperiencesMessage BankedExperiences:optional<map<Skill,float>>
request 198 PurchaseHolidayCurrencyMessage GoldSpent:int
request 199 RequestTopHolidayDonorsStatusMessage
notice 200 TopHolidayDonorsStatusMessage TopPlayerDonors:map<string,double> TopClanDonors:map<string,double>
request 201 RequestLoadoutMessage Index:byte InitialRequest:bool
notice 202 SendLoadoutMessage Index:byte ItemIds:list<int> LoadoutNames:list<string>
both 203 SaveLoadoutMessage Index:byte ItemIds:list<int> NewName:string
request 204 FastEquipLoadoutMessage Index:byte
notice 205 LoadoutEquippedMessage ItemIds:list<int> LoadoutName:string
notice 206 LoadoutItemsNoLongerOwnedMessage ItemIds:list<int>
request 207 SetTaskLoadoutMessage TaskType:TaskType LoadoutIndex:int
request 208 RequestTaskLoadoutsMessage
notice 209 SendTaskLoadoutsMessage TaskLoadouts:map<TaskType,int>
request 210 RequestEndClanEventAutoRunMessage
notice 211 EndClanEventAutoRunConfirmationMessage PlayerName:string
both 212 GuildUpdateRecruitmentStateMessage Value:bool
both 213 GuildUpdateStatusMessage Status:ClanCategory
both 214 GuildUpdatePrimaryLanguageMessage Language:string
both 215 GuildUpdateRecruitmentMessageMessage RecruitmentMessage:string
both 216 GuildUpdateMinimumTotalLevelRequirementMessage MinimumTotalLevel:int
both 217 GuildRequestRecruitmentMessageMessage RecruitmentMessage:optional<string>
request 218 RequestGuildVaultMessage
notice 219 GuildVaultMessage Vault:map<int,int>
both 221 AutoSortItemsMessage OrderedCategories:list<ItemCategory> IsClanVault:bool
both 222 CreateSymbolJewelryMessage TaskId:int ChosenJewelryItemId:int
request 223 SetAttackTypeDefenseMessage AttackType:AttackType
notice 224 GroupCombatMemberChangedProtectionMessage AttackType:byte MemberIndex:byte
notice 225 CombatClanEventPlayersDealtDamageMessage PlayerDamagesByIndex:map<byte,int>
notice 226 CombatClanLootEventPlayersDealtDamageMessage PlayerDamagesByIndex:map<byte,int> ReceivedLoot:map<string,ItemIdWithCost>
notice 227 KronosExtraLootTriggeredMessage MemberIndexReceivingLoot:byte ItemId:int Amount:int
request 228 SuspiciousUserMessage EncryptedDeviceId:string
notice 229 YoinkUpgradeProcMessage ItemId:int
request 230 RegisterPhoneNumberMessage EncryptedPhoneNumber:string
notice 231 ConfirmPhoneRegistrationMessage
request 232 VerifyTwoFactorAuthenticationCodeMessage EncryptedCode:string
request 233 RequestAuthenticationStateMessage
notice 234 SendAuthenticationStateMessage AuthenticationEnabled:bool
notice 235 InvalidAuthCodeSubmittedMessage
notice 236 RequestTwoFactorAuthenticationCodeFromClientMessage
request 237 DebugClearDeviceIdsMessage
notice 238 InvalidPhoneNumberMessage
notice 239 InitialPhoneNumberRegistrationSuccessMessage
request 240 RequestOpenReckoningOfTheGodsLobbiesMessage RaidType:RaidType
notice 241 ReceiveOpenReckoningOfTheGodsLobbiesMessage Lobbies:list<OpenRaidLobby> RaidType:RaidType
request 242 SendApplicationToRaidLobbyMessage RaidLeaderUsername:string
notice 243 ApplicationToRaidLobbyFailedMessage
notice 244 ApplicationToRaidLobbySuccessMessage
notice 245 RaidLobbyApplicationReceivedMessage ApplicantUsername:string
request 246 AcceptRaidLobbyApplicationMessage ApplicantUsername:string
request 247 OpenRaidLobbyToOtherPlayersMessage
request 248 RequestOpenCombatLobbiesByZoneMessage ZoneId:byte
notice 249 ReceiveOpenCombatLobbiesByZoneMessage Lobbies:list<OpenCombatLobby>
request 250 OpenUpCombatLobbyMessage
request 251 ApplyToCombatLobbyMessage CombatLobbyLeaderUsername:string TaskId:byte
notice 252 ApplicationToCombatLobbyResultMessage Success:bool
request 253 AcceptCombatLobbyApplicationMessage Applicant:string
notice 254 ReceiveApplicationToCombatLobbyMessage Applicant:string
request 255 RequestCombatGroupMemberProfileMessage MemberUsername:string
notice 256 ReceiveCombatGroupMemberProfileMessage MemberUsername:string EquippedItems:list<int> CombatSkillLevels:map<Skill,int>
request 257 RequestKickCombatGroupMemberMessage MemberUsername:string
notice 258 ResponseKickCombatGroupMemberMessage MemberUsername:string Success:bool
request 259 RequestKickBlockCombatGroupMemberMessage MemberUsername:string
request 260 RequestKickRaidGroupMemberMessage MemberUsername:string
notice 261 ResponseKickRaidGroupMemberMessage MemberUsername:string Success:bool
request 262 RequestKickBlockRaidGroupMemberMessage MemberUsername:string
request 263 DeclineRaidLobbyApplicationMessage Username:string
request 264 DeclineCombatLobbyApplicationMessage Username:string
notice 265 GuildDeletionResponseMessage EarliestPossibleDeletionDate:datetime
both 266 AbortGuildDeletionMessage
request 267 RequestMinigameStateMessage
notice 268 ResponseMinigameStateMessage PlayerStates:list<NetworkMinigamePlayer> MsSinceLocalPlayerPreviousAttack:double
notice 269 GuildEventLobbyStatesMessage States:list<GuildEventLobbyState>
notice 270 RaidCitadelHitEnemyMessage EnemyType:RaidCitadelEnemyType EnemiesKilled:byte CitadelOffencePercentage:byte
notice 271 RaidEnemyHitCitadelMessage
notice 272 HolidayEventReceiveCurrencyDrop Amount:int Source:HolidayEventCurrencyDropSource
request 273 DebugClearUpgradeMessage UpgradeType:UpgradeType
request 274 DebugClearAllUpgradeMessage
request 275 RequestQuestsMessage
notice 276 ReceiveQuestsMessage DailyQuests:list<NetworkQuestEntry> WeeklyQuests:list<NetworkQuestEntry> AvailableDailyRerolls:byte AvailableWeeklyRerolls:byte QuestPlayerAction:byte OriginalTaskType:byte OriginalTaskId:byte
request 277 ClaimQuestRewardMessage QuestType:QuestType Period:QuestPeriodType
notice 278 ClaimedQuestRewardMessage QuestType:QuestType QusetPeriodType:QuestPeriodType ItemId:int ItemAmount:int ReceivedExperience:int ReceivedExperienceSkill:byte ReceivedPetItemId:int
notice 279 QuestCompletedMessage QuestType:QuestType QuestPeriodType:QuestPeriodType
request 280 DebugRegeneratDailiesMessage
request 281 DebugResetRerollsMessage
request 282 RequestQuestRerollMessage Period:QuestPeriodType QuestType:byte
notice 283 ResponseQuestRerollMessage Period:QuestPeriodType OldQuestType:byte NewQuest:NetworkQuestEntry
request 284 RequestAccountDeletionMessage Message:string
request 285 StartQuestMessage TaskType:int TaskId:int UseInventoryConsumables:bool QuestActionIndex:byte
unused 286 RequestItemWithdrawalBoxInfoMessage
unused 287 ReceiveItemWithdrawalBoxInfoMessage Items:map<string,list<ItemIdItemAmount>>
request 288 ClaimItemFromWithdrawalBoxMessage ItemId:int Sender:string
request 289 ClaimAllItemsByPlayerFromWithdrawalBoxMessage Sender:string
request 290 ClaimAllItemsFromWithdrawalBoxMessage
request 291 DiscardItemFromWithdrawalBoxMessage ItemId:int Sender:string
notice 292 ClaimedItemFromWithdrawalBoxMessage
notice 293 ClaimedAllItemsByPlayerFromWithdrawalBoxMessage
notice 294 ClaimedAllItemsFromWithdrawalBoxMessage Items:list<ItemIdItemAmount>
request 295 RequestBlockedPlayersMessage
notice 296 ReceiveBlockedPlayersMessage BlockedPlayers:list<string>
both 297 BlockPlayerMessage Username:string BlockInChatToo:bool
both 298 UnblockPlayerMessage Username:string UnblockInChatToo:bool
notice 299 DiscardedItemFromWithdrawalBoxMessage ItemId:int Sender:string
both 300 PauseAdBoostToggleMessage
notice 301 AdBoostEndedMessage
notice 302 DailyExperienceResumeFailedMessage RemainingTimeMinutes:float
request 303 CreateSellOfferMessage ItemId:int Amount:int Price:int
both 304 CancelSellOfferMessage DocumentId:string
request 305 CreateBuyOfferMessage ItemId:int Amount:int Price:int
both 306 CancelBuyOfferMessage DocumentId:string
notice 307 SellOfferCreatedConfirmationMessage MarketOffer:MarketOfferNetwork
notice 308 BuyOfferCreatedConfirmationMessage MarketOffer:MarketOfferNetwork
request 309 RequestPlayerMarketOrdersMessage
notice 310 PlayerMarketOrdersMessage SellOffers:list<MarketOfferNetwork> BuyOffers:list<MarketOfferNetwork>
request 311 ClaimPlayerMarketOrderItemsMessage DocumentId:string IsBuyOffer:bool
notice 312 PlayerMarketOfferItemsClaimedMessage MarketOffer:MarketOfferNetwork IsBuyOffer:bool
notice 313 UpdatePlayerMarketOfferMessage Offer:MarketOfferNetwork
both 314 PlayerMarketCollectAllOffersMessage
request 315 DebugResetInventoryMessage
request 316 DebugFillInventoryWithJunkMessage
request 317 RequestPetsInfoMessage
notice 318 ReceivePetsInfoMessage PetInfos:list<NetworkPetInfo>
both 319 StartPetTaskMessage Skill:Skill TaskId:byte
notice 320 CancelPetTaskMessage
notice 321 PetCompletedTaskMessage Skill:Skill TaskId:byte RewardItemId:int RewardItemAmount:int StopTask:bool TaskFailed:bool
both 322 UpgradeEquippedPetMessage
both 323 RequestClanPvmStats Stats:optional<map<PvmStatType,int>>
both 324 InviteClanToBossFightMessage Username:optional<string> BossType:ClanEventBossType
both 325 JoinClanBossFightMessage Username:optional<string> BossType:ClanEventBossType ExistingParticipants:optional<list<string>>
both 326 LeaveClanBossFightMessage Username:optional<string> BossType:ClanEventBossType LeaveReason:ClanBossLeaveReason
both 327 StartClanBossFightMessage ParticipatingPlayers:optional<list<NetworkClanBossFightPlayer>> BossType:ClanEventBossType PlayerAttackSpeedMs:int
request 328 RequestWithdrawableItemsFromPlayersMessage
notice 329 ReceiveWithdrawableItemsFromPlayersMessage Items:map<string,list<ItemIdItemAmountNoSender>>
notice 330 ClanBossEnemyAttackedPlayersMessage PlayerDamagesByIndex:map<byte,DamageTakenAndCurrentHealth> PlayersKilledById:list<byte>
notice 331 ClanBossPlayersAttackedEnemyMessage PlayerDamagesByIndex:map<byte,byte> PlayerAttackIntervalMs:int
notice 332 ClanBossPlayerDiedMessage PlayersKilledById:list<byte> IsEveryoneDead:bool
request 333 ClanBossPurchaseModifierMessage BossType:ClanEventBossType ModifierType:ClanBossModifierType
notice 334 ClanBossPurchaseModifierPurchasedMessage Username:string BossType:ClanEventBossType ModifierType:ClanBossModifierType NewTier:int
both 335 ClanBossModifierStatesMessage BossType:ClanEventBossType ActiveModifiers:optional<map<ClanBossModifierType,int>>
request 336 DebugResetClanBossModifiers
both 337 RequestClanBossInfoMessage BossType:ClanEventBossType Stats:optional<map<PvmStatType,int>> ActiveModifiers:optional<map<ClanBossModifierType,int>> PlayersInFight:byte
notice 338 ClanBossDefeatedMessage BossType:ClanEventBossType Loot:list<ClanBossLoot>
notice 339 JoinClanBossFightMidRunMessage ParticipatingPlayers:list<NetworkClanBossFightPlayer> BossType:ClanEventBossType PlayerAttackSpeedMs:int CurrentHealth:int RunStartTime:datetime
notice 340 PlayerJoinedClanBossFightMidRunMessage NewPlayer:NetworkClanBossFightPlayer
request 341 DebugSetPvmStatMessage StatType:PvmStatType Value:int IsPlayer:bool
notice 342 RecentlyDiedToClanBossMessage SecondsUntilCanRejoin:int
unused 343 InventorySwapItemsMessage FromSlot:list<int> ToSlot:list<int>
request 344 GetExterminatingAssignmentMessage ExterminatingExpertId:byte
notice 345 ReceiveExterminatingAssignmentMessage Assignment:optional<ActiveExterminatingAssignment> StartCombat:bool
notice 346 CompleteExterminatingAssignmentMessage MonsterName:string AwardedPoints:int
both 347 BuyExterminatingUnlockMessage UnlockType:ExterminatingShopUnlockType
chat 1 AuthenticationMessage SessionTicket:string
chat 2 ChatActionResponseMessage ResponseType:ChatResponseType LocKey:string
chat 3 ChatboxMessage ChannelId:byte Message:string GameMode:byte IsPremium:bool IsGilded:bool GuildName:optional<string> Sender:optional<string>
chat 4 ChatboxPrivateMessage SendingPlayer:optional<string> ReceivingPlayer:string Message:string SendingPlayerIsPremium:bool SendingPlayerIsPremiumPlus:bool GameMode:GameMode
chat 5 ChatboxBlockMessage PlayerToBlock:string
chat 6 ChatboxUnblockMessage PlayerToUnblock:string
chat 7 SetChatboxChannelConfigurationMessage ChannelId:byte Enabled:bool NotificationsEnabled:bool
chat 8 InformClientMuteMessage Muted:bool
chat 9 AuthenticationCompleteMessage ChatChannelSettings:list<ChatboxChannelConfiguration> BlockedPlayers:list<string> GuildChatHistoryMessages:list<MongoChatMessage>
)";
