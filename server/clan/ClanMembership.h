#pragma once

#include "messages/PayloadRecords.h"

struct Guild;

/// A player's membership in a clan, and invitations to clans.
struct ClanMembership {
    int AccumulatedCredits = 0; ///< earned for the current clan
    DateTime JoinDate;
    std::vector<GuildInvitation> Invitations; ///< only while the player has no clan
    /// `nullptr` without a clan. Not saved, because `Clans` sets it at startup.
    ::Guild *Guild = nullptr;
};
