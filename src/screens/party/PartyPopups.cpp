#include "screens/party/PartyPopups.h"

#include "messages/CombatMessages.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "session/MessageRows.h"
#include "ui/popups/Popups.h"

void RegisterPartyPopups(PopupManager &popups)
{
    popups.Register<CombatGroupMemberPopup>();
    MessageRows::Add<ReceiveCombatGroupMemberProfileMessage>([](const auto &profile) {
        Popups::HideLoading();
        Popups::Open<CombatGroupMemberPopup>(profile.MemberUsername, profile.EquippedItems,
                                             profile.CombatSkillLevels);
    });
}
