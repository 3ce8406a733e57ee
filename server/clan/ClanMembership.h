#pragma once

#include "messages/PayloadRecords.h"

struct Guild;

/// What a player has to do with clans.
struct ClanMembership {
    int AccumulatedCredits = 0; ///< earned for the clan since he joined
    DateTime JoinDate;
    std::vector<GuildInvitation> Invitations; ///< while he has no clan
    std::string Farewell; ///< only in older saves: now one of the messages that `RewardDelivery` keeps
    /// Not saved: the `Clans` know their members.
    ::Guild *Guild = nullptr;
};
