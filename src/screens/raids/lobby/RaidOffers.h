#pragma once

#include <vector>

#include "messages/PayloadRecords.h"

/// The popups that list raids which the player can join.
namespace RaidOffers
{
/// Opens the list of raid invitations, unless it is empty.
void OpenGroupInvitationsPopup();
/// Shows the lobbies that accept applications, the most recently advertised first.
void SetupOpenRaidLobbies(std::vector<OpenRaidLobby> lobbies, RaidType raidType);
} // namespace RaidOffers
