#include "session/RequestAnswers.h"

#include <algorithm>

#include "base/Json.h"
#include "data/items/ItemDatabase.h"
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
    {RequestQuestsMessage, {ReceiveQuestsMessage}, Unasked},
    {ClaimQuestRewardMessage, {ClaimedQuestRewardMessage}},
    {RequestQuestRerollMessage, {ResponseQuestRerollMessage}},

    // Fights
    {UpdateCombatStyleMessage, {}, NeverRefused},
    {StartCombatMessage, {StartCombatMessage}, Unasked | MovesGear, {"TaskId"}},
    {EndBossRunMessage, {EndBossRunMessage}, Unasked},
    {UseBossKeyMessage, {UseBossKeyMessage}, Plain, {"ItemId"}},
    {RequestPvmStatsMessage, {PvmStatsMessage}},
    {GetExterminatingAssignmentMessage, {ReceiveExterminatingAssignmentMessage}, Unasked},
    {BuyExterminatingUnlockMessage, {BuyExterminatingUnlockMessage}},
    {CreateCombatTeamMessage},
    {ReadyForCombatMessage, {ReadyForCombatMessage}, ToAll},
    {SendCombatTeamInvitationMessage, {CombatGroupJoinResponseMessage}},
    {AcceptCombatTeamInvitationMessage,
     {InformNewMemberOfExistinGroupMembersMessage, CombatGroupJoinResponseMessage},
     Unasked},
    {RequestCombatGroupMemberProfileMessage, {ReceiveCombatGroupMemberProfileMessage}},
    {RequestKickCombatGroupMemberMessage, {ResponseKickCombatGroupMemberMessage}, Unasked},
    {RequestKickBlockCombatGroupMemberMessage, {ResponseKickCombatGroupMemberMessage}, Unasked},
    {RequestOpenCombatLobbiesByZoneMessage, {ReceiveOpenCombatLobbiesByZoneMessage}},
    {ApplyToCombatLobbyMessage, {ApplicationToCombatLobbyResultMessage}},
    {AcceptCombatLobbyApplicationMessage,
     {InformExistingMembersOfNewGroupMemberMessage, CombatGroupJoinResponseMessage},
     Unasked},
    {EndCombatMessage, {}, NeverRefused},
    {LeaveCombatLobbyMessage, {}, NeverRefused},
    {CollectLootMessage, {}, NeverRefused},
    {CollectAllLootMessage, {}, NeverRefused},

    // Items
    {EatMessage, {}, NeverRefused},
    {EquipItemMessage, {EquipItemMessage}, Plain, {"ItemId"}},
    {UnequipItemMessage, {UnequipItemMessage}, Plain, {"ItemId"}},
    // A task may come with a loadout, or say what that lacks.
    {FastEquipLoadoutMessage,
     {LoadoutEquippedMessage, LoadoutItemsNoLongerOwnedMessage},
     Unasked | MovesGear},
    {SaveLoadoutMessage, {SaveLoadoutMessage, ErrorMessage, LoadoutItemsNoLongerOwnedMessage}, Unasked},
    {RequestLoadoutMessage, {SendLoadoutMessage}},
    {RequestTaskLoadoutsMessage, {SendTaskLoadoutsMessage}},
    {InventoryItemSwapMessage, {InventoryItemSwapMessage}},
    {AutoSortItemsMessage, {AutoSortItemsMessage}, Unasked, {"IsClanVault"}},
    {SellItemMessage, {SellItemMessage}, Plain, {"ItemId", "ItemAmount"}},
    {ActivateItemMessage,
     {ReceiveChestLootMessage, ReceiveMultipleChestLootMessage, PotionEffectActiveMessage}},
    {ApplyCosmeticEffectToItemMessage},
    {ClearCosmeticEffectMessage},
    {UpgradeWeaponMessage, {UpgradeWeaponMessage}},
    {EnchantItemMessage, {EnchantItemMessage}, Plain, {"ScrollItemId", "TargetItemId"}},
    {ReadMultipleEnchantmentScrollsMessage, {ReadMultipleEnchantmentScrollsMessage}},
    {BreakGemstonesMessage, {BreakGemstonesMessage}},
    {CreateSymbolJewelryMessage, {CreateSymbolJewelryMessage}},

    // Trade
    {PurchaseShopItemMessage, {PurchaseShopItemMessage}, MovesGear, {"ItemShopId", "Amount"}},
    {CreateBuyOfferMessage, {BuyOfferCreatedConfirmationMessage}},
    {CreateSellOfferMessage, {SellOfferCreatedConfirmationMessage}},
    {CancelBuyOfferMessage, {CancelBuyOfferMessage}, Plain, {"DocumentId"}},
    {CancelSellOfferMessage, {CancelSellOfferMessage}, Plain, {"DocumentId"}},
    {ClaimPlayerMarketOrderItemsMessage, {PlayerMarketOfferItemsClaimedMessage}},
    {PlayerMarketCollectAllOffersMessage, {PlayerMarketCollectAllOffersMessage}},
    {RequestPlayerMarketOrdersMessage, {PlayerMarketOrdersMessage}},
    {AddItemToPlayerShopMessage, {AddItemToPlayerShopMessage}},
    {RemovePlayerShopItemMessage, {RemovePlayerShopItemMessage}, Plain, {"ItemId"}},
    {PurchasePlayerShopItemMessage, {PurchasePlayerShopItemResponseMessage}},
    {SendItemToPlayerMessage, {SendItemToPlayerMessage}, ToAll, {"ItemId", "ItemAmount"}},
    {RequestWithdrawableItemsFromPlayersMessage, {ReceiveWithdrawableItemsFromPlayersMessage}},
    {ClaimItemFromWithdrawalBoxMessage, {ClaimedItemFromWithdrawalBoxMessage}},
    {ClaimAllItemsByPlayerFromWithdrawalBoxMessage, {ClaimedAllItemsByPlayerFromWithdrawalBoxMessage}},
    {ClaimAllItemsFromWithdrawalBoxMessage, {ClaimedAllItemsFromWithdrawalBoxMessage}},
    {DiscardItemFromWithdrawalBoxMessage, {DiscardedItemFromWithdrawalBoxMessage}},

    // The clan, whose members hear of one another's changes, too
    {CreateGuildMessage, {CreateGuildMessage, GuildRequestResultMessage}},
    {SendGuildApplicationMessage, {GuildRequestResultMessage}},
    {SendGuildInviteMessage, {GuildRequestResultMessage}},
    {AcceptGuildInviteMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, Unasked},
    {AcceptGuildApplicationMessage, {PlayerJoinedGuildMessage, GuildRequestResultMessage}, Unasked},
    {DeclineGuildApplicationMessage},
    {ClearAllGuildApplicationsMessage, {ClearAllGuildApplicationsMessage}, Unasked},
    {LeaveGuildMessage, {PlayerLeftGuildMessage, GuildLeaderLeftGuildMessage}, Unasked},
    {DeleteGuildMessage, {GuildDeletionResponseMessage, GuildDeletedMessage}, Unasked},
    {AbortGuildDeletionMessage, {AbortGuildDeletionMessage}, Unasked},
    {AttemptToClaimGuildLeadershipMessage, {ClaimGuildLeadershipMessage}, Unasked},
    {KickGuildMemberMessage, {GuildMemberKickedMessage}, Unasked},
    {PromoteGuildMemberMessage, {GuildMemberPromotedMessage}, Unasked, {"PlayerName"}},
    {DemoteGuildMemberMessage, {GuildMemberDemotedMessage}, Unasked, {"PlayerName"}},
    {UpdateGuildVaultAccessMessage, {UpdateGuildVaultAccessMessage}, Unasked, {"Username"}},
    {RequestMemberProfileMessage, {ReceiveMemberProfileMessage}},
    {RequestGuildStateMessage, {ReceiveGuildStateMessage}, Unasked},
    {RequestGuildVaultMessage, {GuildVaultMessage}},
    {SendItemToGuildMessage, {SendItemToGuildMessage}, ToAll, {"ItemId", "ItemAmount"}},
    {WithdrawItemFromGuildMessage, {WithdrawItemFromGuildMessage}, ToAll, {"ItemId", "ItemAmount"}},
    {ProgressDailySkillingQuestMessage, {ProgressDailySkillingQuestMessage}, ToAll, {"ItemId"}},
    {PurchaseGuildHouseMessage, {PurchaseGuildHouseMessage}, Unasked},
    {PurchaseClanUpgradeMessage, {ClanUpgradePurchasedMessage}, Unasked, {"Upgrade"}},
    {RequestGuildBulletinInfoMessage, {GuildBulletinBoardInfoMessage}, Unasked},
    {GuildBulletinBoardInfoMessage, {GuildBulletinBoardEditResponseMessage}},
    {GuildRequestRecruitmentMessageMessage, {GuildRequestRecruitmentMessageMessage}},
    {GuildUpdateRecruitmentStateMessage, {GuildUpdateRecruitmentStateMessage}, Unasked},
    {GuildUpdateStatusMessage, {GuildUpdateStatusMessage}, Unasked},
    {GuildUpdatePrimaryLanguageMessage, {GuildUpdatePrimaryLanguageMessage}, Unasked},
    {GuildUpdateRecruitmentMessageMessage, {GuildUpdateRecruitmentMessageMessage}, Unasked},
    {GuildUpdateMinimumTotalLevelRequirementMessage,
     {GuildUpdateMinimumTotalLevelRequirementMessage},
     Unasked},

    // What a clan does together
    {RequestClanPvmStats, {RequestClanPvmStats}},
    {JoinMinigameMessage},
    {RequestMinigameStateMessage, {ResponseMinigameStateMessage}},
    {InviteClanToEventMessage},
    {JoinClanEventMessage, {JoinClanEventMessage}, ToAll, {"EventType"}},
    {LeaveClanEventMessage, {}, NeverRefused},
    {StartClanEventMessage, {StartClanEventMessage}, Unasked},
    {RequestEndClanEventAutoRunMessage, {EndClanEventAutoRunConfirmationMessage}, Unasked},
    {RequestClanBossInfoMessage, {RequestClanBossInfoMessage}, Plain, {"BossType"}},
    {ClanBossModifierStatesMessage, {ClanBossModifierStatesMessage}, Plain, {"BossType"}},
    {ClanBossPurchaseModifierMessage, {ClanBossPurchaseModifierPurchasedMessage}, ToAll},
    {InviteClanToBossFightMessage},
    {JoinClanBossFightMessage,
     {JoinClanBossFightMessage, JoinClanBossFightMidRunMessage, RecentlyDiedToClanBossMessage},
     ToAll},
    {LeaveClanBossFightMessage, {LeaveClanBossFightMessage}, Unasked},
    {StartClanBossFightMessage, {StartClanBossFightMessage}, Unasked},

    // Raids
    {CreateRaidsLobbyMessage, {CreateRaidsLobbyMessage, RaidsLobbyCreationFailedMessage}},
    {InvitePlayerToRaidsMessage, {InvitePlayerToRaidsMessage}, ToAll},
    {AcceptRaidInvitationMessage, {AcceptRaidInvitationMessage}, Unasked},
    {MarkRaidMemberReadyMessage, {MarkRaidMemberReadyMessage}, ToAll},
    {StartRaidPhaseMessage, {StartRaidMessage}, Unasked},
    {SendApplicationToRaidLobbyMessage,
     {ApplicationToRaidLobbySuccessMessage, ApplicationToRaidLobbyFailedMessage}},
    {AcceptRaidLobbyApplicationMessage, {PlayerJoinedRaidMessage}, Unasked},
    {RequestKickRaidGroupMemberMessage, {ResponseKickRaidGroupMemberMessage}, Unasked},
    {RequestKickBlockRaidGroupMemberMessage, {ResponseKickRaidGroupMemberMessage}, Unasked},
    {RequestOpenReckoningOfTheGodsLobbiesMessage, {ReceiveOpenReckoningOfTheGodsLobbiesMessage}},
    {RequestRaidPlayerStatsMessage, {RaidPlayerStatsMessage}, Plain, {"Username"}},
    {InteractWithRaidVaultItemMessage},
    {RaidPlayerUnequippedItemMessage, {RaidPlayerUnequippedItemMessage}, ToAll, {"ItemId"}},

    // The account
    {QuitTutorialMessage, {}, NeverRefused},
    {SetPlayerSettingMessage, {}, NeverRefused},
    {SelectGameModeMessage, {SelectGameModeMessage}},
    {RegisterPhoneNumberMessage, {InitialPhoneNumberRegistrationSuccessMessage, InvalidPhoneNumberMessage}},
    {VerifyTwoFactorAuthenticationCodeMessage,
     {ConfirmPhoneRegistrationMessage, InvalidAuthCodeSubmittedMessage, LoginDataMessage},
     Unasked},
    {RequestAuthenticationStateMessage, {SendAuthenticationStateMessage}},
    {AdWatchedMessage, {AdBoostReceivedMessage}, Unasked},
    {PauseAdBoostToggleMessage, {PauseAdBoostToggleMessage, DailyExperienceResumeFailedMessage}},
    {DisplayNameChangeMessage, {DisplayNameChangeMessage}},
    {BlockPlayerMessage, {BlockPlayerMessage}, Plain, {"Username"}},
    {UnblockPlayerMessage, {UnblockPlayerMessage}, Plain, {"Username"}},
    {RequestBlockedPlayersMessage, {ReceiveBlockedPlayersMessage}},
    {DonateCurrencyToHolidayEventMessage, {DonateCurrencyToHolidayEventMessage}, Plain, {"Amount"}},
    {PurchaseHolidayCurrencyMessage},
    {ClaimPlayerBankedHolidayExperiencesMessage, {ClaimPlayerBankedHolidayExperiencesMessage}},
    {RequestHolidayEventStatusMessage, {HolidayEventStatusMessage}},
    {RequestTopHolidayDonorsStatusMessage, {TopHolidayDonorsStatusMessage}},
};

/// The client does that by itself, and the server only says no.
const Rule joiningOfPages{ActivateItemMessage};

/// What is left out has its type's default.
Json MemberOf(const Json &message, std::string_view name)
{
    const auto *member = message.as_object().if_contains(name);
    return !member || *member == 0 || *member == "" ? Json() : *member;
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

bool RequestAnswers::Know(MessageType request)
{
    return std::ranges::count(rules, request, &Rule::Request) > 0;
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

bool Rule::MayBeNews(const Json &answer) const
{
    return Is(Unasked) && (Request != StartCombatMessage || !MemberOf(answer, "TeamMemberStats").is_null());
}

bool Rule::Repeats(const Json &answer, const Json &request) const
{
    return std::ranges::all_of(
        Repeated, [&](std::string_view name) { return MemberOf(answer, name) == MemberOf(request, name); });
}
