/*
 * Builds a table through which tests can handle message types by name, without knowing the C++
 * types at compile time. A list of type names is expanded by a macro into map entries, and a
 * function template supplies the contents of each entry: the type's `MsgType` value and a function
 * that converts JSON to the message and back. The table is created by the first call and shared
 * afterwards. A new message type has to be added to the list by hand, and its header must be
 * included here.
 */
#include "tests/messages/AllMessages.h"

#include "messages/AccountMessages.h"
#include "messages/ChatMessages.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/CombatMessages.h"
#include "messages/DebugMessages.h"
#include "messages/HolidayMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MarketMessages.h"
#include "messages/RaidMessages.h"
#include "messages/TaskMessages.h"

#include "base/ForEach.h"

namespace
{
// Hides the concrete message type behind the common type `AnyMessageType`, so that unrelated
// classes fit into one map. The template argument has to be written out at the call, because there
// is no parameter from which it could be deduced. A type used here must have a default
// constructor, a `MsgType` member, and conversions by `FromJson` and `ToJson`. If one of them is
// missing, the build fails at this template, not when a test runs.
template<class Message>
AnyMessageType Kind()
{
    // `MsgType` is read from a temporary, default-constructed message, so it has to be set by
    // construction alone and not by the code that sends a message. The lambda parses JSON into a
    // real `Message` and writes that object out again. A field that one of the two conversions
    // doesn't handle is therefore missing or different in the result, which a comparison with the
    // input reveals. The lambda captures nothing and refers to `Message` just by its type, so it
    // stays valid after this function has returned.
    return {Message().MsgType, [](const Json &json) { return ToJson(FromJson<Message>(json)); }};
}
} // namespace

// Makes one map entry of one type name. For example, `KIND(, EatMessage)` becomes `{"EatMessage",
// Kind<EatMessage>()},`: the `#` turns the name into the key, and the same name selects the
// template instance, so key and type can't drift apart. The comma at the end separates the entry
// from the next one, and C++ permits it after the last entry as well. The first parameter receives
// the extra argument that `FOR_EACH` hands on, which isn't needed here.
#define KIND(Unused, Message) {#Message, Kind<Message>()},

