#pragma once

#include <vector>

#include "data/raids/RaidsDatabases.h"

/// The way through a raid, and how far the party has come.
class RaidNodes
{
public:
    RaidNodes() = default;
    explicit RaidNodes(std::vector<RaidPhase> nodes) : nodes(std::move(nodes)) {}

    const std::vector<RaidPhase> &All() const { return nodes; }
    size_t CurrentNodeIndex() const { return index; }
    /// `None` past the last one.
    RaidPhase GetCurrentPhase() const { return PhaseAt(index); }
    /// `None` on the last one.
    RaidPhase GetNextPhase() const { return PhaseAt(index + 1); }
    bool IsPreparation() const { return IsPreparation(GetCurrentPhase()); }
    static bool IsPreparation(RaidPhase phase);

    void Advance();

    /// The how many-th of its kind the party is in, or goes to next. The first preparation counts with the
    /// later ones.
    int GetCurrentPhaseNumber(RaidPhase phase) const;
    int GetPhaseCount(RaidPhase phase) const;
    /// By how many percent the enemies are stronger than at first. The boss is what he is.
    int GetEnemyOffensiveStatsBoostPercentage(const RaidsLevelInfo &level) const;

private:
    RaidPhase PhaseAt(size_t place) const { return place < nodes.size() ? nodes[place] : RaidPhase::None; }

    std::vector<RaidPhase> nodes;
    size_t index = 0;
    int battlesFought = 0;
};
