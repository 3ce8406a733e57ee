#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"

/// Parts of a clan that are sent inside messages.

/// A member of a clan. The player's name is not included, because it is the key in `Guild::AllMembers`.
struct GuildMember {
    GuildRank Rank{};
    bool IsOnline = false;
    bool HasVaultAccess = false; ///< always granted to the leader
    ::GameMode GameMode{};
    DateTime LogoutTime;
};

struct DailyGuildQuest {
    int EntityId = 0; ///< the item to hand in, or the task id of the monster to kill
    int FullAmountRequired = 0;
    int AmountContributed = 0;

    bool IsCompleted() const { return AmountContributed >= FullAmountRequired; }
};
