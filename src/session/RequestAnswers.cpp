#include "session/RequestAnswers.h"

#include <algorithm>

#include "base/Json.h"
#include "messages/AccountMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

using enum MessageType;
using enum RequestAnswers::Trait;
using RequestAnswers::Rule;

namespace
{
const std::vector<Rule> rules{
    // Work
    {StartTaskMessage, {TaskStartedMessage}, Unasked | MovesGear, {"TaskType", "TaskId"}},
    {StartQuestMessage, {TaskStartedMessage}, Unasked | MovesGear, {"TaskType", "TaskId"}},
    {StartPetTaskMessage, {StartPetTaskMessage, CancelPetTaskMessage}, Unasked},
    {UpgradeEquippedPetMessage, {UpgradeEquippedPetMessage}, MovesGear},
    {RequestPetsInfoMessage, {ReceivePetsInfoMessage}},
    {ClaimQuestRewardMessage, {ClaimedQuestRewardMessage}},
    {RequestQuestRerollMessage, {ResponseQuestRerollMessage}},

    // Fights
    {UpdateCombatStyleMessage},
    {StartCombatMessage, {StartCombatMessage}, Unasked | MovesGear, {"TaskId"}},
    {UseBossKeyMessage, {UseBossKeyMessage}, Plain, {"ItemId"}},
    {GetExterminatingAssignmentMessage, {ReceiveExterminatingAssignmentMessage}, Unasked},
    {BuyExterminatingUnlockMessage, {BuyExterminatingUnlockMessage}},
    {CreateCombatTeamMessage},
    {ReadyForCombatMessage, {ReadyForCombatMessage}, ToAll},
    {SendCombatTeamInvitationMessage, {CombatGroupJoinResponseMessage}},
    {AcceptCombatTeamInvitationMessage,
     {InformNewMemberOfExistinGroupMembersMessage, CombatGroupJoinResponseMessage},
     Unasked},
    {EndCombatMessage},
    {LeaveCombatLobbyMessage},
    {CollectLootMessage},
    {CollectAllLootMessage},

    // Items
    {EatMessage},
    {EquipItemMessage, {EquipItemMessage}, Plain, {"ItemId"}},
    {UnequipItemMessage, {UnequipItemMessage}, Plain, {"ItemId"}},
    // The server also equips the loadout of a task.
    {FastEquipLoadoutMessage,
     {LoadoutEquippedMessage, LoadoutItemsNoLongerOwnedMessage},
     Unasked | MovesGear},
    {SaveLoadoutMessage, {SaveLoadoutMessage, ErrorMessage, LoadoutItemsNoLongerOwnedMessage}, Unasked},
    {InventoryItemSwapMessage, {InventoryItemSwapMessage}},
    {AutoSortItemsMessage, {AutoSortItemsMessage}, Unasked, {"IsClanVault"}},
    {SellItemMessage, {SellItemMessage}, Plain, {"ItemId"}},
    {ActivateItemMessage,
     {ReceiveChestLootMessage, ReceiveMultipleChestLootMessage, PotionEffectActiveMessage}},
    {ApplyCosmeticEffectToItemMessage},
    {ClearCosmeticEffectMessage},
    {UpgradeWeaponMessage, {UpgradeWeaponMessage}},
    {EnchantItemMessage, {EnchantItemMessage}},
    {ReadMultipleEnchantmentScrollsMessage, {ReadMultipleEnchantmentScrollsMessage}},
    {BreakGemstonesMessage, {BreakGemstonesMessage}},
    {CreateSymbolJewelryMessage, {CreateSymbolJewelryMessage}},

    // Trade
    {PurchaseShopItemMessage, {PurchaseShopItemMessage}, MovesGear, {"ItemShopId"}},
    {CreateBuyOfferMessage, {BuyOfferCreatedConfirmationMessage}},
    {CreateSellOfferMessage, {SellOfferCreatedConfirmationMessage}},
    {CancelBuyOfferMessage, {CancelBuyOfferMessage}, Plain, {"DocumentId"}},
    {CancelSellOfferMessage, {CancelSellOfferMessage}, Plain, {"DocumentId"}},
    {ClaimPlayerMarketOrderItemsMessage, {PlayerMarketOfferItemsClaimedMessage}},
    {PlayerMarketCollectAllOffersMessage, {PlayerMarketCollectAllOffersMessage}},
    {AddItemToPlayerShopMessage, {AddItemToPlayerShopMessage}},
    {RemovePlayerShopItemMessage, {RemovePlayerShopItemMessage}, Plain, {"ItemId"}},
    {PurchasePlayerShopItemMessage, {PurchasePlayerShopItemResponseMessage}},
    {SendItemToPlayerMessage, {SendItemToPlayerMessage}, ToAll, {"ItemId"}},
    {ClaimItemFromWithdrawalBoxMessage, {ClaimedItemFromWithdrawalBoxMessage}},
    {ClaimAllItemsByPlayerFromWithdrawalBoxMessage, {ClaimedAllItemsByPlayerFromWithdrawalBoxMessage}},
    {ClaimAllItemsFromWithdrawalBoxMessage, {ClaimedAllItemsFromWithdrawalBoxMessage}},
    {DiscardItemFromWithdrawalBoxMessage, {DiscardedItemFromWithdrawalBoxMessage}},

    // The clan. Its members are told of each other's changes.
    {CreateGuildMessage, {CreateGuildMessage, GuildRequestResultMessage}, Unasked},
    {AcceptGuildInviteMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, Unasked},
    {PromoteGuildMemberMessage, {GuildMemberPromotedMessage}, Unasked, {"PlayerName"}},
    {DemoteGuildMemberMessage, {GuildMemberDemotedMessage}, Unasked, {"PlayerName"}},
    {UpdateGuildVaultAccessMessage, {UpdateGuildVaultAccessMessage}, Unasked, {"Username"}},
    {RequestMemberProfileMessage, {ReceiveMemberProfileMessage}},
    {SendItemToGuildMessage, {SendItemToGuildMessage}, ToAll, {"ItemId"}},
    {WithdrawItemFromGuildMessage, {WithdrawItemFromGuildMessage}, ToAll, {"ItemId"}},
    {ProgressDailySkillingQuestMessage, {ProgressDailySkillingQuestMessage}, ToAll, {"ItemId"}},
    {PurchaseGuildHouseMessage, {PurchaseGuildHouseMessage}, Unasked},
    {PurchaseClanUpgradeMessage, {ClanUpgradePurchasedMessage}, Unasked, {"Upgrade"}},
    {GuildUpdatePrimaryLanguageMessage, {GuildUpdatePrimaryLanguageMessage}, Unasked},
    {GuildUpdateMinimumTotalLevelRequirementMessage,
     {GuildUpdateMinimumTotalLevelRequirementMessage},
     Unasked},

    // What a clan does together
    {JoinClanEventMessage, {JoinClanEventMessage}, ToAll, {"EventType"}},
    {LeaveClanEventMessage},
    {StartClanEventMessage, {StartClanEventMessage}, Unasked},
    {ClanBossPurchaseModifierMessage, {ClanBossPurchaseModifierPurchasedMessage}, ToAll},
    {JoinClanBossFightMessage,
     {JoinClanBossFightMessage, JoinClanBossFightMidRunMessage, RecentlyDiedToClanBossMessage},
     ToAll},
    {LeaveClanBossFightMessage, {LeaveClanBossFightMessage}, Unasked},
    {StartClanBossFightMessage, {StartClanBossFightMessage}, Unasked},

    // Raids
    {CreateRaidsLobbyMessage, {CreateRaidsLobbyMessage, RaidsLobbyCreationFailedMessage}},
    {AcceptRaidInvitationMessage, {AcceptRaidInvitationMessage}, Unasked},
    {MarkRaidMemberReadyMessage, {MarkRaidMemberReadyMessage}, ToAll},
    {StartRaidPhaseMessage, {StartRaidMessage}, Unasked},
    {InteractWithRaidVaultItemMessage},
    {RaidPlayerUnequippedItemMessage, {RaidPlayerUnequippedItemMessage}, ToAll, {"ItemId"}},

    // The account
    {QuitTutorialMessage},
    {SetPlayerSettingMessage},
    {RegisterPhoneNumberMessage, {InitialPhoneNumberRegistrationSuccessMessage, InvalidPhoneNumberMessage}},
    {VerifyTwoFactorAuthenticationCodeMessage,
     {ConfirmPhoneRegistrationMessage, InvalidAuthCodeSubmittedMessage, LoginDataMessage},
     Unasked},
    {AdWatchedMessage, {AdBoostReceivedMessage}, Unasked},
    {PauseAdBoostToggleMessage, {PauseAdBoostToggleMessage, DailyExperienceResumeFailedMessage}},
    {DonateCurrencyToHolidayEventMessage, {DonateCurrencyToHolidayEventMessage}, Plain, {"Amount"}},
    {PurchaseHolidayCurrencyMessage},
    {ClaimPlayerBankedHolidayExperiencesMessage, {ClaimPlayerBankedHolidayExperiencesMessage}},
};

/// A member that is left out has the default of its type.
Json MemberOf(const Json &message, std::string_view name)
{
    const auto *member = message.as_object().if_contains(name);
    return !member || *member == 0 || *member == "" ? Json() : *member;
}
} // namespace

const Rule *RequestAnswers::Find(MessageType request)
{
    const auto rule = std::ranges::find(rules, request, &Rule::Request);
    return rule == rules.end() ? nullptr : &*rule;
}

bool Rule::IsAnswer(MessageType type, const Json &message) const
{
    if (std::ranges::count(Answers, type) == 0)
        return false;
    if (type == MessageType::ErrorMessage)
        return MemberOf(message, "Error") == int(ErrorType::LoadoutSaveSuccess);
    const auto *name = type == SendItemToPlayerMessage ? "UserSendingItem" : "Username";
    const auto asker = Is(ToAll) ? MemberOf(message, name) : Json();
    return asker.is_null() || asker == Json(NetworkClient::OurUsername);
}

bool Rule::Repeats(const Json &answer, const Json &request) const
{
    return std::ranges::all_of(
        Repeated, [&](std::string_view name) { return MemberOf(answer, name) == MemberOf(request, name); });
}
