#include "screens/combat/group/GroupInvitationUI.h"

#include "screens/combat/group/GroupOffers.h"
#include "state/combat/GroupInvitationManager.h"
#include "ui/popups/Popups.h"

GroupInvitationUI::GroupInvitationUI(Screen *above)
    : HeaderButton(above, "notifications", "group_invitations", GroupOffers::OpenGroupInvitationsPopup),
      invitations(GroupInvitationManager::OnInvited.Subscribe([](const auto &) {
          Popups::ShowLocalizedToast(
              "combat", "combat_invite", {},
              {.onClickAction = GroupOffers::OpenGroupInvitationsPopup, .customAnimationTime = 60});
      }))
{
    KeepFresh([this] { UpdateText(); }, GroupInvitationManager::OnChanged);
}

void GroupInvitationUI::UpdateText()
{
    const auto count = GroupInvitationManager::Instance().ActiveInvitations().size();
    button.SetMarkup(count == 0 ? Markup::Localized("you_have_no_invitations")
                                : Markup::Localized("active_group_invitations", {count}));
    button.SetVisible(count > 0);
    SetBadge(int(count));
}
