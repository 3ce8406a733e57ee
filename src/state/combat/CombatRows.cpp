#include "state/combat/CombatRows.h"

#include "data/items/ItemDatabase.h"
#include "messages/CombatMessages.h"
#include "messages/ItemMessages.h"
#include "messages/TaskMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/party/KickReport.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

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

void AnnounceMember(const InformExistingMembersOfNewGroupMemberMessage &message)
{
    if (const auto &name = message.NewMember.Username; name != PlayerData::Instance().Username)
        Popups::ShowLocalizedToast("group_update", "player_joined_group", {name});
    NetworkEvents::OnPlayerJoinedOurGroup(message);
}

/// The names of the reasons are text keys. One that this client does not know reads as the last.
void ReportInvitation(const CombatGroupJoinResponseMessage &message)
{
    NetworkEvents::OnGroupJoinResponseReceived(message);
    Popups::HideLoading();
    const auto reason = MembersOf<GroupInvitationResponse>().Name(int(message.Response));
    if (message.Response == GroupInvitationResponse::success)
        Popups::ShowLocalizedToast("group_update", "invitation_sent_title");
    else
        Popups::ShowLocalized(reason.empty() ? "generic_failure" : reason);
}

PlayerExterminating &Exterminating()
{
    return PlayerData::Instance().Exterminating;
}

void ReceiveAssignment(const ReceiveExterminatingAssignmentMessage &message)
{
    if (!message.Assignment)
        return Log::Error("The server sent an exterminating assignment without a monster");
    Exterminating().SetCurrentAssignment(message.Assignment, message.StartCombat);
    NetworkEvents::OnExterminatingAssignmentReceived(message);
}
} // namespace

void RegisterCombatRows()
{
    MessageRows::Add<UseBossKeyMessage>(UseKey);
    MessageRows::Add<EndBossRunMessage>(
        [](const auto &) { Popups::ShowLocalizedToast("combat", "combat_run_will_end"); });
    MessageRows::Add<InformNewMemberOfExistinGroupMembersMessage>([](const auto &message) {
        // A message goes as with a change of tabs: it may still say that the leader has his request.
        for (const auto popup : {HardPopup::OpenLobbiesPopup, HardPopup::GenericPopup})
            PopupManager::Instance().ClosePopupIfActive(popup);
        NetworkEvents::OnJoinedExistingGroup(message);
    });
    MessageRows::Add<InformExistingMembersOfNewGroupMemberMessage>(AnnounceMember);
    MessageRows::Add<CombatGroupJoinResponseMessage>(ReportInvitation);
    MessageRows::Add<ApplicationToCombatLobbyResultMessage>([](const auto &message) {
        Popups::ShowLocalized(message.Success ? "application_to_party_success" : "application_to_party_fail");
    });
    MessageRows::Add<ResponseKickCombatGroupMemberMessage>([](const auto &message) {
        if (ReportKick(message.MemberUsername, message.Success, HardPopup::CombatGroupMemberPopup))
            NetworkEvents::OnPlayerKickedFromGroupCombat(message.MemberUsername);
    });
    MessageRows::AddAnswer<ReceiveExterminatingAssignmentMessage>(ReceiveAssignment);
    MessageRows::Add<CompleteExterminatingAssignmentMessage>(
        [](const auto &message) { Exterminating().CompleteAssignment(message); });
    MessageRows::Add<BuyExterminatingUnlockMessage>(
        [](const auto &message) { Exterminating().ProcessPurchase(message.UnlockType); });
}
