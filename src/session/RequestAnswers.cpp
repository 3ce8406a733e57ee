#include "session/RequestAnswers.h"

#include <algorithm>
#include <map>
#include <set>

#include "base/Json.h"
#include "data/items/ItemDatabase.h"
#include "messages/AccountMessages.h"
#include "messages/ItemMessages.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

using enum MessageType;
using RequestAnswers::Rule;

namespace
{
const std::map<MessageType, Rule> rules{
    // Work
    {StartTaskMessage, {{TaskStartedMessage}, {"TaskType", "TaskId"}, true}},
    {StartQuestMessage, {{TaskStartedMessage}, {"TaskType", "TaskId"}, true}},
    {StartPetTaskMessage, {{StartPetTaskMessage, CancelPetTaskMessage}}},
    {UpgradeEquippedPetMessage, {{UpgradeEquippedPetMessage}}},
    {RequestPetsInfoMessage, {{ReceivePetsInfoMessage}}},
    {RequestQuestsMessage, {{ReceiveQuestsMessage}}},
    {ClaimQuestRewardMessage, {{ClaimedQuestRewardMessage}}},
    {RequestQuestRerollMessage, {{ResponseQuestRerollMessage}}},

    // Fights
    {StartCombatMessage, {{StartCombatMessage}, {"TaskId"}, true}},
    {UseBossKeyMessage, {{UseBossKeyMessage}, {"ItemId"}}},
    {RequestPvmStatsMessage, {{PvmStatsMessage}}},
    {GetExterminatingAssignmentMessage, {{ReceiveExterminatingAssignmentMessage}}},
    {BuyExterminatingUnlockMessage, {{BuyExterminatingUnlockMessage}}},
    {ReadyForCombatMessage, {{ReadyForCombatMessage}}},
    {SendCombatTeamInvitationMessage, {{CombatGroupJoinResponseMessage}}},
    {AcceptCombatTeamInvitationMessage,
     {{InformNewMemberOfExistinGroupMembersMessage, CombatGroupJoinResponseMessage}}},
    {RequestCombatGroupMemberProfileMessage, {{ReceiveCombatGroupMemberProfileMessage}}},
    {RequestKickCombatGroupMemberMessage, {{ResponseKickCombatGroupMemberMessage}}},
    {RequestKickBlockCombatGroupMemberMessage, {{ResponseKickCombatGroupMemberMessage}}},
    {RequestOpenCombatLobbiesByZoneMessage, {{ReceiveOpenCombatLobbiesByZoneMessage}}},
    {ApplyToCombatLobbyMessage, {{ApplicationToCombatLobbyResultMessage}}},

    // Items
    {EquipItemMessage, {{EquipItemMessage}, {"ItemId"}, true}},
    {UnequipItemMessage, {{UnequipItemMessage}, {"ItemId"}, true}},
    {FastEquipLoadoutMessage, {{LoadoutEquippedMessage}}},
    {SaveLoadoutMessage, {{SaveLoadoutMessage, ErrorMessage}}},
    {RequestLoadoutMessage, {{SendLoadoutMessage}}},
    {RequestTaskLoadoutsMessage, {{SendTaskLoadoutsMessage}}},
    {InventoryItemSwapMessage, {{InventoryItemSwapMessage}}},
    {AutoSortItemsMessage, {{AutoSortItemsMessage}}},
    {SellItemMessage, {{SellItemMessage}}},
    {ActivateItemMessage,
     {{ReceiveChestLootMessage, ReceiveMultipleChestLootMessage, PotionEffectActiveMessage}}},
    {UpgradeWeaponMessage, {{UpgradeWeaponMessage}}},
    {EnchantItemMessage, {{EnchantItemMessage}, {"ScrollItemId", "TargetItemId"}}},
    {ReadMultipleEnchantmentScrollsMessage, {{ReadMultipleEnchantmentScrollsMessage}}},
    {BreakGemstonesMessage, {{BreakGemstonesMessage}}},
    {CreateSymbolJewelryMessage, {{CreateSymbolJewelryMessage}}},

    // Trade
    {PurchaseShopItemMessage, {{PurchaseShopItemMessage}, {"ItemShopId", "Amount"}}},
    {CreateBuyOfferMessage, {{BuyOfferCreatedConfirmationMessage}}},
    {CreateSellOfferMessage, {{SellOfferCreatedConfirmationMessage}}},
    {CancelBuyOfferMessage, {{CancelBuyOfferMessage}}},
    {CancelSellOfferMessage, {{CancelSellOfferMessage}}},
    {ClaimPlayerMarketOrderItemsMessage, {{PlayerMarketOfferItemsClaimedMessage}}},
    {PlayerMarketCollectAllOffersMessage, {{PlayerMarketCollectAllOffersMessage}}},
    {RequestPlayerMarketOrdersMessage, {{PlayerMarketOrdersMessage}}},
    {AddItemToPlayerShopMessage, {{AddItemToPlayerShopMessage}}},
    {RemovePlayerShopItemMessage, {{RemovePlayerShopItemMessage}}},
    {PurchasePlayerShopItemMessage, {{PurchasePlayerShopItemResponseMessage}}},
    {SendItemToPlayerMessage, {{SendItemToPlayerMessage}, {"ItemId", "ItemAmount"}, true}},
    {RequestWithdrawableItemsFromPlayersMessage, {{ReceiveWithdrawableItemsFromPlayersMessage}}},
    {ClaimItemFromWithdrawalBoxMessage, {{ClaimedItemFromWithdrawalBoxMessage}}},
    {ClaimAllItemsByPlayerFromWithdrawalBoxMessage, {{ClaimedAllItemsByPlayerFromWithdrawalBoxMessage}}},
    {ClaimAllItemsFromWithdrawalBoxMessage, {{ClaimedAllItemsFromWithdrawalBoxMessage}}},
    {DiscardItemFromWithdrawalBoxMessage, {{DiscardedItemFromWithdrawalBoxMessage}}},

    // The clan, whose members hear of one another's changes, too
    {RequestMemberProfileMessage, {{ReceiveMemberProfileMessage}}},
    {RequestGuildStateMessage, {{ReceiveGuildStateMessage}}},
    {RequestGuildVaultMessage, {{GuildVaultMessage}}},
    {SendItemToGuildMessage, {{SendItemToGuildMessage}, {"ItemId", "ItemAmount"}, true}},
    {WithdrawItemFromGuildMessage, {{WithdrawItemFromGuildMessage}, {"ItemId", "ItemAmount"}, true}},
    {PromoteGuildMemberMessage, {{GuildMemberPromotedMessage}, {"PlayerName"}, true}},
    {DemoteGuildMemberMessage, {{GuildMemberDemotedMessage}, {"PlayerName"}, true}},
    {UpdateGuildVaultAccessMessage, {{UpdateGuildVaultAccessMessage}, {"Username"}, true}},
    {PurchaseGuildHouseMessage, {{PurchaseGuildHouseMessage}}},
    {PurchaseClanUpgradeMessage, {{ClanUpgradePurchasedMessage}, {"Upgrade"}, true}},
    {ProgressDailySkillingQuestMessage, {{ProgressDailySkillingQuestMessage}, {"ItemId"}, true}},
    {ClanBossPurchaseModifierMessage,
     {{ClanBossPurchaseModifierPurchasedMessage}, {"BossType", "ModifierType"}, true}},
    {RequestClanPvmStats, {{RequestClanPvmStats}}},
    {JoinClanEventMessage, {{JoinClanEventMessage}, {"EventType"}, true}},
    {StartClanEventMessage, {{StartClanEventMessage}}},
    {JoinClanBossFightMessage,
     {{JoinClanBossFightMessage, JoinClanBossFightMidRunMessage, RecentlyDiedToClanBossMessage}}},
    {LeaveClanBossFightMessage, {{LeaveClanBossFightMessage}}},
    {StartClanBossFightMessage, {{StartClanBossFightMessage}}},

    // Raids
    {CreateRaidsLobbyMessage, {{CreateRaidsLobbyMessage, RaidsLobbyCreationFailedMessage}}},
    {AcceptRaidInvitationMessage, {{AcceptRaidInvitationMessage}}},
    {MarkRaidMemberReadyMessage, {{MarkRaidMemberReadyMessage}}},
    {SendApplicationToRaidLobbyMessage,
     {{ApplicationToRaidLobbySuccessMessage, ApplicationToRaidLobbyFailedMessage}}},
    {RequestOpenReckoningOfTheGodsLobbiesMessage, {{ReceiveOpenReckoningOfTheGodsLobbiesMessage}}},

    // The account
    {RegisterPhoneNumberMessage, {{InitialPhoneNumberRegistrationSuccessMessage, InvalidPhoneNumberMessage}}},
    {VerifyTwoFactorAuthenticationCodeMessage,
     {{ConfirmPhoneRegistrationMessage, InvalidAuthCodeSubmittedMessage, LoginDataMessage}}},
    {AdWatchedMessage, {{AdBoostReceivedMessage}}},
    {PauseAdBoostToggleMessage, {{PauseAdBoostToggleMessage}}},
    {DisplayNameChangeMessage, {{DisplayNameChangeMessage}}},
    {BlockPlayerMessage, {{BlockPlayerMessage}}},
    {UnblockPlayerMessage, {{UnblockPlayerMessage}}},
    {RequestBlockedPlayersMessage, {{ReceiveBlockedPlayersMessage}}},
    {DonateCurrencyToHolidayEventMessage, {{DonateCurrencyToHolidayEventMessage}}},
    {ClaimPlayerBankedHolidayExperiencesMessage, {{ClaimPlayerBankedHolidayExperiencesMessage}}},
    {RequestHolidayEventStatusMessage, {{HolidayEventStatusMessage}}},
    {RequestTopHolidayDonorsStatusMessage, {{TopHolidayDonorsStatusMessage}}},
};

/// For whatever is not here, only a refusal tells that the server has read it.
const Rule onlyRefused;
const std::set<MessageType> neverRefused{
    EndCombatMessage,
    CollectLootMessage,
    CollectAllLootMessage,
    UpdateCombatStyleMessage,
    SetAttackTypeDefenseMessage,
    SetFoodSettingsGroupCombatMessage,
    ManualCombatEatMessage,
    EatMessage,
    SetPlayerSettingMessage,
    SetTaskLoadoutMessage,
    SendEmojiMessage,
    LeaveCombatLobbyMessage,
    LeaveRaidLobbyMessage,
    LeaveMinigameMessage,
    LeaveClanEventMessage,
    ProgressTutorialMessage,
    QuitTutorialMessage,
    SuspiciousUserMessage,
};

/// Their `Username` is whoever has asked, since others hear of it, too.
const std::set<MessageType> toldToAll{
    SendItemToGuildMessage,
    WithdrawItemFromGuildMessage,
    ProgressDailySkillingQuestMessage,
    ClanBossPurchaseModifierPurchasedMessage,
    JoinClanEventMessage,
    JoinClanBossFightMessage,
    LeaveClanBossFightMessage,
    ReadyForCombatMessage,
    MarkRaidMemberReadyMessage,
};

/// All others may be meant for anything.
const std::map<ErrorType, std::vector<MessageType>> refusals{
    {ErrorType::ShopPurchaseFailed, {PurchaseShopItemMessage}},
    {ErrorType::LoadoutIsEmpty, {FastEquipLoadoutMessage}},
    {ErrorType::LoadoutAlreadyEquipped, {FastEquipLoadoutMessage}},
    {ErrorType::InventoryTooFullToEquipLoadout, {FastEquipLoadoutMessage}},
    {ErrorType::LoadoutNameTaken, {SaveLoadoutMessage}},
    {ErrorType::LoadoutSaveSuccess, {}},
    {ErrorType::GenericSuccess, {}},
};

ErrorType ErrorIn(const Json &message)
{
    return FromJson<struct ErrorMessage>(message).Error;
}

/// What is left out has its type's default.
Json MemberOf(const Json &message, std::string_view name)
{
    const auto *member = message.as_object().if_contains(name);
    return !member || *member == 0 || *member == "" ? Json() : *member;
}

/// The client does that by itself, and only tells the server.
bool JoinsPages(const Json &activation)
{
    const auto *item = ItemDatabase::FindItem(FromJson<struct ActivateItemMessage>(activation).ItemId);
    return item && item->ActivatableType == ItemActivatableType::BossPage;
}

bool IsForAnother(MessageType type, const Json &message)
{
    const auto asker = toldToAll.contains(type) ? MemberOf(message, "Username") : Json();
    return !asker.is_null() && asker != Json(NetworkClient::OurUsername);
}
} // namespace

