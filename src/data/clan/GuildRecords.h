#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"

/// The parts of a clan that travel inside messages as they are.

/// His name is the key under which the record is kept.
struct GuildMember {
    GuildRank Rank{};
    bool IsOnline = false;
    bool HasVaultAccess = false; ///< the leader has it without this
    ::GameMode GameMode{};
    DateTime LogoutTime;
};

struct DailyGuildQuest {
    int EntityId = 0; ///< the item to hand in, or the task of the monster to kill
    int FullAmountRequired = 0;
    int AmountContributed = 0;

    bool IsCompleted() const { return AmountContributed >= FullAmountRequired; }
};
