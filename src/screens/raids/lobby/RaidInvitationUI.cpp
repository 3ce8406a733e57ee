/*
 * Announces raid invitations in two ways: with a header button whose count follows the invitation
 * manager, and with a toast for each new one. The button opens the list of invitations, while a
 * click on the toast can accept directly.
 */
#include "screens/raids/lobby/RaidInvitationUI.h"

#include "screens/party/GroupInvitationsPopup.h"
#include "screens/raids/lobby/RaidOffers.h"
#include "state/combat/CombatStateManager.h"
#include "state/raids/RaidInvitationManager.h"
#include "state/raids/RaidsLobbyManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Accepts the invitation. If the player would have to leave a fight or a party for it, opens the list of
/// invitations instead.
void OnToastClicked(const std::string &inviter)
{
    // Checked at the click, not when the toast appears, because the player may have entered a
    // fight or a party since.
    if (CombatStateManager::Instance().IsInCombat() || RaidsLobbyManager::IsInRaidParty())
        RaidOffers::OpenGroupInvitationsPopup();
    else
        RaidInvitationManager::Instance().AcceptInvitation(inviter);
}
} // namespace

RaidInvitationUI::RaidInvitationUI(ViewModel *parent)
    : HeaderButton(parent, "notifications", "group_invitations", RaidOffers::OpenGroupInvitationsPopup),
      invitations(RaidInvitationManager::OnInvited.Subscribe([](const std::string &inviter) {
          // The click action holds its own copy of the name, as the click comes after this call
          // has returned.
          Popups::ShowLocalizedToast(
              "raid", "invited_to_raids_by_player", {inviter},
              {.onClickAction = [inviter] { OnToastClicked(inviter); }, .customAnimationTime = 20});
      }))
{
    KeepFresh(
        [this] {
            GroupInvitationsPopup::ShowCount(
                *this, RaidInvitationManager::Instance().InvitationsByPlayersToRaids().Size());
        },
        RaidInvitationManager::OnChanged);
}
