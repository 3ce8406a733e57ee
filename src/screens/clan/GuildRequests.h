#pragma once

#include <string>

/// Sends the player's requests about clans, some of them after a confirmation. Requests that the server would
/// reject are not sent. The clan changes only when the server has responded.
namespace GuildRequests
{
void Create(const std::string &clanName);
/// Opens the clan's recruitment page, where the player can apply.
void OpenRecruitmentPage(const std::string &clanName);
/// Shows an error and returns true if the player cannot apply to the clan. The server would reject the
/// application, but not send the reason.
bool ShowErrorIfCannotApply(const std::string &clanName, int minimumTotalLevel);
void Invite(const std::string &username);
/// Leaves the clan. If the player is the leader, deletes the clan instead.
void Leave();
/// Starts the deletion of the clan, or completes it after the waiting time.
void Delete();
void AbortDeletion();
/// Opens a popup with the time until the clan can be deleted.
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
/// Requests the leadership. Must only be called if `CanClaimLeadership` returns true.
void ClaimLeadership();
/// Requests the leadership if the player is a deputy. Shows an error with the waiting time if the leader has
/// not been offline long enough.
void ClaimLeadershipAsDeputy();
} // namespace GuildRequests
