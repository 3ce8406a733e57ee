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
    double AttackSeconds; ///< Seconds between two attacks.
};

/// The state of a running raid. Each raid gets a new object, so that nothing is left over from the previous
/// one.
struct RunningRaid {
    using Member = std::shared_ptr<RaidPlayer>;

    const RaidsLevelInfo &LevelInfo;
    RaidNodes Nodes;
    /// In the order of the lobby. Some messages identify members by index. Indices change when a member
    /// leaves.
    std::vector<Member> Players = {};
    RaidVault Vault = {};
    std::vector<RaidEnemy> Enemies = {}; ///< Enemies of the current battle. Unused in the citadel raid.
    std::optional<CitadelFortress> Fortress = {}; ///< Only in the citadel raid. Includes its enemies.
    DateTime StartTime = {};
    DateTime PreparationEnd = {};

    // Start times of the attack progress bars, in seconds of the frame clock
    double EnemiesSince = 0;
    double CitadelSince = 0;

    ::RaidType RaidType() const { return LevelInfo.RaidType; }
    bool IsCitadel() const { return Fortress.has_value(); }
    bool IsFighting() const
    {
        return Nodes.GetCurrentPhase() == RaidPhase::Battle || Nodes.GetCurrentPhase() == RaidPhase::Boss;
    }
    int EnemiesDefeated() const;
    int CountPlayersDoing(TaskType activity) const;

    /// Logs an error and returns `nullptr` if the party has no such member.
    Member Find(std::string_view username) const;
    Member FindByIndex(size_t place) const;
    /// The local player. `nullptr` only if the player has just left.
    Member Self() const;
    size_t GetIndexOfLocalPlayer() const;
};
