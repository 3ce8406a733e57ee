#pragma once

#include <vector>

#include "messages/PayloadRecords.h"

/// The lists of raids in which the player could take part.
namespace RaidOffers
{
/// Nothing without an invitation.
void OpenGroupInvitationsPopup();
/// The lobby that was opened last comes first.
void SetupOpenRaidLobbies(std::vector<OpenRaidLobby> lobbies, RaidType raidType);
} // namespace RaidOffers
