#include "screens/combat/group/GroupInvitationUI.h"

#include "screens/combat/group/GroupOffers.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "state/combat/GroupInvitationManager.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Returns true if the toast for new invitations is needed. While the list of invitations is open, the toast
/// would cover its buttons.
bool IsToastNeeded()
{
    return GroupInvitationManager::Exists() &&
           !GroupInvitationManager::Instance().ActiveInvitations().empty() &&
           !PopupManager::Instance().PopupIsActive(HardPopup::GroupInvitationsPopup);
}
} // namespace

GroupInvitationUI::GroupInvitationUI(ViewModel *parent)
    : HeaderButton(parent, "notifications", "group_invitations", GroupOffers::OpenGroupInvitationsPopup),
      invitations(GroupInvitationManager::OnInvited.Subscribe([](const auto &) {
          Popups::ShowLocalizedToast("combat", "combat_invite", {},
                                     {.onClickAction = GroupOffers::OpenGroupInvitationsPopup,
                                      .customAnimationTime = 60,
                                      .isNeeded = IsToastNeeded});
      }))
{
    KeepFresh(
        [this] {
            GroupInvitationsPopup::ShowCount(*this,
                                             GroupInvitationManager::Instance().ActiveInvitations().size());
        },
        GroupInvitationManager::OnChanged);
}
