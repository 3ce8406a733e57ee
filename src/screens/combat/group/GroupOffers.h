#pragma once

#include <string>
#include <vector>

struct OpenCombatLobby;

/// Opens the lists of group invitations and of open lobbies.
namespace GroupOffers
{
/// Does nothing if there are no invitations.
void OpenGroupInvitationsPopup();
/// Shows the open lobbies of one zone, newest first. `zoneKey` is the text key of the zone's name and may be
/// empty.
void SetupOpenCombatLobbies(const std::string &zoneKey, std::vector<OpenCombatLobby> lobbies);
} // namespace GroupOffers
