#include "state/RegisterMessageHandlers.h"

#include "data/items/ItemDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/combat/CombatTeamManager.h"
#include "state/combat/FightManager.h"
#include "state/party/KickReport.h"
#include "state/player/PlayerData.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

using MessageHandlers::AddEvent;

namespace
{
void UseKey(const UseBossKeyMessage &message)
{
    constexpr int summonsOfKronos = 691;
    if (message.SaveKey) {
        Popups::ShowLocalizedToast("clan", "yoink_upgrade_triggered", {}, {.customAnimationTime = 10});
    } else {
        PlayerData::Instance().Inventory.RemoveItem(ItemDatabase::GetItem(message.ItemId), 1);
        if (message.ItemId == summonsOfKronos)
            Popups::ShowLocalizedToast("combat", "kronos_scroll_used");
    }
    NetworkEvents::OnUsedBossKey(message);
}

void ShowNewMember(const InformExistingMembersOfNewGroupMemberMessage &message)
{
    if (const auto &name = message.NewMember.Username; !PlayerData::IsOwnName(name))
        Popups::ShowLocalizedToast("group_update", "player_joined_group", {name});
    NetworkEvents::OnPlayerJoinedOurGroup(message);
}

/// Shows whether an invitation to the player's group was sent. The name of the response code is the text key
/// of the error.
void ShowInvitationResult(const CombatGroupJoinResponseMessage &message)
{
    NetworkEvents::OnGroupJoinResponseReceived(message);
    Popups::HideLoading();
    const auto reason = MembersOf<GroupInvitationResponse>().Name(int(message.Response));
    const auto invitation = Requests::GetAnsweredRequest<SendCombatTeamInvitationMessage>();
    const bool isForClan =
        invitation && CombatTeamManager::Instance().TakeClanInvitation(invitation->ToUsername);
    if (message.Response == GroupInvitationResponse::success)
        Popups::ShowLocalizedToast("group_update", "invitation_sent_title");
    else if (!isForClan) // No error after inviting the whole clan: some members are always busy.
        Popups::ShowError(reason.empty() ? "generic_failure" : reason);
}

void RegisterFightEvents()
{
    AddEvent(NetworkEvents::OnStartCombat);
    AddEvent(NetworkEvents::OnPlayerHitsEnemy);
    AddEvent(NetworkEvents::OnEnemyHitsPlayer);
    AddEvent(NetworkEvents::OnEndCombat);
    AddEvent(NetworkEvents::OnItemSpecialEffectsActivated,
             &ItemSpecialEffectActivatedMessage::AppliedEffects);
    MessageHandlers::AddResponseHandler<PvmStatsMessage>(
        [](const auto &message) { NetworkEvents::OnPvmStatsReceived(message); });
    AddEvent(NetworkEvents::OnKronosExtraLootTriggered);
    AddEvent(NetworkEvents::OnYoinkUpgradeProc);
}

void RegisterGroupEvents()
{
    AddEvent(NetworkEvents::OnReceiveCombatGroupInvitation);
    AddEvent(NetworkEvents::OnPlayerLeftLobby, &PlayerLeftCombatLobbyMessage::Username);
    AddEvent(NetworkEvents::OnPlayerIsReadyForCombat, &ReadyForCombatMessage::Username);
    AddEvent(NetworkEvents::OnPlayerSentEmoji);
    AddEvent(NetworkEvents::OnGroupMemberStatsUpdated);
    AddEvent(NetworkEvents::OnGroupMemberEquipmentChanged);
    AddEvent(NetworkEvents::OnItemSpecialEffectsActivatedGroup,
             &ItemSpecialEffectActivatedGroupMessage::PlayerId,
             &ItemSpecialEffectActivatedGroupMessage::AppliedEffects);
    AddEvent(NetworkEvents::OnGroupMemberConsumedFood);
    AddEvent(NetworkEvents::OnGroupCombatMemberDied, &GroupCombatMemberDiedMessage::MemberId);
    AddEvent(NetworkEvents::OnPlayerLeftCombatGroup);
    AddEvent(NetworkEvents::OnGroupMemberChangedProtection);
    AddEvent(NetworkEvents::OnReceiveApplicationToCombatLobby);
    AddEvent(NetworkEvents::OnOpenCombatLobbiesReceived);
    MessageHandlers::AddResponseHandler<ReceiveCombatGroupMemberProfileMessage>(
        [](const auto &profile) { NetworkEvents::OnCombatGroupMemberProfileReceived(profile); });
}
} // namespace

void RegisterCombatHandlers()
{
    RegisterFightEvents();
    RegisterGroupEvents();
    MessageHandlers::Add<UseBossKeyMessage>(UseKey);
    MessageHandlers::Add<EndBossRunMessage>([](const auto &) { FightManager::Instance().OnBossRunEnds(); });
    MessageHandlers::Add<InformNewMemberOfExistinGroupMembersMessage>([](const auto &message) {
        PopupManager::Instance().ClosePopupIfActive(HardPopup::OpenLobbiesPopup);
        NetworkEvents::OnJoinedExistingGroup(message);
    });
    MessageHandlers::Add<InformExistingMembersOfNewGroupMemberMessage>(ShowNewMember);
    MessageHandlers::AddResponseHandler<CombatGroupJoinResponseMessage>(ShowInvitationResult);
    MessageHandlers::Add<ApplicationToCombatLobbyResultMessage>([](const auto &message) {
        if (message.Success)
            Popups::ShowSuccess("application_to_party_success");
        else
            Popups::ShowError("application_to_party_fail");
    });
    MessageHandlers::AddResponseHandler<ResponseKickCombatGroupMemberMessage>([](const auto &message) {
        const bool hasUncollectedLoot = message.Success && PlayerData::IsOwnName(message.MemberUsername) &&
                                        !FightManager::Instance().Loot.CanLootAllItems();
        if (message.Success)
            NetworkEvents::OnPlayerKickedFromGroupCombat(message.MemberUsername);
        if (hasUncollectedLoot) // A popup already lists the loot that did not fit into the inventory.
            return Popups::ShowLocalizedToast("combat", "you_were_kicked_from_group");
        // Shown last, so that this message is on top of the popups that open when the fight ends.
        ReportKick(message.MemberUsername, message.Success, HardPopup::CombatGroupMemberPopup);
    });
}
