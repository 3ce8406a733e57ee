#include "screens/combat/group/GroupInvitationUI.h"

#include "screens/combat/group/GroupOffers.h"
#include "state/combat/GroupInvitationManager.h"
#include "ui/popups/Popups.h"

namespace
{
/// Over the open list it would only cover the buttons.
bool IsUnseen()
{
    return GroupInvitationManager::Exists() &&
           !GroupInvitationManager::Instance().ActiveInvitations().empty() &&
           !PopupManager::Instance().PopupIsActive(HardPopup::GroupInvitationsPopup);
}
} // namespace

GroupInvitationUI::GroupInvitationUI(Screen *above)
    : HeaderButton(above, "notifications", "group_invitations", GroupOffers::OpenGroupInvitationsPopup),
      invitations(GroupInvitationManager::OnInvited.Subscribe([](const auto &) {
          Popups::ShowLocalizedToast("combat", "combat_invite", {},
                                     {.onClickAction = GroupOffers::OpenGroupInvitationsPopup,
                                      .customAnimationTime = 60,
                                      .isNeeded = IsUnseen});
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
    Popups::DropNeedlessToasts();
}