const Rule *RequestAnswers::Find(MessageType request, const Json &message)
{
    if (request == ActivateItemMessage && JoinsPages(message))
        return nullptr;
    if (const auto rule = rules.find(request); rule != rules.end())
        return &rule->second;
    return neverRefused.contains(request) ? nullptr : &onlyRefused;
}

bool RequestAnswers::Answers(MessageType type, const Json &message, const Rule &rule)
{
    return std::ranges::count(rule.Types, type) > 0 && !IsForAnother(type, message) &&
           (type != MessageType::ErrorMessage || ErrorIn(message) == ErrorType::LoadoutSaveSuccess);
}

bool RequestAnswers::Repeats(const Json &message, const Rule &rule, const Json &request)
{
    return std::ranges::all_of(rule.Repeated, [&](std::string_view name) {
        return MemberOf(message, name) == MemberOf(request, name);
    });
}

bool RequestAnswers::Refuses(MessageType type, const Json &message, MessageType request)
{
    if (type == LoadoutItemsNoLongerOwnedMessage)
        return request == FastEquipLoadoutMessage || request == SaveLoadoutMessage;
    if (type != MessageType::ErrorMessage)
        return false;
    const auto refusal = refusals.find(ErrorIn(message));
    return refusal == refusals.end() || std::ranges::count(refusal->second, request) > 0;
}
