#pragma once

#include <vector>

#include "messages/PayloadRecords.h"

/// The popups that list raids which the player can join.
namespace RaidOffers
{
/// Opens the popup that lists the player's invitations to raids, unless there are none.
void OpenGroupInvitationsPopup();
/// Sets up and opens the list of lobbies that accept applications, the most recently advertised first.
void SetupOpenRaidLobbies(std::vector<OpenRaidLobby> lobbies, RaidType raidType);
} // namespace RaidOffers
