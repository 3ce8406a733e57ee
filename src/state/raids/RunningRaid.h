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
    double AttackSeconds; ///< Seconds between two attacks of this enemy.
};

/// The state of a raid, from its start to its end. Each raid has its own object.
struct RunningRaid {
    using Member = std::shared_ptr<RaidPlayer>;

    const RaidsLevelInfo &LevelInfo;
    RaidNodes Nodes; ///< The preparations and battles of the raid, in order.
    /// The members in the same order as in the lobby. Some messages identify a member by index. The index
    /// changes when another member leaves.
    std::vector<Member> Players = {};
    RaidVault Vault = {};
    std::vector<RaidEnemy> Enemies = {}; ///< Enemies of the current battle. Empty in the citadel raid.
    std::optional<CitadelFortress> Fortress = {}; ///< Only exists in the citadel raid.
    DateTime StartTime = {};
    DateTime PreparationEnd = {};

    // When the enemies and the players' fortress have last attacked, in seconds of the frame clock
    double LastAttackTimeOfEnemies = 0;
    double LastAttackTimeOfFortress = 0;

    ::RaidType RaidType() const { return LevelInfo.RaidType; }
    bool IsCitadel() const { return Fortress.has_value(); }
    bool IsFighting() const
    {
        return Nodes.GetCurrentPhase() == RaidPhase::Battle || Nodes.GetCurrentPhase() == RaidPhase::Boss;
    }
    int EnemiesDefeated() const;
    int CountPlayersDoing(TaskType activity) const;

    /// Logs an error and returns `nullptr` if the raid has no such member.
    Member Find(std::string_view username) const;
    Member FindByIndex(size_t index) const;
    /// The local player. `nullptr` if the player has just left the raid.
    Member Self() const;
    size_t GetIndexOfLocalPlayer() const;
};
