#pragma once

#include <string>

/// Sends the player's requests about clans, after confirmation dialogs where needed. Requests that cannot
/// succeed are not sent, and the clan changes only when the server has responded. If the player has left the
/// clan before confirming, nothing is sent.
namespace GuildRequests
{
void Create(const std::string &clanName);
/// Opens the clan's recruitment page, where the player can apply.
void FindClan(const std::string &clanName);
/// Returns true, after showing an error, if the player cannot apply to the clan. The server would reject the
/// application without a reason.
bool ShowErrorIfCannotApply(const std::string &clanName, int minimumTotalLevel);
void Invite(const std::string &username);
/// For the leader, this deletes the clan.
void Leave();
/// Starts the deletion of the clan, or completes it after the waiting time.
void Delete();
void AbortDeletion();
/// Opens the state of the pending deletion.
void ViewDeletion();
void Promote(const std::string &username);
void Demote(const std::string &username);
void Kick(const std::string &username);
void ToggleVaultAccess(const std::string &username);

void AnswerApplication(const std::string &applicant);
void ClearAllApplications();
void ViewLogs();

/// Returns true if the leader has been offline long enough for the player to take over the leadership.
bool CanClaimLeadership();
void ClaimLeadership();
/// Shows an error with the waiting time if the leader has not been offline long enough.
void ClaimLeadershipAsDeputy();
} // namespace GuildRequests
