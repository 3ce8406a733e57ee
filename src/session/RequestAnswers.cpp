#include "session/RequestAnswers.h"

#include <algorithm>

#include "base/Json.h"
#include "data/items/ItemDatabase.h"
#include "messages/AccountMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

using enum MessageType;
using enum ErrorType;
using enum RequestAnswers::Told;
using RequestAnswers::Rule;

namespace
{
using Errors = std::uint64_t;

constexpr Errors Of(std::same_as<ErrorType> auto... errors)
{
    return ((Errors(1) << int(errors)) | ...);
}

// Why the server can refuse something. Errors that are not here end the session, or report a success.
constexpr Errors Never = 0;
constexpr Errors Somehow = Of(UnknownError, FeatureIsDisabled, GenericFailure, RequestFailedToProcess);
constexpr Errors NoRoom = Somehow | Of(InventoryTooFull, ActionWouldPutPlayerAboveItemLimit);
constexpr Errors NoTrade = NoRoom | Of(IronmenCantDoThis);
constexpr Errors NoBoost = Somehow | Of(DailyExperienceCapReached);
constexpr Errors Busy = Somehow | Of(CantDoThatWhileInRaid, NeedToLeaveGuildEventToDoThis);
constexpr Errors NoEvent = Busy | Of(EventIsCurrentlyRunning, EventOnCooldown, DailyEventsAlreadyCompleted,
                                     CantJoinGuildEventBecauseOfGuildSwitch);
constexpr Errors NobodyHere = Busy | Of(NoGuildMembersAvailable);
// Of another player
constexpr Errors NotHim = Somehow | Of(PlayerNotFound, OtherPlayerOffline, OtherPlayerIsBusy,
                                       OtherPlayerHasBlockedYou, OtherPlayerNeedsToBeRegistered);
constexpr Errors NoParcel =
    NotHim | NoTrade |
    Of(CantSendItemToIronman, OtherPlayerInventoryFull, PlayerCantReceiveItemsRightNow,
       TooManyItemsSentToPlayer, PlayerHasTooManyItemsInRetrievalService);
constexpr Errors NoParty =
    NotHim | Busy |
    Of(IronmenCantDoThis, CantInviteIronmanToParty, GroupIsFull, InvitationExpired, ApplicationExpired);
constexpr Errors NoClan =
    NotHim | Of(IronmenCantDoThis, CantInviteIronmanToClan, CantJoinIronmanClan, ApplicationExpired);

Rule Question(Rule rule)
{
    rule.IsQuestion = true;
    return rule;
}

const std::vector<Rule> rules{
    // Work
    {StartTaskMessage, {TaskStartedMessage}, Busy | NoRoom, Unasked, {"TaskType", "TaskId"}},
    {StartQuestMessage, {TaskStartedMessage}, Busy | NoRoom, Unasked, {"TaskType", "TaskId"}},
    {StartPetTaskMessage, {StartPetTaskMessage, CancelPetTaskMessage}, Busy | NoRoom, Unasked},
    {UpgradeEquippedPetMessage, {UpgradeEquippedPetMessage}, Somehow},
    Question({RequestPetsInfoMessage, {ReceivePetsInfoMessage}, Somehow}),
    Question({RequestQuestsMessage, {ReceiveQuestsMessage}, Somehow, Unasked}),
    {ClaimQuestRewardMessage, {ClaimedQuestRewardMessage}, NoRoom},
    {RequestQuestRerollMessage, {ResponseQuestRerollMessage}, Somehow},

    // Fights
    {StartCombatMessage, {StartCombatMessage}, Busy, Unasked, {"TaskId"}},
    {EndBossRunMessage, {EndBossRunMessage}, Somehow, Unasked},
    {UseBossKeyMessage, {UseBossKeyMessage}, Somehow, Asker, {"ItemId"}},
    Question({RequestPvmStatsMessage, {PvmStatsMessage}, Never}),
    {GetExterminatingAssignmentMessage, {ReceiveExterminatingAssignmentMessage}, Somehow, Unasked},
    {BuyExterminatingUnlockMessage, {BuyExterminatingUnlockMessage}, Somehow},
    {CreateCombatTeamMessage, {}, Busy | Of(IronmenCantDoThis)},
    {ReadyForCombatMessage, {ReadyForCombatMessage}, Never, All},
    {SendCombatTeamInvitationMessage, {CombatGroupJoinResponseMessage}, NoParty},
    {AcceptCombatTeamInvitationMessage,
     {InformNewMemberOfExistinGroupMembersMessage, CombatGroupJoinResponseMessage},
     NoParty,
     Unasked},
    Question({RequestCombatGroupMemberProfileMessage, {ReceiveCombatGroupMemberProfileMessage}, NotHim}),
    {RequestKickCombatGroupMemberMessage,
     {ResponseKickCombatGroupMemberMessage},
     Somehow,
     Unasked,
     {"MemberUsername"}},
    {RequestKickBlockCombatGroupMemberMessage,
     {ResponseKickCombatGroupMemberMessage},
     Somehow,
     Unasked,
     {"MemberUsername"}},
    Question({RequestOpenCombatLobbiesByZoneMessage, {ReceiveOpenCombatLobbiesByZoneMessage}, Somehow}),
    {ApplyToCombatLobbyMessage, {ApplicationToCombatLobbyResultMessage}, NoParty},
    {AcceptCombatLobbyApplicationMessage,
     {InformExistingMembersOfNewGroupMemberMessage, CombatGroupJoinResponseMessage},
     NoParty,
     Unasked},

    // Items
    {EquipItemMessage, {EquipItemMessage}, NoRoom, Unasked, {"ItemId"}},
    {UnequipItemMessage, {UnequipItemMessage}, NoRoom, Unasked, {"ItemId"}},
    {FastEquipLoadoutMessage,
     {LoadoutEquippedMessage, LoadoutItemsNoLongerOwnedMessage},
     Somehow | Of(LoadoutIsEmpty, LoadoutAlreadyEquipped, InventoryTooFullToEquipLoadout),
     Unasked}, // a task may come with a loadout, or say what that lacks
    {SaveLoadoutMessage,
     {SaveLoadoutMessage, ErrorMessage, LoadoutItemsNoLongerOwnedMessage},
     Somehow | Of(LoadoutNameTaken),
     Unasked},
    Question({RequestLoadoutMessage, {SendLoadoutMessage}, Somehow}),
    Question({RequestTaskLoadoutsMessage, {SendTaskLoadoutsMessage}, Somehow}),
    {InventoryItemSwapMessage, {InventoryItemSwapMessage}, Somehow},
    {AutoSortItemsMessage, {AutoSortItemsMessage}, Somehow, Unasked, {"IsClanVault"}},
    {SellItemMessage, {SellItemMessage}, Somehow, Asker, {"ItemId", "ItemAmount"}},
    {ActivateItemMessage,
     {ReceiveChestLootMessage, ReceiveMultipleChestLootMessage, PotionEffectActiveMessage},
     NoRoom},
    {ApplyCosmeticEffectToItemMessage, {}, NoRoom},
    {ClearCosmeticEffectMessage, {}, NoRoom},
    {UpgradeWeaponMessage, {UpgradeWeaponMessage}, NoRoom},
    {EnchantItemMessage, {EnchantItemMessage}, NoRoom, Asker, {"ScrollItemId", "TargetItemId"}},
    {ReadMultipleEnchantmentScrollsMessage, {ReadMultipleEnchantmentScrollsMessage}, Somehow},
    {BreakGemstonesMessage, {BreakGemstonesMessage}, Somehow},
    {CreateSymbolJewelryMessage, {CreateSymbolJewelryMessage}, NoRoom},

    // Trade
    {PurchaseShopItemMessage,
     {PurchaseShopItemMessage},
     Of(ShopPurchaseFailed),
     Asker,
     {"ItemShopId", "Amount"}},
    {CreateBuyOfferMessage, {BuyOfferCreatedConfirmationMessage}, NoTrade},
    {CreateSellOfferMessage, {SellOfferCreatedConfirmationMessage}, NoTrade},
    {CancelBuyOfferMessage, {CancelBuyOfferMessage}, NoTrade, Asker, {"DocumentId"}},
    {CancelSellOfferMessage, {CancelSellOfferMessage}, NoTrade, Asker, {"DocumentId"}},
    {ClaimPlayerMarketOrderItemsMessage, {PlayerMarketOfferItemsClaimedMessage}, NoTrade},
    {PlayerMarketCollectAllOffersMessage, {PlayerMarketCollectAllOffersMessage}, NoTrade},
    Question({RequestPlayerMarketOrdersMessage, {PlayerMarketOrdersMessage}, NoTrade}),
    {AddItemToPlayerShopMessage, {AddItemToPlayerShopMessage}, NoTrade},
    {RemovePlayerShopItemMessage, {RemovePlayerShopItemMessage}, NoTrade, Asker, {"ItemId"}},
    {PurchasePlayerShopItemMessage, {PurchasePlayerShopItemResponseMessage}, NoTrade},
    {SendItemToPlayerMessage, {SendItemToPlayerMessage}, NoParcel, Unasked, {"ItemId", "ItemAmount"}},
    Question(
        {RequestWithdrawableItemsFromPlayersMessage, {ReceiveWithdrawableItemsFromPlayersMessage}, Somehow}),
    {ClaimItemFromWithdrawalBoxMessage, {ClaimedItemFromWithdrawalBoxMessage}, NoRoom},
    {ClaimAllItemsByPlayerFromWithdrawalBoxMessage,
     {ClaimedAllItemsByPlayerFromWithdrawalBoxMessage},
     NoRoom},
    {ClaimAllItemsFromWithdrawalBoxMessage, {ClaimedAllItemsFromWithdrawalBoxMessage}, NoRoom},
    {DiscardItemFromWithdrawalBoxMessage,
     {DiscardedItemFromWithdrawalBoxMessage},
     Somehow,
     Asker,
     {"ItemId", "Sender"}},

    // The clan, whose members hear of one another's changes, too
    {CreateGuildMessage, {CreateGuildMessage, GuildRequestResultMessage}, NoClan | Of(NameTaken)},
    {SendGuildApplicationMessage, {GuildRequestResultMessage}, NoClan},
    {SendGuildInviteMessage, {GuildRequestResultMessage}, NoClan},
    {AcceptGuildInviteMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, NoClan, Unasked},
    {AcceptGuildApplicationMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, NoClan, Unasked},
    {DeclineGuildApplicationMessage, {}, Somehow},
    {ClearAllGuildApplicationsMessage, {ClearAllGuildApplicationsMessage}, Somehow, Unasked},
    {LeaveGuildMessage, {PlayerLeftGuildMessage, GuildLeaderLeftGuildMessage}, Somehow, Unasked},
    {DeleteGuildMessage, {GuildDeletionResponseMessage, GuildDeletedMessage}, Somehow, Unasked},
    {AbortGuildDeletionMessage, {AbortGuildDeletionMessage}, Somehow, Unasked},
    {AttemptToClaimGuildLeadershipMessage, {ClaimGuildLeadershipMessage}, Somehow, Unasked},
    {KickGuildMemberMessage, {GuildMemberKickedMessage}, Somehow, Unasked},
    {PromoteGuildMemberMessage, {GuildMemberPromotedMessage}, Somehow, Unasked, {"PlayerName"}},
    {DemoteGuildMemberMessage, {GuildMemberDemotedMessage}, Somehow, Unasked, {"PlayerName"}},
    {UpdateGuildVaultAccessMessage, {UpdateGuildVaultAccessMessage}, Somehow, Unasked, {"Username"}},
    Question({RequestMemberProfileMessage, {ReceiveMemberProfileMessage}, NotHim}),
    Question({RequestGuildStateMessage, {ReceiveGuildStateMessage}, Never, Unasked}),
    Question({RequestGuildVaultMessage, {GuildVaultMessage}, Somehow}),
    {SendItemToGuildMessage,
     {SendItemToGuildMessage},
     Somehow | Of(ClanVaultFull),
     All,
     {"ItemId", "ItemAmount"}},
    {WithdrawItemFromGuildMessage, {WithdrawItemFromGuildMessage}, NoRoom, All, {"ItemId", "ItemAmount"}},
    {ProgressDailySkillingQuestMessage, {ProgressDailySkillingQuestMessage}, Somehow, All, {"ItemId"}},
    {PurchaseGuildHouseMessage, {PurchaseGuildHouseMessage}, Somehow, Unasked},
    {PurchaseClanUpgradeMessage, {ClanUpgradePurchasedMessage}, Somehow, Unasked, {"Upgrade"}},
    Question({RequestGuildBulletinInfoMessage, {GuildBulletinBoardInfoMessage}, Somehow, Unasked}),
    {GuildBulletinBoardInfoMessage, {GuildBulletinBoardEditResponseMessage}, Somehow},
    Question({GuildRequestRecruitmentMessageMessage, {GuildRequestRecruitmentMessageMessage}, Somehow}),
    {GuildUpdateRecruitmentStateMessage, {GuildUpdateRecruitmentStateMessage}, Somehow, Unasked},
    {GuildUpdateStatusMessage, {GuildUpdateStatusMessage}, Somehow, Unasked},
    {GuildUpdatePrimaryLanguageMessage, {GuildUpdatePrimaryLanguageMessage}, Somehow, Unasked},
    {GuildUpdateRecruitmentMessageMessage, {GuildUpdateRecruitmentMessageMessage}, Somehow, Unasked},
    {GuildUpdateMinimumTotalLevelRequirementMessage,
     {GuildUpdateMinimumTotalLevelRequirementMessage},
     Somehow,
     Unasked},

    // What a clan does together
    Question({RequestClanPvmStats, {RequestClanPvmStats}, Somehow}),
    {JoinMinigameMessage, {}, NoEvent},
    Question({RequestMinigameStateMessage, {ResponseMinigameStateMessage}}),
    {InviteClanToEventMessage, {}, NobodyHere},
    {JoinClanEventMessage, {JoinClanEventMessage}, NoEvent, All, {"EventType"}},
    {StartClanEventMessage, {StartClanEventMessage}, NoEvent, Unasked},
    {RequestEndClanEventAutoRunMessage, {EndClanEventAutoRunConfirmationMessage}, Somehow, Unasked},
    Question({RequestClanBossInfoMessage, {RequestClanBossInfoMessage}, Somehow, Asker, {"BossType"}}),
    Question({ClanBossModifierStatesMessage, {ClanBossModifierStatesMessage}, Somehow, Asker, {"BossType"}}),
    {ClanBossPurchaseModifierMessage,
     {ClanBossPurchaseModifierPurchasedMessage},
     Somehow,
     All,
     {"BossType", "ModifierType"}},
    {InviteClanToBossFightMessage, {}, NobodyHere},
    {JoinClanBossFightMessage,
     {JoinClanBossFightMessage, JoinClanBossFightMidRunMessage, RecentlyDiedToClanBossMessage},
     Busy,
     All},
    {LeaveClanBossFightMessage, {LeaveClanBossFightMessage}, Never, Unasked},
    {StartClanBossFightMessage, {StartClanBossFightMessage}, Busy, Unasked},

    // Raids
    {CreateRaidsLobbyMessage, {CreateRaidsLobbyMessage, RaidsLobbyCreationFailedMessage}, NoParty},
    {InvitePlayerToRaidsMessage, {InvitePlayerToRaidsMessage}, NoParty, All},
    {AcceptRaidInvitationMessage, {AcceptRaidInvitationMessage}, NoParty, Unasked},
    {MarkRaidMemberReadyMessage, {MarkRaidMemberReadyMessage}, Never, All},
    {StartRaidPhaseMessage, {StartRaidMessage}, Busy, Unasked},
    {SendApplicationToRaidLobbyMessage,
     {ApplicationToRaidLobbySuccessMessage, ApplicationToRaidLobbyFailedMessage},
     NoParty},
    {AcceptRaidLobbyApplicationMessage, {PlayerJoinedRaidMessage}, NoParty, Unasked},
    {RequestKickRaidGroupMemberMessage,
     {ResponseKickRaidGroupMemberMessage},
     Somehow,
     Unasked,
     {"MemberUsername"}},
    {RequestKickBlockRaidGroupMemberMessage,
     {ResponseKickRaidGroupMemberMessage},
     Somehow,
     Unasked,
     {"MemberUsername"}},
    Question({RequestOpenReckoningOfTheGodsLobbiesMessage,
              {ReceiveOpenReckoningOfTheGodsLobbiesMessage},
              Somehow}),
    Question({RequestRaidPlayerStatsMessage, {RaidPlayerStatsMessage}, Never, Asker, {"Username"}}),
    {InteractWithRaidVaultItemMessage, {}, Somehow},
    {RaidPlayerUnequippedItemMessage, {RaidPlayerUnequippedItemMessage}, Somehow, All, {"ItemId"}},

    // The account
    {SelectGameModeMessage, {SelectGameModeMessage}, Somehow},
    {RegisterPhoneNumberMessage,
     {InitialPhoneNumberRegistrationSuccessMessage, InvalidPhoneNumberMessage},
     Somehow},
    {VerifyTwoFactorAuthenticationCodeMessage,
     {ConfirmPhoneRegistrationMessage, InvalidAuthCodeSubmittedMessage, LoginDataMessage},
     Somehow,
     Unasked},
    Question({RequestAuthenticationStateMessage, {SendAuthenticationStateMessage}, Somehow}),
    {AdWatchedMessage, {AdBoostReceivedMessage}, NoBoost, Unasked},
    {PauseAdBoostToggleMessage, {PauseAdBoostToggleMessage, DailyExperienceResumeFailedMessage}, NoBoost},
    {DisplayNameChangeMessage, {DisplayNameChangeMessage}, Somehow | Of(NameTaken)},
    {BlockPlayerMessage, {BlockPlayerMessage}, NotHim | Of(PlayerAlreadyBlocked), Asker, {"Username"}},
    {UnblockPlayerMessage, {UnblockPlayerMessage}, NotHim | Of(PlayerNotBlocked), Asker, {"Username"}},
    Question({RequestBlockedPlayersMessage, {ReceiveBlockedPlayersMessage}, Somehow}),
    {DonateCurrencyToHolidayEventMessage, {DonateCurrencyToHolidayEventMessage}, Somehow, Asker, {"Amount"}},
    {PurchaseHolidayCurrencyMessage, {}, NoRoom},
    {ClaimPlayerBankedHolidayExperiencesMessage, {ClaimPlayerBankedHolidayExperiencesMessage}, Somehow},
    Question({RequestHolidayEventStatusMessage, {HolidayEventStatusMessage}, Somehow}),
    Question({RequestTopHolidayDonorsStatusMessage, {TopHolidayDonorsStatusMessage}, Somehow}),
};

/// The client does that by itself, and the server only says no.
const Rule joiningOfPages{ActivateItemMessage, {}, NoRoom};

/// What is left out has its type's default.
Json MemberOf(const Json &message, std::string_view name)
{
    const auto *member = message.as_object().if_contains(name);
    return !member || *member == 0 || *member == "" ? Json() : *member;
}

/// One that is newer than this client, or cannot be read, may mean anything.
Errors ErrorIn(const Json &message)
try {
    const auto error = FromJson<struct ErrorMessage>(message).Error;
    return Of(error >= ErrorType() && error <= RequestFailedToProcess ? error : UnknownError);
} catch (const JsonError &) {
    return Of(UnknownError);
}

bool JoinsPages(const Json &activation)
{
    const auto *item = ItemDatabase::FindItem(FromJson<struct ActivateItemMessage>(activation).ItemId);
    return item && item->ActivatableType == ItemActivatableType::BossPage;
}
} // namespace

