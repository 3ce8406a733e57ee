#include "state/raids/RaidInvitationManager.h"

#include "messages/RaidMessages.h"
#include "session/NetworkClient.h"
#include "state/ActivityManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

RaidInvitationManager::RaidInvitationManager()
{
    Subscribe(NetworkEvents::OnPlayerInvitedToRaids,
              std::bind_front(&RaidInvitationManager::OnPlayerInvitedToRaids, this));
    Subscribe(NetworkEvents::OnLocalPlayerJoinedRaid,
              std::bind_front(&RaidInvitationManager::OnLocalPlayerJoinedRaid, this));
    Subscribe(NetworkEvents::OnAttemptedToAcceptExpiredRaidInvitation,
              [this] { OnTriedToAcceptExpiredInvitation(); });
}

/// Handles a new invitation. For an invitation that the local player has sent, the server sends the same
/// message as a confirmation, with the player's own name.
void RaidInvitationManager::OnPlayerInvitedToRaids(const std::string &inviter, RaidType type)
{
    if (PlayerData::IsOwnName(inviter))
        return Popups::ShowLocalizedToast("raid", "guild_invitation_sent");
    invitations.Remove(inviter);
    invitations.Add(inviter, type);
    OnChanged();
    OnInvited(inviter);
}

void RaidInvitationManager::AcceptInvitation(const std::string &inviter)
{
    ActivityManager::Join(Activity::RaidLobby, [inviter] {
        Instance().acceptedInviter = inviter;
        NetworkClient::SendData(AcceptRaidInvitationMessage{.Username = inviter});
    });
}

void RaidInvitationManager::DeclineInvitation(const std::string &inviter)
{
    NetworkClient::SendData(RaidDeclineInvitationMessage{.InvitingPlayerName = inviter});
    DeleteInvitation(inviter);
}

/// Removes an invitation. Copies the name first, because `inviter` can be a reference to the name in the
/// removed entry.
void RaidInvitationManager::DeleteInvitation(const std::string &inviter)
{
    if (invitations.Remove(std::string(inviter)))
        OnChanged();
}

void RaidInvitationManager::OnLocalPlayerJoinedRaid(const AcceptRaidInvitationMessage &message)
{
    if (PlayerData::IsOwnName(message.Username) && message.ExistingPlayers &&
        !message.ExistingPlayers->empty())
        DeleteInvitation(message.ExistingPlayers->front().Username);
}

void RaidInvitationManager::OnTriedToAcceptExpiredInvitation()
{
    Popups::ShowLocalized("invitation_has_expired", {}, {.Kind = MessageKind::Invitation});
    DeleteInvitation(acceptedInviter);
}
