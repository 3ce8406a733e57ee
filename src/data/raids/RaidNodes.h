#pragma once

#include <vector>

#include "data/raids/RaidsDatabases.h"

/// The nodes of a raid, which are its phases in order, and the party's current node.
class RaidNodes
{
public:
    RaidNodes() = default;
    explicit RaidNodes(std::vector<RaidPhase> nodes) : nodes(std::move(nodes)) {}

    const std::vector<RaidPhase> &All() const { return nodes; }
    size_t CurrentNodeIndex() const { return index; }
    /// Returns `None` after the last phase.
    RaidPhase GetCurrentPhase() const { return PhaseAt(index); }
    /// Returns `None` during the last phase.
    RaidPhase GetNextPhase() const { return PhaseAt(index + 1); }
    bool IsPreparation() const { return IsPreparation(GetCurrentPhase()); }
    static bool IsPreparation(RaidPhase phase);

    void Advance();

    /// The number of the current or next phase of this type, starting at 1. The first `SubsequentPreparation`
    /// has number 2, because it follows the initial preparation.
    int GetCurrentPhaseNumber(RaidPhase phase) const;
    int GetPhaseCount(RaidPhase phase) const;
    /// The percentage by which enemies are stronger than in the first battle. Always 0 for the boss.
    int GetEnemyOffensiveStatsBoostPercentage(const RaidsLevelInfo &level) const;

private:
    RaidPhase PhaseAt(size_t nodeIndex) const
    {
        return nodeIndex < nodes.size() ? nodes[nodeIndex] : RaidPhase::None;
    }

    std::vector<RaidPhase> nodes;
    size_t index = 0;
    int battlesFought = 0;
};
