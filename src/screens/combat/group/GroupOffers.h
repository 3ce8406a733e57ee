#pragma once

#include <string>
#include <vector>

struct OpenCombatLobby;

/// Opens the lists of group invitations and of open lobbies.
namespace GroupOffers
{
/// Opens the list of group invitations, unless it is empty.
void OpenGroupInvitationsPopup();
/// Sets up and opens the popup that lists the zone's open lobbies, newest first. `zoneKey` is the
/// localization key of the zone's name and may be empty.
void SetupOpenCombatLobbies(const std::string &zoneKey, std::vector<OpenCombatLobby> lobbies);
} // namespace GroupOffers
