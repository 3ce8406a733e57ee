#pragma once

/// The protocol as the servers speak it: what every message is compared with. A line names a record, an
/// enumeration that keys a map with its member 1, or a message with its number. Types that are not listed
/// are enumerations.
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
game 1 LoginDataMessage Username:string SkillExperiencesJson:string InventoryJson:string Gold:double EquipmentJson:string EquippedAmmunitionAmount:int NewPlayer:bool Health:int IsVerified:bool Upgrades:map<UpgradeType,int> CombatStyle:byte ArcheryCombatStyle:byte MagicCombatStyle:byte AutoEatPercentage:byte UsedBossKey:int KronosAttackStyleWeakness:AttackStyle TutorialStage:FTUEStage GameMode:GameMode ConfigVersion:int GuildName:optional<string> Members:map<string,GuildMember> ActiveGuildApplications:list<GuildApplicationForLogin> VaultGold:double GuildHouseId:int ClanCredits:int NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>> SkillingContributors:list<string> CombatContributors:list<string> UnlockedUpgrades:list<UpgradeType> ClanVaultSpacePurchased:int AccumulatedCredits:int OfflineHours:byte SkillingOfflineProgress:optional<SkillingOfflineProgressNetwork> CombatOfflineProgress:optional<CombatOfflineProgressNetwork> ItemsSoldOffline:list<ShopListingItem> SerializedPlayerToggleableSettings:string AdsWatchedToday:byte LastAdWatchedTimestampTicks:long AdBoostedSeconds:int AdBoostPaused:bool ActivePotionEffects:map<PotionType,datetime> SerializedItemEnchantments:string GuildInvitations:list<GuildInvitation> UseInventoryConsumables:bool ShouldShowQuestsNotification:bool PetOfflineProgress:optional<PetOfflineProgression> ActivePetSkill:Skill PetTaskId:byte ItemsInWithdrawalBox:bool ExterminatingPoints:int ActiveExterminatingAssignment:optional<ActiveExterminatingAssignment> UnlockedExterminatingPurchases:list<ExterminatingShopUnlockType>
game 2 SessionTicketMessage SessionTicket:string UniqueDeviceId:string ClientVersion:string ConfigVersion:float ForceLogIn:bool
game 3 StartTaskMessage TaskType:int TaskId:int UseInventoryConsumables:bool
game 4 CompleteTaskMessage TaskType:byte TaskId:byte ItemAmount:int UpgradeInteraction:byte PotionInteraction:byte
game 5 ErrorMessage Error:ErrorType LocKey:string
game 6 SellItemMessage ItemId:int ItemAmount:int
game 12 PurchaseHouseMessage HouseId:int
game 13 EquipItemMessage ItemId:int Amount:int
game 14 UnequipItemMessage ItemId:int
game 15 StartCombatMessage TaskId:int EatPercentage:byte AttackStyleWeakness:AttackStyle UsingPickyEater:bool TeamMemberStats:optional<list<CombatTeamPlayer>>
game 16 PlayerHitsEnemyMessage Damage:byte Health:int Loot:optional<list<int>> PlayerId:byte PlayerReceivingLootId:byte UseAmmunition:bool EnemyRespawnTimeMS:int EndCombat:bool
game 17 EnemyHitsPlayerMessage DamageInflicted:byte FoodConsumedItemId:int PlayerId:byte PlayerCurrentHealth:byte NextAttackStyle:byte
game 18 EndCombatMessage Reason:CombatEndReason Username:optional<string>
game 19 CollectLootMessage ItemId:int
game 20 CollectAllLootMessage
game 21 EatMessage ItemId:int
game 22 CreateCombatTeamMessage TaskId:int
game 23 SendCombatTeamInvitationMessage ToUsername:string
game 24 ReceiveCombatTeamInvitationMessage FromUsername:string TaskId:int
game 25 AcceptCombatTeamInvitationMessage Username:string TeamLeaderUsername:string
game 26 InformNewMemberOfExistinGroupMembersMessage ExistingMembers:list<CombatTeamPlayer> TaskId:int NpcAttackStyleWeakness:AttackStyle
game 27 InformExistingMembersOfNewGroupMemberMessage NewMember:CombatTeamPlayer
game 28 LeaveCombatLobbyMessage
game 29 SetFoodSettingsGroupCombatMessage EatPercentage:byte UsingPickyEater:bool
game 30 PlayerLeftCombatLobbyMessage Username:string
game 31 ReadyForCombatMessage Username:optional<string>
game 32 CreateGuildMessage GuildName:string NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>>
game 33 SendGuildApplicationMessage GuildName:string Message:optional<string>
game 34 ReceiveGuildApplicationMessage PlayerApplying:string Message:string PlayerTotalLevel:int
game 35 SendGuildInviteMessage PlayerReceivingInvite:string
game 36 ReceiveGuildInviteMessage PlayerInviting:string GuildName:string
game 37 AcceptGuildInviteMessage GuildName:string
game 38 PlayerJoinedGuildMessage PlayerJoining:string IsOnline:bool LogOutTime:datetime GuildName:string Members:map<string,GuildMember> NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> SkillingContributors:list<string> DailyCombatQuests:optional<list<DailyGuildQuest>> CombatContributors:list<string> SkillExperiences:map<Skill,float> OwnedHouseId:int Vault:map<int,int> Gold:double UnlockedUpgrades:list<UpgradeType> ClanVaultSpacePurchased:int Credits:int SerializedEventStates:string
game 39 AcceptGuildApplicationMessage PlayerName:string
game 40 DeclineGuildApplicationMessage PlayerName:string
game 41 GuildRequestResultMessage AssociatedPlayer:string MessageType:int
game 42 GuildMemberLoggedInMessage GuildMemberName:string
game 43 GuildMemberLoggedOutMessage GuildMemberName:string
game 44 RemoveGuildApplicationMessage PlayerName:string
game 45 RemoveGuildInvitationMessage GuildName:string
game 46 LeaveGuildMessage
game 47 DeleteGuildMessage ViewingDeletionState:bool
game 48 PlayerLeftGuildMessage PlayerName:string
game 49 GuildDeletedMessage
game 50 KickGuildMemberMessage Username:string
game 51 GuildMemberKickedMessage PlayerName:string
game 52 PromoteGuildMemberMessage PlayerName:string
game 53 GuildMemberPromotedMessage PlayerName:string NewRank:GuildRank
game 54 DemoteGuildMemberMessage PlayerName:string
game 55 GuildMemberDemotedMessage PlayerName:string
game 56 DeclineGuildInviteMessage GuildName:string
game 57 RequestMemberProfileMessage PlayerName:string
game 58 ReceiveMemberProfileMessage SkillExperiencesJson:string EquipmentJson:string TaskType:TaskType TaskId:int CreditsAccumulated:int JoinDateTicks:long InRaidLobby:bool InRaid:bool InClanEvent:bool ActiveBossType:ClanEventBossType
game 59 RequestGuildStateMessage
game 60 ReceiveGuildStateMessage SkillExperiences:map<Skill,float> ClanCredits:int EventStates:string IsRecruiting:bool Status:ClanCategory PrimaryLanguage:string MinimumTotalLevelRequired:int
game 61 SendItemToGuildMessage Username:optional<string> ItemId:int ItemAmount:int
game 62 WithdrawItemFromGuildMessage Username:optional<string> ItemId:int ItemAmount:int
game 63 UpdateGuildVaultAccessMessage Username:string
game 64 PurchaseGuildHouseMessage
game 65 ProgressDailySkillingQuestMessage Username:optional<string> ItemId:int Amount:int OriginalAmount:int RestoredAmount:int TopDailyContributors:optional<list<string>>
game 66 RefreshDailyQuestsMessage NextQuestGenerationTimestamp:datetime DailySkillingQuests:optional<list<DailyGuildQuest>> DailyCombatQuests:optional<list<DailyGuildQuest>>
game 67 DebugAddItemMessage ItemId:int ItemAmount:int
game 68 DebugSetLevelMessage Skill:Skill Level:int
game 69 InventoryItemSwapMessage FromSlot:int ToSlot:int
game 70 VerifyAccountMessage
game 71 PurchaseShopItemMessage ItemShopId:int Amount:int
game 72 ProgressDailyCombatQuestMessage Username:string EntityId:int TopDailyContributors:list<string>
game 73 SendEmojiMessage Emoji:EmojiType PlayerId:byte
game 74 GroupMemberStatsUpdatedMessage MemberId:byte MemberHealth:byte MemberMaxHealth:byte MemberAttackInterval:int
game 75 GroupMemberEquipmentChangeMessage MemberId:byte EquippedItems:list<int> AttackInterval:int
game 76 UpdateCombatStyleMessage CombatStyle:byte
game 77 UpgradeWeaponMessage TaskId:byte SelectedWeaponItemId:int
game 78 ManualCombatEatMessage ItemId:int PlayerId:byte
game 79 UseBossKeyMessage ItemId:int SaveKey:bool NpcAttackStyleWeakness:AttackStyle
game 80 CombatGroupJoinResponseMessage Response:GroupInvitationResponse
game 81 CompletePlunderTaskMessage TaskId:int ReceivedItemId:int ReceivedItemAmount:int UpgradeInteraction:TaskUpgradeInteraction
game 82 FailPlunderTaskMessage
game 85 ActivateItemMessage ItemId:int Amount:int
game 89 AddItemToPlayerShopMessage ListedItem:ShopListingItem
game 90 PurchasePlayerShopItemMessage ShopOwnerName:string ItemAmount:int ItemId:int ItemPrice:int
game 91 PurchasePlayerShopItemResponseMessage Success:bool ItemId:int ItemAmount:int Price:int ShopOwnerName:string
game 92 PlayerShopItemGotPurchasedMessage ItemId:int ItemAmount:int Price:int PurchasingPlayerName:string
game 93 RemovePlayerShopItemMessage ItemId:int
game 94 NotifyServerUpdateMessage UpdateStartTimeUtcTicks:long
game 95 NotifyCancelServerUpdateMessage
game 96 InformClientAddedItemMessage ItemId:int ItemAmount:int
game 97 InformClientRemovedItemMessage ItemId:int ItemAmount:int
game 99 ProgressTutorialMessage
game 100 QuitTutorialMessage
game 101 TogglePlayerSettingMessage Setting:PlayerToggleableSetting
game 102 SetPlayerSettingMessage Setting:PlayerToggleableSetting Value:bool
game 103 PlayerUpgradedItemMessage PlayerName:string ItemIdUpgraded:int
game 104 EnchantItemMessage ScrollItemId:int TargetItemId:int TargetItemInInventory:bool
game 105 ReceiveChestMessage ChestItemId:int
game 106 ReceiveChestLootMessage ChestItemId:int ItemId:int ItemAmount:int
game 107 JoinMinigameMessage Failed:bool
game 108 LeaveMinigameMessage
game 109 OfferMinigameEventMessage Skill:Skill StartTime:datetime
game 110 PlayerJoinedMinigameMessage Player:NetworkMinigamePlayer
game 111 PlayerMinigameStartMessage Players:list<NetworkMinigamePlayer>
game 112 UpdateMinigamePlayerPowerMessage Username:string NewPower:int
game 113 MinigameEndedMessage ItemRewards:optional<map<int,int>> GainedExperience:int NextMinigameStartTimeTicks:long NextMinigameType:Skill ItemsAlreadyClaimed:bool Progress:int
game 114 CollectMinigameRewardItemMessage ItemId:int
game 115 CollectAllMinigameRewardItemsMessage ClaimedItems:map<int,int>
game 117 FailedToJoinMinigameMessage NextEventStartTimeTicks:long
game 119 MinigameStartInfoMessage NextMinigameStartTimeTicks:long NextMinigameType:Skill
game 120 ReceiveMultipleChestLootMessage ChestItemId:int ReceivedLoot:list<NetworkInventoryItem>
game 121 AdWatchedMessage
game 122 AdBoostReceivedMessage StartTimeTicks:long BoostedSeconds:int BoostsClaimed:byte
game 123 ApplyCosmeticEffectToItemMessage OriginItemId:int TargetItemId:int
game 124 GuildLeaderLeftGuildMessage NewLeader:string
game 125 PurchaseClanUpgradeMessage Upgrade:UpgradeType
game 126 ClanUpgradePurchasedMessage Upgrade:UpgradeType
game 128 PotionEffectActiveMessage ItemId:int Amount:int EndTimeUtc:datetime
game 129 PlayerLeftMinigameMessage Username:string
game 130 ItemSpecialEffectActivatedMessage AppliedEffects:list<ItemSpecialEffectTriggerNetwork>
game 131 ItemSpecialEffectActivatedGroupMessage PlayerId:byte AppliedEffects:list<ItemSpecialEffectTriggerNetwork>
game 132 ClearAllGuildApplicationsMessage
game 133 GroupCombatPlayerConsumeFoodMessage FoodConsumedItemId:int PlayerId:byte
game 134 GroupCombatMemberDiedMessage MemberId:byte
game 135 DisplayNameChangeMessage NewDisplayName:string Success:bool
game 138 PlayerLeftGroupCombatMessage Username:string
game 139 SendItemToPlayerMessage ItemId:int ItemAmount:int UserSendingItem:optional<string> UserReceivingItem:string
game 140 AddOrRemovePlayerFromWhiteListMessage Username:string
game 141 RemoveItemMessage ItemId:int ItemAmount:int
game 142 EndBossRunMessage
game 144 CreateRaidsLobbyMessage RaidType:RaidType
game 145 InvitePlayerToRaidsMessage Username:string RaidType:RaidType RequestResponse:bool
game 146 MarkRaidMemberReadyMessage Username:optional<string> Ready:bool
game 147 StartRaidPhaseMessage Phase:RaidPhase
game 148 AcceptRaidInvitationMessage Username:string ExistingPlayers:optional<list<RaidPlayerInfoToRelayToJoiningPlayer>> RaidType:RaidType
game 149 LeaveRaidLobbyMessage Username:optional<string> NewLeader:optional<string>
game 150 PlayerJoinedRaidMessage Username:string MaxHealth:int
game 151 InteractWithRaidVaultItemMessage ItemId:int
game 152 RaidPlayerEquippedItemMessage Username:string ItemId:int UnequippedItemId:int
game 153 RaidPlayerUnequippedItemMessage Username:optional<string> ItemId:int
game 154 RaidPlayerStartPrepActivityMessage TaskType:TaskType AdditionalTaskInfo:byte
game 155 RaidAddLootToVaultMessage ItemId:int Amount:int PlayerId:byte
game 156 RaidPlayerStartedPrepActivityMessage Username:string TaskType:TaskType TaskTimeMs:int
game 157 RaidPlayerEndPrepActivityMessage
game 158 RaidPlayerEndedPrepActivityMessage Username:string
game 159 RaidPlayerFailedToStartTaskMessage
game 160 RaidPlayerResourcesForTaskRanOutMessage Username:string
game 161 RaidAddAndRemoveItemFromVaultMessage ItemIdToAdd:int AmountToAdd:int ItemsToRemove:list<ItemIdWithCost> PlayerId:byte
game 162 RaidPartyDefeatedMessage
game 163 RaidPartyStartCombatMessage FirstBatchOfEnemyIds:list<byte>
game 164 RaidEnemyAttackPlayersMessage DamagedPlayers:map<string,RaidPlayerGotHit>
game 165 RaidPlayerAttackEnemyMessage PlayerUsername:string EnemyIndex:byte Damage:byte UsedAmmoItemId:int
game 166 StartRaidMessage RaidType:RaidType Nodes:list<RaidPhase> MeleeEnemies:int ArcheryEnemies:int MagicEnemies:int
game 167 RaidPlayerCompletedTaskMessage TaskType:TaskType TaskId:byte AmountToGive:byte
game 168 RaidPlayerRefinedWeaponMessage PlayerUsername:string RefinedItemId:int GemstoneItemId:int
game 169 RaidPlayerCompletedTasWithCostsMessage TaskType:TaskType TaskId:byte AmountToGive:byte AmountToTake:byte
game 170 RaidEndRunMessage Rewards:map<string,ItemIdWithCost>
game 171 RaidsLobbyCreationFailedMessage
game 172 RequestPvmStatsMessage
game 173 PvmStatsMessage Stats:map<PvmStatType,int>
game 174 RequestRaidPlayerStatsMessage Username:string
game 175 RaidPlayerStatsMessage Username:string Levels:map<Skill,int>
game 176 RaidDeclineInvitationMessage InvitingPlayerName:string
game 177 AttemptToClaimGuildLeadershipMessage
game 178 ClaimGuildLeadershipMessage NewLeader:string
game 179 ClearCosmeticEffectMessage ItemId:int
game 181 SelectGameModeMessage GameMode:GameMode
game 182 ReadMultipleEnchantmentScrollsMessage ScrollItemId:int Amount:int
game 183 BreakGemstonesMessage GemstoneItemId:int Amount:int
game 184 InviteClanToEventMessage Username:optional<string> EventType:ClanEventType
game 185 JoinClanEventMessage Username:optional<string> EventType:ClanEventType ExistingParticipants:optional<list<string>>
game 186 StartClanEventMessage ParticipatingPlayers:optional<list<NetworkMinigamePlayer>> EventType:ClanEventType Skill:Skill AutoRun:bool
game 187 LeaveClanEventMessage Username:optional<string> EventType:ClanEventType
game 188 RequestGuildBulletinInfoMessage
game 189 GuildBulletinBoardInfoMessage Message:string DiscordInvitationCode:string
game 190 GuildBulletinBoardEditResponseMessage Success:bool
game 191 TaskStartedMessage TaskType:int TaskId:int
game 192 ActiveTaskCancelledMessage
game 193 DebugSimulateOfflineProgressionMessage Hours:int
game 194 DonateCurrencyToHolidayEventMessage Amount:int
game 195 RequestHolidayEventStatusMessage
game 196 HolidayEventStatusMessage CurrentSupply:double PlayerDonatedAmount:double ClanDonatedAmount:double BankedExperiences:map<Skill,float>
game 197 ClaimPlayerBankedHolidayExperiencesMessage BankedExperiences:optional<map<Skill,float>>
game 198 PurchaseHolidayCurrencyMessage GoldSpent:int
game 199 RequestTopHolidayDonorsStatusMessage
game 200 TopHolidayDonorsStatusMessage TopPlayerDonors:map<string,double> TopClanDonors:map<string,double>
game 201 RequestLoadoutMessage Index:byte InitialRequest:bool
game 202 SendLoadoutMessage Index:byte ItemIds:list<int> LoadoutNames:list<string>
game 203 SaveLoadoutMessage Index:byte ItemIds:list<int> NewName:string
game 204 FastEquipLoadoutMessage Index:byte
game 205 LoadoutEquippedMessage ItemIds:list<int> LoadoutName:string
game 206 LoadoutItemsNoLongerOwnedMessage ItemIds:list<int>
game 207 SetTaskLoadoutMessage TaskType:TaskType LoadoutIndex:int
game 208 RequestTaskLoadoutsMessage
game 209 SendTaskLoadoutsMessage TaskLoadouts:map<TaskType,int>
game 210 RequestEndClanEventAutoRunMessage
game 211 EndClanEventAutoRunConfirmationMessage PlayerName:string
game 212 GuildUpdateRecruitmentStateMessage Value:bool
game 213 GuildUpdateStatusMessage Status:ClanCategory
game 214 GuildUpdatePrimaryLanguageMessage Language:string
game 215 GuildUpdateRecruitmentMessageMessage RecruitmentMessage:string
game 216 GuildUpdateMinimumTotalLevelRequirementMessage MinimumTotalLevel:int
game 217 GuildRequestRecruitmentMessageMessage RecruitmentMessage:optional<string>
game 218 RequestGuildVaultMessage
game 219 GuildVaultMessage Vault:map<int,int>
game 221 AutoSortItemsMessage OrderedCategories:list<ItemCategory> IsClanVault:bool
game 222 CreateSymbolJewelryMessage TaskId:int ChosenJewelryItemId:int
game 223 SetAttackTypeDefenseMessage AttackType:AttackType
game 224 GroupCombatMemberChangedProtectionMessage AttackType:byte MemberIndex:byte
game 225 CombatClanEventPlayersDealtDamageMessage PlayerDamagesByIndex:map<byte,int>
game 226 CombatClanLootEventPlayersDealtDamageMessage PlayerDamagesByIndex:map<byte,int> ReceivedLoot:map<string,ItemIdWithCost>
game 227 KronosExtraLootTriggeredMessage MemberIndexReceivingLoot:byte ItemId:int Amount:int
game 228 SuspiciousUserMessage EncryptedDeviceId:string
game 229 YoinkUpgradeProcMessage ItemId:int
game 230 RegisterPhoneNumberMessage EncryptedPhoneNumber:string
game 231 ConfirmPhoneRegistrationMessage
game 232 VerifyTwoFactorAuthenticationCodeMessage EncryptedCode:string
game 233 RequestAuthenticationStateMessage
game 234 SendAuthenticationStateMessage AuthenticationEnabled:bool
game 235 InvalidAuthCodeSubmittedMessage
game 236 RequestTwoFactorAuthenticationCodeFromClientMessage
game 237 DebugClearDeviceIdsMessage
game 238 InvalidPhoneNumberMessage
game 239 InitialPhoneNumberRegistrationSuccessMessage
game 240 RequestOpenReckoningOfTheGodsLobbiesMessage RaidType:RaidType
game 241 ReceiveOpenReckoningOfTheGodsLobbiesMessage Lobbies:list<OpenRaidLobby> RaidType:RaidType
game 242 SendApplicationToRaidLobbyMessage RaidLeaderUsername:string
game 243 ApplicationToRaidLobbyFailedMessage
game 244 ApplicationToRaidLobbySuccessMessage
game 245 RaidLobbyApplicationReceivedMessage ApplicantUsername:string
game 246 AcceptRaidLobbyApplicationMessage ApplicantUsername:string
game 247 OpenRaidLobbyToOtherPlayersMessage
game 248 RequestOpenCombatLobbiesByZoneMessage ZoneId:byte
game 249 ReceiveOpenCombatLobbiesByZoneMessage Lobbies:list<OpenCombatLobby>
game 250 OpenUpCombatLobbyMessage
game 251 ApplyToCombatLobbyMessage CombatLobbyLeaderUsername:string TaskId:byte
game 252 ApplicationToCombatLobbyResultMessage Success:bool
game 253 AcceptCombatLobbyApplicationMessage Applicant:string
game 254 ReceiveApplicationToCombatLobbyMessage Applicant:string
game 255 RequestCombatGroupMemberProfileMessage MemberUsername:string
game 256 ReceiveCombatGroupMemberProfileMessage MemberUsername:string EquippedItems:list<int> CombatSkillLevels:map<Skill,int>
game 257 RequestKickCombatGroupMemberMessage MemberUsername:string
game 258 ResponseKickCombatGroupMemberMessage MemberUsername:string Success:bool
game 259 RequestKickBlockCombatGroupMemberMessage MemberUsername:string
game 260 RequestKickRaidGroupMemberMessage MemberUsername:string
game 261 ResponseKickRaidGroupMemberMessage MemberUsername:string Success:bool
game 262 RequestKickBlockRaidGroupMemberMessage MemberUsername:string
game 263 DeclineRaidLobbyApplicationMessage Username:string
game 264 DeclineCombatLobbyApplicationMessage Username:string
game 265 GuildDeletionResponseMessage EarliestPossibleDeletionDate:datetime
game 266 AbortGuildDeletionMessage
game 267 RequestMinigameStateMessage
game 268 ResponseMinigameStateMessage PlayerStates:list<NetworkMinigamePlayer> MsSinceLocalPlayerPreviousAttack:double
game 269 GuildEventLobbyStatesMessage States:list<GuildEventLobbyState>
game 270 RaidCitadelHitEnemyMessage EnemyType:RaidCitadelEnemyType EnemiesKilled:byte CitadelOffencePercentage:byte
game 271 RaidEnemyHitCitadelMessage
game 272 HolidayEventReceiveCurrencyDrop Amount:int Source:HolidayEventCurrencyDropSource
game 273 DebugClearUpgradeMessage UpgradeType:UpgradeType
game 274 DebugClearAllUpgradeMessage
game 275 RequestQuestsMessage
game 276 ReceiveQuestsMessage DailyQuests:list<NetworkQuestEntry> WeeklyQuests:list<NetworkQuestEntry> AvailableDailyRerolls:byte AvailableWeeklyRerolls:byte QuestPlayerAction:byte OriginalTaskType:byte OriginalTaskId:byte
game 277 ClaimQuestRewardMessage QuestType:QuestType Period:QuestPeriodType
game 278 ClaimedQuestRewardMessage QuestType:QuestType QusetPeriodType:QuestPeriodType ItemId:int ItemAmount:int ReceivedExperience:int ReceivedExperienceSkill:byte ReceivedPetItemId:int
game 279 QuestCompletedMessage QuestType:QuestType QuestPeriodType:QuestPeriodType
game 280 DebugRegeneratDailiesMessage
game 281 DebugResetRerollsMessage
game 282 RequestQuestRerollMessage Period:QuestPeriodType QuestType:byte
game 283 ResponseQuestRerollMessage Period:QuestPeriodType OldQuestType:byte NewQuest:NetworkQuestEntry
game 284 RequestAccountDeletionMessage Message:string
game 285 StartQuestMessage TaskType:int TaskId:int UseInventoryConsumables:bool QuestActionIndex:byte
game 286 RequestItemWithdrawalBoxInfoMessage
game 287 ReceiveItemWithdrawalBoxInfoMessage Items:map<string,list<ItemIdItemAmount>>
game 288 ClaimItemFromWithdrawalBoxMessage ItemId:int Sender:string
game 289 ClaimAllItemsByPlayerFromWithdrawalBoxMessage Sender:string
game 290 ClaimAllItemsFromWithdrawalBoxMessage
game 291 DiscardItemFromWithdrawalBoxMessage ItemId:int Sender:string
game 292 ClaimedItemFromWithdrawalBoxMessage
game 293 ClaimedAllItemsByPlayerFromWithdrawalBoxMessage
game 294 ClaimedAllItemsFromWithdrawalBoxMessage Items:list<ItemIdItemAmount>
game 295 RequestBlockedPlayersMessage
game 296 ReceiveBlockedPlayersMessage BlockedPlayers:list<string>
game 297 BlockPlayerMessage Username:string BlockInChatToo:bool
game 298 UnblockPlayerMessage Username:string UnblockInChatToo:bool
game 299 DiscardedItemFromWithdrawalBoxMessage ItemId:int Sender:string
game 300 PauseAdBoostToggleMessage
game 301 AdBoostEndedMessage
game 302 DailyExperienceResumeFailedMessage RemainingTimeMinutes:float
game 303 CreateSellOfferMessage ItemId:int Amount:int Price:int
game 304 CancelSellOfferMessage DocumentId:string
game 305 CreateBuyOfferMessage ItemId:int Amount:int Price:int
game 306 CancelBuyOfferMessage DocumentId:string
game 307 SellOfferCreatedConfirmationMessage MarketOffer:MarketOfferNetwork
game 308 BuyOfferCreatedConfirmationMessage MarketOffer:MarketOfferNetwork
game 309 RequestPlayerMarketOrdersMessage
game 310 PlayerMarketOrdersMessage SellOffers:list<MarketOfferNetwork> BuyOffers:list<MarketOfferNetwork>
game 311 ClaimPlayerMarketOrderItemsMessage DocumentId:string IsBuyOffer:bool
game 312 PlayerMarketOfferItemsClaimedMessage MarketOffer:MarketOfferNetwork IsBuyOffer:bool
game 313 UpdatePlayerMarketOfferMessage Offer:MarketOfferNetwork
game 314 PlayerMarketCollectAllOffersMessage
game 315 DebugResetInventoryMessage
game 316 DebugFillInventoryWithJunkMessage
game 317 RequestPetsInfoMessage
game 318 ReceivePetsInfoMessage PetInfos:list<NetworkPetInfo>
game 319 StartPetTaskMessage Skill:Skill TaskId:byte
game 320 CancelPetTaskMessage
game 321 PetCompletedTaskMessage Skill:Skill TaskId:byte RewardItemId:int RewardItemAmount:int StopTask:bool TaskFailed:bool
game 322 UpgradeEquippedPetMessage
game 323 RequestClanPvmStats Stats:optional<map<PvmStatType,int>>
game 324 InviteClanToBossFightMessage Username:optional<string> BossType:ClanEventBossType
game 325 JoinClanBossFightMessage Username:optional<string> BossType:ClanEventBossType ExistingParticipants:optional<list<string>>
game 326 LeaveClanBossFightMessage Username:optional<string> BossType:ClanEventBossType LeaveReason:ClanBossLeaveReason
game 327 StartClanBossFightMessage ParticipatingPlayers:optional<list<NetworkClanBossFightPlayer>> BossType:ClanEventBossType PlayerAttackSpeedMs:int
game 328 RequestWithdrawableItemsFromPlayersMessage
game 329 ReceiveWithdrawableItemsFromPlayersMessage Items:map<string,list<ItemIdItemAmountNoSender>>
game 330 ClanBossEnemyAttackedPlayersMessage PlayerDamagesByIndex:map<byte,DamageTakenAndCurrentHealth> PlayersKilledById:list<byte>
game 331 ClanBossPlayersAttackedEnemyMessage PlayerDamagesByIndex:map<byte,byte> PlayerAttackIntervalMs:int
game 332 ClanBossPlayerDiedMessage PlayersKilledById:list<byte> IsEveryoneDead:bool
game 333 ClanBossPurchaseModifierMessage BossType:ClanEventBossType ModifierType:ClanBossModifierType
game 334 ClanBossPurchaseModifierPurchasedMessage Username:string BossType:ClanEventBossType ModifierType:ClanBossModifierType NewTier:int
game 335 ClanBossModifierStatesMessage BossType:ClanEventBossType ActiveModifiers:optional<map<ClanBossModifierType,int>>
game 336 DebugResetClanBossModifiers
game 337 RequestClanBossInfoMessage BossType:ClanEventBossType Stats:optional<map<PvmStatType,int>> ActiveModifiers:optional<map<ClanBossModifierType,int>> PlayersInFight:byte
game 338 ClanBossDefeatedMessage BossType:ClanEventBossType Loot:list<ClanBossLoot>
game 339 JoinClanBossFightMidRunMessage ParticipatingPlayers:list<NetworkClanBossFightPlayer> BossType:ClanEventBossType PlayerAttackSpeedMs:int CurrentHealth:int RunStartTime:datetime
game 340 PlayerJoinedClanBossFightMidRunMessage NewPlayer:NetworkClanBossFightPlayer
game 341 DebugSetPvmStatMessage StatType:PvmStatType Value:int IsPlayer:bool
game 342 RecentlyDiedToClanBossMessage SecondsUntilCanRejoin:int
game 343 InventorySwapItemsMessage FromSlot:list<int> ToSlot:list<int>
game 344 GetExterminatingAssignmentMessage ExterminatingExpertId:byte
game 345 ReceiveExterminatingAssignmentMessage Assignment:optional<ActiveExterminatingAssignment> StartCombat:bool
game 346 CompleteExterminatingAssignmentMessage MonsterName:string AwardedPoints:int
game 347 BuyExterminatingUnlockMessage UnlockType:ExterminatingShopUnlockType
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
