#include "screens/party/PartyPopups.h"

#include "messages/CombatMessages.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "screens/party/GroupApplicationsPopup.h"
#include "screens/party/GroupInvitationsPopup.h"
#include "screens/party/OpenLobbiesPopup.h"
#include "session/MessageRows.h"
#include "ui/popups/Popups.h"

void RegisterPartyPopups(PopupManager &popups)
{
    popups
        .Register<CombatGroupMemberPopup, GroupApplicationsPopup, GroupInvitationsPopup, OpenLobbiesPopup>();
    MessageRows::AddAnswer<ReceiveCombatGroupMemberProfileMessage>([](const auto &profile) {
        Popups::Open<CombatGroupMemberPopup>(profile.MemberUsername, profile.EquippedItems,
                                             profile.CombatSkillLevels);
    });
}
