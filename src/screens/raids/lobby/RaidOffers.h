#pragma once

#include <vector>

#include "messages/PayloadRecords.h"

/// The popups that list raids which the player can join.
namespace RaidOffers
{
/// Does nothing if there are no invitations.
void OpenGroupInvitationsPopup();
/// Shows the lobbies that accept applications, the most recently advertised first.
void SetupOpenRaidLobbies(std::vector<OpenRaidLobby> lobbies, RaidType raidType);
} // namespace RaidOffers
