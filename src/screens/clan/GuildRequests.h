#pragma once

#include <string>

/// What the player asks the server to do about clans, with the questions that come first. Nothing changes
/// until the server has answered, and what cannot succeed is not sent. An action that is confirmed when the
/// clan is gone does nothing.
namespace GuildRequests
{
void Create(const std::string &clanName);
/// Opens the clan's recruitment page, where the player can apply.
void FindClan(const std::string &clanName);
/// Tells the player why the clan would refuse him, if it would: the server gives no reason.
bool KeepFromApplying(const std::string &clanName, int minimumTotalLevel);
void Invite(const std::string &username);
/// A leader can only delete his clan.
void Leave();
/// Begins the deletion, or carries it out once its time has come.
void Delete();
void AbortDeletion();
/// Opens what is known of the deletion that the player has begun.
void ViewDeletion();
void Promote(const std::string &username);
void Demote(const std::string &username);
void Kick(const std::string &username);
void ToggleVaultAccess(const std::string &username);

void AnswerApplication(const std::string &applicant);
void ClearAllApplications();
void ViewLogs();

/// Whether the leader has been away for so long that the player may take his seat.
bool CanClaimLeadership();
void ClaimLeadership();
/// The deputies' own button says how long they still have to wait.
void ClaimLeadershipAsDeputy();
} // namespace GuildRequests
