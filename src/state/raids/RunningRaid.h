#pragma once

#include <memory>

#include "base/DateTime.h"
#include "data/raids/CitadelFortress.h"
#include "data/raids/RaidNodes.h"
#include "data/raids/RaidVault.h"
#include "state/raids/RaidPlayer.h"

struct RaidEnemy {
    const JobTask *Task;
    int Health;
    double AttackSeconds; ///< between two of its attacks
};

/// All that there is of a raid while it runs. The next one begins with another, so nothing can be left over.
struct RunningRaid {
    using Member = std::shared_ptr<RaidPlayer>;

    const RaidsLevelInfo &LevelInfo;
    RaidNodes Nodes;
    /// In the lobby's order. Messages name some of them by their places, which close up when one leaves.
    std::vector<Member> Players = {};
    RaidVault Vault = {};
    std::vector<RaidEnemy> Enemies = {};          ///< of the battle; the citadel's are the fortress's
    std::optional<CitadelFortress> Fortress = {}; ///< only in the citadel's raid
    DateTime StartTime = {};
    DateTime PreparationEnd = {};

    // When the bars of the next attacks began, by the frame clock
    double EnemiesSince = 0;
    double CitadelSince = 0;

    ::RaidType RaidType() const { return LevelInfo.RaidType; }
    bool IsCitadel() const { return Fortress.has_value(); }
    bool IsFighting() const
    {
        return Nodes.GetCurrentPhase() == RaidPhase::Battle || Nodes.GetCurrentPhase() == RaidPhase::Boss;
    }
    int EnemiesDefeated() const;
    int CountWorkingOn(TaskType activity) const;

    /// Null for whom the party lacks, who is logged.
    Member Find(std::string_view username) const;
    Member FindByIndex(size_t place) const;
    /// Null only when he has just left.
    Member Self() const;
    size_t GetIndexOfLocalPlayer() const;
};
