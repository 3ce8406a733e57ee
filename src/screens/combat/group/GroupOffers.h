#pragma once

#include <string>
#include <vector>

struct OpenCombatLobby;

/// The lists of groups that the player could fight in.
namespace GroupOffers
{
/// Nothing without an invitation.
void OpenGroupInvitationsPopup();
/// Of one zone, whose name may be empty. The lobby that was opened last comes first.
void SetupOpenCombatLobbies(const std::string &zoneKey, std::vector<OpenCombatLobby> lobbies);
} // namespace GroupOffers
