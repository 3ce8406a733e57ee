#include "screens/combat/group/GroupInvitationUI.h"

#include "screens/combat/group/GroupOffers.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "state/combat/GroupInvitationManager.h"
#include "ui/popups/Popups.h"

GroupInvitationUI::GroupInvitationUI(ViewModel *parent)
    : HeaderButton(parent, "notifications", "group_invitations", GroupOffers::OpenGroupInvitationsPopup),
      invitations(GroupInvitationManager::OnInvited.Subscribe([](const auto &) {
          Popups::ShowLocalizedToast(
              "combat", "combat_invite", {},
              {.onClickAction = GroupOffers::OpenGroupInvitationsPopup, .customAnimationTime = 60});
      }))
{
    KeepFresh(
        [this] {
            GroupInvitationsPopup::ShowCount(*this,
                                             GroupInvitationManager::Instance().ActiveInvitations().size());
        },
        GroupInvitationManager::OnChanged);
}
