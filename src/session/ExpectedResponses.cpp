#include "session/ExpectedResponses.h"

#include <algorithm>

#include "base/Json.h"
#include "messages/AccountMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

using enum MessageType;
using enum ExpectedResponses::SpecialCase;
using ExpectedResponses::Rule;

namespace
{
/// For each request: the types of its responses, its special cases (`SpecialCase`), and the JSON members that
/// have the same value in the request and its response.
const std::vector<Rule> rules{
    {StartTaskMessage, {TaskStartedMessage}, AlsoUnsolicited | AffectsEquipment, {"TaskType", "TaskId"}},
    {StartQuestMessage, {TaskStartedMessage}, AlsoUnsolicited | AffectsEquipment, {"TaskType", "TaskId"}},
    {StartPetTaskMessage, {StartPetTaskMessage, CancelPetTaskMessage}, AlsoUnsolicited},
    {UpgradeEquippedPetMessage, {UpgradeEquippedPetMessage}, AffectsEquipment},
    {RequestPetsInfoMessage, {ReceivePetsInfoMessage}},
    {ClaimQuestRewardMessage, {ClaimedQuestRewardMessage}},
    {RequestQuestRerollMessage, {ResponseQuestRerollMessage}},

    {UpdateCombatStyleMessage},
    {StartCombatMessage, {StartCombatMessage}, AlsoUnsolicited | AffectsEquipment, {"TaskId"}},
    {UseBossKeyMessage, {UseBossKeyMessage}, NoSpecialCase, {"ItemId"}},
    {GetExterminatingAssignmentMessage, {ReceiveExterminatingAssignmentMessage}, AlsoUnsolicited},
    {BuyExterminatingUnlockMessage, {BuyExterminatingUnlockMessage}},
    {CreateCombatTeamMessage},
    {ReadyForCombatMessage, {ReadyForCombatMessage}, AlsoSentToOthers},
    {SendCombatTeamInvitationMessage, {CombatGroupJoinResponseMessage}},
    {AcceptCombatTeamInvitationMessage,
     {InformNewMemberOfExistinGroupMembersMessage, CombatGroupJoinResponseMessage},
     AlsoUnsolicited},
    {EndCombatMessage},
    {LeaveCombatLobbyMessage},
    {CollectLootMessage},
    {CollectAllLootMessage},

    {EatMessage},
    {EquipItemMessage, {EquipItemMessage}, NoSpecialCase, {"ItemId"}},
    {UnequipItemMessage, {UnequipItemMessage}, NoSpecialCase, {"ItemId"}},
    {FastEquipLoadoutMessage,
     {LoadoutEquippedMessage, LoadoutItemsNoLongerOwnedMessage},
     AlsoUnsolicited | AffectsEquipment},
    {SaveLoadoutMessage,
     {SaveLoadoutMessage, ErrorMessage, LoadoutItemsNoLongerOwnedMessage},
     AlsoUnsolicited},
    {InventoryItemSwapMessage, {InventoryItemSwapMessage}},
    {AutoSortItemsMessage, {AutoSortItemsMessage}, AlsoUnsolicited, {"IsClanVault"}},
    {SellItemMessage, {SellItemMessage}, NoSpecialCase, {"ItemId"}},
    {ActivateItemMessage,
     {ReceiveChestLootMessage, ReceiveMultipleChestLootMessage, PotionEffectActiveMessage}},
    {ApplyCosmeticEffectToItemMessage},
    {ClearCosmeticEffectMessage},
    {UpgradeWeaponMessage, {UpgradeWeaponMessage}},
    {EnchantItemMessage, {EnchantItemMessage}},
    {ReadMultipleEnchantmentScrollsMessage, {ReadMultipleEnchantmentScrollsMessage}},
    {BreakGemstonesMessage, {BreakGemstonesMessage}},
    {CreateSymbolJewelryMessage, {CreateSymbolJewelryMessage}},

    {PurchaseShopItemMessage, {PurchaseShopItemMessage}, AffectsEquipment, {"ItemShopId"}},
    {CreateBuyOfferMessage, {BuyOfferCreatedConfirmationMessage}},
    {CreateSellOfferMessage, {SellOfferCreatedConfirmationMessage}},
    {CancelBuyOfferMessage, {CancelBuyOfferMessage}, NoSpecialCase, {"DocumentId"}},
    {CancelSellOfferMessage, {CancelSellOfferMessage}, NoSpecialCase, {"DocumentId"}},
    {ClaimPlayerMarketOrderItemsMessage, {PlayerMarketOfferItemsClaimedMessage}},
    {PlayerMarketCollectAllOffersMessage, {PlayerMarketCollectAllOffersMessage}},
    {AddItemToPlayerShopMessage, {AddItemToPlayerShopMessage}},
    {RemovePlayerShopItemMessage, {RemovePlayerShopItemMessage}, NoSpecialCase, {"ItemId"}},
    {PurchasePlayerShopItemMessage, {PurchasePlayerShopItemResponseMessage}},
    {SendItemToPlayerMessage, {SendItemToPlayerMessage}, AlsoSentToOthers, {"ItemId"}},
    {ClaimItemFromWithdrawalBoxMessage, {ClaimedItemFromWithdrawalBoxMessage}},
    {ClaimAllItemsByPlayerFromWithdrawalBoxMessage, {ClaimedAllItemsByPlayerFromWithdrawalBoxMessage}},
    {ClaimAllItemsFromWithdrawalBoxMessage, {ClaimedAllItemsFromWithdrawalBoxMessage}},
    {DiscardItemFromWithdrawalBoxMessage, {DiscardedItemFromWithdrawalBoxMessage}},

    // The server also sends most of these responses without a request, because all clan members are notified
    // of changes.
    {CreateGuildMessage, {CreateGuildMessage, GuildRequestResultMessage}, AlsoUnsolicited},
    {AcceptGuildInviteMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, AlsoUnsolicited},
    {PromoteGuildMemberMessage, {GuildMemberPromotedMessage}, AlsoUnsolicited, {"PlayerName"}},
    {DemoteGuildMemberMessage, {GuildMemberDemotedMessage}, AlsoUnsolicited, {"PlayerName"}},
    {UpdateGuildVaultAccessMessage, {UpdateGuildVaultAccessMessage}, AlsoUnsolicited, {"Username"}},
    {RequestMemberProfileMessage, {ReceiveMemberProfileMessage}},
    {SendItemToGuildMessage, {SendItemToGuildMessage}, AlsoSentToOthers, {"ItemId"}},
    {WithdrawItemFromGuildMessage, {WithdrawItemFromGuildMessage}, AlsoSentToOthers, {"ItemId"}},
    {ProgressDailySkillingQuestMessage, {ProgressDailySkillingQuestMessage}, AlsoSentToOthers, {"ItemId"}},
    {PurchaseGuildHouseMessage, {PurchaseGuildHouseMessage}, AlsoUnsolicited},
    {PurchaseClanUpgradeMessage, {ClanUpgradePurchasedMessage}, AlsoUnsolicited, {"Upgrade"}},
    {GuildUpdatePrimaryLanguageMessage, {GuildUpdatePrimaryLanguageMessage}, AlsoUnsolicited},
    {GuildUpdateMinimumTotalLevelRequirementMessage,
     {GuildUpdateMinimumTotalLevelRequirementMessage},
     AlsoUnsolicited},

    {JoinClanEventMessage, {JoinClanEventMessage}, AlsoSentToOthers, {"EventType"}},
    {LeaveClanEventMessage},
    {StartClanEventMessage, {StartClanEventMessage}, AlsoUnsolicited},
    {ClanBossPurchaseModifierMessage, {ClanBossPurchaseModifierPurchasedMessage}, AlsoSentToOthers},
    {JoinClanBossFightMessage,
     {JoinClanBossFightMessage, JoinClanBossFightMidRunMessage, RecentlyDiedToClanBossMessage},
     AlsoSentToOthers},
    {LeaveClanBossFightMessage, {LeaveClanBossFightMessage}, AlsoUnsolicited},
    {StartClanBossFightMessage, {StartClanBossFightMessage}, AlsoUnsolicited},

    {CreateRaidsLobbyMessage, {CreateRaidsLobbyMessage, RaidsLobbyCreationFailedMessage}},
    {AcceptRaidInvitationMessage, {AcceptRaidInvitationMessage}, AlsoUnsolicited},
    {MarkRaidMemberReadyMessage, {MarkRaidMemberReadyMessage}, AlsoSentToOthers},
    {StartRaidPhaseMessage, {StartRaidMessage}, AlsoUnsolicited},
    {InteractWithRaidVaultItemMessage},
    {RaidPlayerUnequippedItemMessage, {RaidPlayerUnequippedItemMessage}, AlsoSentToOthers, {"ItemId"}},

    {QuitTutorialMessage},
    {SetPlayerSettingMessage},
    {RegisterPhoneNumberMessage, {InitialPhoneNumberRegistrationSuccessMessage, InvalidPhoneNumberMessage}},
    {VerifyTwoFactorAuthenticationCodeMessage,
     {ConfirmPhoneRegistrationMessage, InvalidAuthCodeSubmittedMessage, LoginDataMessage},
     AlsoUnsolicited},
    {AdWatchedMessage, {AdBoostReceivedMessage}, AlsoUnsolicited},
    {PauseAdBoostToggleMessage, {PauseAdBoostToggleMessage, DailyExperienceResumeFailedMessage}},
    {DonateCurrencyToHolidayEventMessage, {DonateCurrencyToHolidayEventMessage}, NoSpecialCase, {"Amount"}},
    {PurchaseHolidayCurrencyMessage},
    {ClaimPlayerBankedHolidayExperiencesMessage, {ClaimPlayerBankedHolidayExperiencesMessage}},
};

/// Returns a member of the JSON message, or null if it is missing. Also returns null for 0 and for empty
/// texts, because messages may omit them.
Json MemberOf(const Json &message, std::string_view name)
{
    const auto *member = message.as_object().if_contains(name);
    return !member || *member == 0 || *member == "" ? Json() : *member;
}
} // namespace

const Rule *ExpectedResponses::Find(MessageType request)
{
    const auto rule = std::ranges::find(rules, request, &Rule::Request);
    return rule == rules.end() ? nullptr : &*rule;
}

bool Rule::IsResponse(MessageType type, const Json &message) const
{
    if (std::ranges::count(Responses, type) == 0)
        return false;
    if (type == MessageType::ErrorMessage)
        return MemberOf(message, "Error") == int(ErrorType::LoadoutSaveSuccess);
    const auto *name = type == SendItemToPlayerMessage ? "UserSendingItem" : "Username";
    const auto requester = Is(AlsoSentToOthers) ? MemberOf(message, name) : Json();
    return requester.is_null() || requester == Json(NetworkClient::OurUsername);
}

bool Rule::RepeatsRequest(const Json &response, const Json &request) const
{
    return std::ranges::all_of(MatchingMembers, [&](std::string_view name) {
        return MemberOf(response, name) == MemberOf(request, name);
    });
}
