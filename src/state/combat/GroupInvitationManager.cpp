#include "state/combat/GroupInvitationManager.h"

#include <algorithm>

#include "messages/CombatMessages.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/player/PlayerData.h"

GroupInvitationManager::GroupInvitationManager()
{
    Subscribe(NetworkEvents::OnReceiveCombatGroupInvitation,
              std::bind_front(&GroupInvitationManager::OnReceiveGroupInvitation, this));
}

void GroupInvitationManager::OnReceiveGroupInvitation(const ReceiveCombatTeamInvitationMessage &message)
{
    const GroupInvitation invitation{message.FromUsername, message.TaskId};
    if (std::ranges::count(invitations, invitation) > 0)
        return;
    std::erase_if(invitations,
                  [&](const auto &older) { return older.FromUsername == invitation.FromUsername; });
    invitations.push_back(invitation);
    OnChanged();
    OnInvited(invitation);
}

void GroupInvitationManager::AcceptInvitation(const GroupInvitation &invitation)
{
    ActivityManager::Join(Activity::GroupLobby, [leader = invitation.FromUsername] {
        NetworkClient::SendAndWait(AcceptCombatTeamInvitationMessage{
            .Username = PlayerData::Instance().Username, .TeamLeaderUsername = leader});
        Instance().ClearInvitations();
    });
}

void GroupInvitationManager::DeclineInvitation(const GroupInvitation &invitation)
{
    std::erase(invitations, GroupInvitation(invitation));
    OnChanged();
}

void GroupInvitationManager::ClearInvitations()
{
    invitations.clear();
    OnChanged();
}