const Rule *RequestAnswers::Find(MessageType request, const Json &message)
{
    if (request == ActivateItemMessage && JoinsPages(message))
        return &joiningOfPages;
    if (request == InvitePlayerToRaidsMessage && MemberOf(message, "RequestResponse").is_null())
        return nullptr;
    const auto rule = std::ranges::find(rules, request, &Rule::Request);
    return rule == rules.end() ? nullptr : &*rule;
}

bool RequestAnswers::MayBeUnasked(const Json &error)
{
    return NoEvent & ErrorIn(error);
}

bool Rule::IsAnswer(MessageType type, const Json &message) const
{
    if (std::ranges::count(Answers, type) == 0)
        return false;
    if (type == MessageType::ErrorMessage)
        return ErrorIn(message) == Of(LoadoutSaveSuccess);
    const auto asker = Told == All ? MemberOf(message, "Username") : Json();
    return asker.is_null() || asker == Json(NetworkClient::OurUsername);
}

bool Rule::Repeats(const Json &answer, const Json &request) const
{
    return std::ranges::all_of(
        Repeated, [&](std::string_view name) { return MemberOf(answer, name) == MemberOf(request, name); });
}

bool Rule::IsRefusal(const Json &error) const
{
    return Refusals & ErrorIn(error);
}