// Returns a reference to one map that lives until the program ends, so callers may keep the
// reference and pointers to its entries. As the map is constant, `operator[]` isn't available; a
// name is looked up with `find` or `at`, and an unknown name never adds an entry. Iteration
// follows the alphabetical order of the names, not the order of the list below, which keeps the
// sequence of tests that loop over it stable when the list is rearranged.
const std::map<std::string, AnyMessageType> &AllMessages()
{
    // Initialized during the first call, and C++ guarantees that this happens once even if several
    // threads call at the same time. The empty second argument is the one that `KIND` ignores;
    // without its comma, the first message name would be taken for it and be lost. The names must
    // match the C++ types exactly, including unusual spellings such as
    // `InformNewMemberOfExistinGroupMembersMessage` and names without the usual ending such as
    // `RequestClanPvmStats`. A name listed twice would compile and still give one entry, because a
    // map keeps the first of equal keys.
    static const std::map<std::string, AnyMessageType> kinds{FOR_EACH(
        KIND, , LoginDataMessage, SessionTicketMessage, StartTaskMessage, CompleteTaskMessage, ErrorMessage,
        SellItemMessage, PurchaseHouseMessage, EquipItemMessage, UnequipItemMessage, StartCombatMessage,
        PlayerHitsEnemyMessage, EnemyHitsPlayerMessage, EndCombatMessage, CollectLootMessage,
        CollectAllLootMessage, EatMessage, CreateCombatTeamMessage, SendCombatTeamInvitationMessage,
        ReceiveCombatTeamInvitationMessage, AcceptCombatTeamInvitationMessage,
        InformNewMemberOfExistinGroupMembersMessage, InformExistingMembersOfNewGroupMemberMessage,
        LeaveCombatLobbyMessage, SetFoodSettingsGroupCombatMessage, PlayerLeftCombatLobbyMessage,
        ReadyForCombatMessage, CreateGuildMessage, SendGuildApplicationMessage,
        ReceiveGuildApplicationMessage, SendGuildInviteMessage, ReceiveGuildInviteMessage,
        AcceptGuildInviteMessage, PlayerJoinedGuildMessage, AcceptGuildApplicationMessage,
        DeclineGuildApplicationMessage, GuildRequestResultMessage, GuildMemberLoggedInMessage,
        GuildMemberLoggedOutMessage, RemoveGuildApplicationMessage, RemoveGuildInvitationMessage,
        LeaveGuildMessage, DeleteGuildMessage, PlayerLeftGuildMessage, GuildDeletedMessage,
        KickGuildMemberMessage, GuildMemberKickedMessage, PromoteGuildMemberMessage,
        GuildMemberPromotedMessage, DemoteGuildMemberMessage, GuildMemberDemotedMessage,
        DeclineGuildInviteMessage, RequestMemberProfileMessage, ReceiveMemberProfileMessage,
        RequestGuildStateMessage, ReceiveGuildStateMessage, SendItemToGuildMessage,
        WithdrawItemFromGuildMessage, UpdateGuildVaultAccessMessage, PurchaseGuildHouseMessage,
        ProgressDailySkillingQuestMessage, RefreshDailyQuestsMessage, DebugAddItemMessage,
        DebugSetLevelMessage, InventoryItemSwapMessage, VerifyAccountMessage, PurchaseShopItemMessage,
        ProgressDailyCombatQuestMessage, SendEmojiMessage, GroupMemberStatsUpdatedMessage,
        GroupMemberEquipmentChangeMessage, UpdateCombatStyleMessage, UpgradeWeaponMessage,
        ManualCombatEatMessage, UseBossKeyMessage, CombatGroupJoinResponseMessage, CompletePlunderTaskMessage,
        FailPlunderTaskMessage, ActivateItemMessage, AddItemToPlayerShopMessage,
        PurchasePlayerShopItemMessage, PurchasePlayerShopItemResponseMessage,
        PlayerShopItemGotPurchasedMessage, RemovePlayerShopItemMessage, NotifyServerUpdateMessage,
        NotifyCancelServerUpdateMessage, InformClientAddedItemMessage, InformClientRemovedItemMessage,
        ProgressTutorialMessage, QuitTutorialMessage, TogglePlayerSettingMessage, SetPlayerSettingMessage,
        PlayerUpgradedItemMessage, EnchantItemMessage, ReceiveChestMessage, ReceiveChestLootMessage,
        JoinMinigameMessage, LeaveMinigameMessage, OfferMinigameEventMessage, PlayerJoinedMinigameMessage,
        PlayerMinigameStartMessage, UpdateMinigamePlayerPowerMessage, MinigameEndedMessage,
        CollectMinigameRewardItemMessage, CollectAllMinigameRewardItemsMessage, FailedToJoinMinigameMessage,
        MinigameStartInfoMessage, ReceiveMultipleChestLootMessage, AdWatchedMessage, AdBoostReceivedMessage,
        ApplyCosmeticEffectToItemMessage, GuildLeaderLeftGuildMessage, PurchaseClanUpgradeMessage,
        ClanUpgradePurchasedMessage, PotionEffectActiveMessage, PlayerLeftMinigameMessage,
        ItemSpecialEffectActivatedMessage, ItemSpecialEffectActivatedGroupMessage,
        ClearAllGuildApplicationsMessage, GroupCombatPlayerConsumeFoodMessage, GroupCombatMemberDiedMessage,
        DisplayNameChangeMessage, PlayerLeftGroupCombatMessage, SendItemToPlayerMessage,
        AddOrRemovePlayerFromWhiteListMessage, RemoveItemMessage, EndBossRunMessage, CreateRaidsLobbyMessage,
        InvitePlayerToRaidsMessage, MarkRaidMemberReadyMessage, StartRaidPhaseMessage,
        AcceptRaidInvitationMessage, LeaveRaidLobbyMessage, PlayerJoinedRaidMessage,
        InteractWithRaidVaultItemMessage, RaidPlayerEquippedItemMessage, RaidPlayerUnequippedItemMessage,
        RaidPlayerStartPrepActivityMessage, RaidAddLootToVaultMessage, RaidPlayerStartedPrepActivityMessage,
        RaidPlayerEndPrepActivityMessage, RaidPlayerEndedPrepActivityMessage,
        RaidPlayerFailedToStartTaskMessage, RaidPlayerResourcesForTaskRanOutMessage,
        RaidAddAndRemoveItemFromVaultMessage, RaidPartyDefeatedMessage, RaidPartyStartCombatMessage,
        RaidEnemyAttackPlayersMessage, RaidPlayerAttackEnemyMessage, StartRaidMessage,
        RaidPlayerCompletedTaskMessage, RaidPlayerRefinedWeaponMessage,
        RaidPlayerCompletedTasWithCostsMessage, RaidEndRunMessage, RaidsLobbyCreationFailedMessage,
        RequestPvmStatsMessage, PvmStatsMessage, RequestRaidPlayerStatsMessage, RaidPlayerStatsMessage,
        RaidDeclineInvitationMessage, AttemptToClaimGuildLeadershipMessage, ClaimGuildLeadershipMessage,
        ClearCosmeticEffectMessage, SelectGameModeMessage, ReadMultipleEnchantmentScrollsMessage,
        BreakGemstonesMessage, InviteClanToEventMessage, JoinClanEventMessage, StartClanEventMessage,
        LeaveClanEventMessage, RequestGuildBulletinInfoMessage, GuildBulletinBoardInfoMessage,
        GuildBulletinBoardEditResponseMessage, TaskStartedMessage, ActiveTaskCancelledMessage,
        DebugSimulateOfflineProgressionMessage, DonateCurrencyToHolidayEventMessage,
        RequestHolidayEventStatusMessage, HolidayEventStatusMessage,
        ClaimPlayerBankedHolidayExperiencesMessage, PurchaseHolidayCurrencyMessage,
        RequestTopHolidayDonorsStatusMessage, TopHolidayDonorsStatusMessage, RequestLoadoutMessage,
        SendLoadoutMessage, SaveLoadoutMessage, FastEquipLoadoutMessage, LoadoutEquippedMessage,
        LoadoutItemsNoLongerOwnedMessage, SetTaskLoadoutMessage, RequestTaskLoadoutsMessage,
        SendTaskLoadoutsMessage, RequestEndClanEventAutoRunMessage, EndClanEventAutoRunConfirmationMessage,
        GuildUpdateRecruitmentStateMessage, GuildUpdateStatusMessage, GuildUpdatePrimaryLanguageMessage,
        GuildUpdateRecruitmentMessageMessage, GuildUpdateMinimumTotalLevelRequirementMessage,
        GuildRequestRecruitmentMessageMessage, RequestGuildVaultMessage, GuildVaultMessage,
        AutoSortItemsMessage, CreateSymbolJewelryMessage, SetAttackTypeDefenseMessage,
        GroupCombatMemberChangedProtectionMessage, CombatClanEventPlayersDealtDamageMessage,
        CombatClanLootEventPlayersDealtDamageMessage, KronosExtraLootTriggeredMessage, SuspiciousUserMessage,
        YoinkUpgradeProcMessage, RegisterPhoneNumberMessage, ConfirmPhoneRegistrationMessage,
        VerifyTwoFactorAuthenticationCodeMessage, RequestAuthenticationStateMessage,
        SendAuthenticationStateMessage, InvalidAuthCodeSubmittedMessage,
        RequestTwoFactorAuthenticationCodeFromClientMessage, DebugClearDeviceIdsMessage,
        InvalidPhoneNumberMessage, InitialPhoneNumberRegistrationSuccessMessage,
        RequestOpenReckoningOfTheGodsLobbiesMessage, ReceiveOpenReckoningOfTheGodsLobbiesMessage,
        SendApplicationToRaidLobbyMessage, ApplicationToRaidLobbyFailedMessage,
        ApplicationToRaidLobbySuccessMessage, RaidLobbyApplicationReceivedMessage,
        AcceptRaidLobbyApplicationMessage, OpenRaidLobbyToOtherPlayersMessage,
        RequestOpenCombatLobbiesByZoneMessage, ReceiveOpenCombatLobbiesByZoneMessage,
        OpenUpCombatLobbyMessage, ApplyToCombatLobbyMessage, ApplicationToCombatLobbyResultMessage,
        AcceptCombatLobbyApplicationMessage, ReceiveApplicationToCombatLobbyMessage,
        RequestCombatGroupMemberProfileMessage, ReceiveCombatGroupMemberProfileMessage,
        RequestKickCombatGroupMemberMessage, ResponseKickCombatGroupMemberMessage,
        RequestKickBlockCombatGroupMemberMessage, RequestKickRaidGroupMemberMessage,
        ResponseKickRaidGroupMemberMessage, RequestKickBlockRaidGroupMemberMessage,
        DeclineRaidLobbyApplicationMessage, DeclineCombatLobbyApplicationMessage,
        GuildDeletionResponseMessage, AbortGuildDeletionMessage, RequestMinigameStateMessage,
        ResponseMinigameStateMessage, GuildEventLobbyStatesMessage, RaidCitadelHitEnemyMessage,
        RaidEnemyHitCitadelMessage, HolidayEventReceiveCurrencyDrop, DebugClearUpgradeMessage,
        DebugClearAllUpgradeMessage, RequestQuestsMessage, ReceiveQuestsMessage, ClaimQuestRewardMessage,
        ClaimedQuestRewardMessage, QuestCompletedMessage, DebugRegeneratDailiesMessage,
        DebugResetRerollsMessage, RequestQuestRerollMessage, ResponseQuestRerollMessage,
        RequestAccountDeletionMessage, StartQuestMessage, RequestItemWithdrawalBoxInfoMessage,
        ReceiveItemWithdrawalBoxInfoMessage, ClaimItemFromWithdrawalBoxMessage,
        ClaimAllItemsByPlayerFromWithdrawalBoxMessage, ClaimAllItemsFromWithdrawalBoxMessage,
        DiscardItemFromWithdrawalBoxMessage, ClaimedItemFromWithdrawalBoxMessage,
        ClaimedAllItemsByPlayerFromWithdrawalBoxMessage, ClaimedAllItemsFromWithdrawalBoxMessage,
        RequestBlockedPlayersMessage, ReceiveBlockedPlayersMessage, BlockPlayerMessage, UnblockPlayerMessage,
        DiscardedItemFromWithdrawalBoxMessage, PauseAdBoostToggleMessage, AdBoostEndedMessage,
        DailyExperienceResumeFailedMessage, CreateSellOfferMessage, CancelSellOfferMessage,
        CreateBuyOfferMessage, CancelBuyOfferMessage, SellOfferCreatedConfirmationMessage,
        BuyOfferCreatedConfirmationMessage, RequestPlayerMarketOrdersMessage, PlayerMarketOrdersMessage,
        ClaimPlayerMarketOrderItemsMessage, PlayerMarketOfferItemsClaimedMessage,
        UpdatePlayerMarketOfferMessage, PlayerMarketCollectAllOffersMessage, DebugResetInventoryMessage,
        DebugFillInventoryWithJunkMessage, RequestPetsInfoMessage, ReceivePetsInfoMessage,
        StartPetTaskMessage, CancelPetTaskMessage, PetCompletedTaskMessage, UpgradeEquippedPetMessage,
        RequestClanPvmStats, InviteClanToBossFightMessage, JoinClanBossFightMessage,
        LeaveClanBossFightMessage, StartClanBossFightMessage, RequestWithdrawableItemsFromPlayersMessage,
        ReceiveWithdrawableItemsFromPlayersMessage, ClanBossEnemyAttackedPlayersMessage,
        ClanBossPlayersAttackedEnemyMessage, ClanBossPlayerDiedMessage, ClanBossPurchaseModifierMessage,
        ClanBossPurchaseModifierPurchasedMessage, ClanBossModifierStatesMessage, DebugResetClanBossModifiers,
        RequestClanBossInfoMessage, ClanBossDefeatedMessage, JoinClanBossFightMidRunMessage,
        PlayerJoinedClanBossFightMidRunMessage, DebugSetPvmStatMessage, RecentlyDiedToClanBossMessage,
        InventorySwapItemsMessage, GetExterminatingAssignmentMessage, ReceiveExterminatingAssignmentMessage,
        CompleteExterminatingAssignmentMessage, BuyExterminatingUnlockMessage, AuthenticationMessage,
        ChatActionResponseMessage, ChatboxMessage, ChatboxPrivateMessage, ChatboxBlockMessage,
        ChatboxUnblockMessage, SetChatboxChannelConfigurationMessage, InformClientMuteMessage,
        AuthenticationCompleteMessage)};
    return kinds;
}
