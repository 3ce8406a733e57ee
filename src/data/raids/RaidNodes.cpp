/*
 * Moves the party through the phases and derives phase numbers and the enemies' boost from the
 * position and the battles fought.
 */
#include "data/raids/RaidNodes.h"

#include <algorithm>

bool RaidNodes::IsPreparation(RaidPhase phase)
{
    return phase == RaidPhase::InitialPreparation || phase == RaidPhase::SubsequentPreparation;
}

void RaidNodes::Advance()
{
    // Must run before the index moves, because the current phase is looked up by index.
    if (GetCurrentPhase() == RaidPhase::Battle)
        ++battlesFought;
    // Stops one past the last node, which keeps the iterator range in GetCurrentPhaseNumber valid.
    index = std::min(index + 1, nodes.size());
}

int RaidNodes::GetCurrentPhaseNumber(RaidPhase phase) const
{
    // The current node is not counted. With initial preparation, battle and subsequent
    // preparation, index 2 gives 0 + 1 + 1 = 2.
    const auto before = std::count(nodes.begin(), nodes.begin() + std::ptrdiff_t(index), phase);
    const bool includesInitialPreparation = index > 0 && phase == RaidPhase::SubsequentPreparation;
    return int(before) + (includesInitialPreparation ? 1 : 0) + 1;
}

int RaidNodes::GetPhaseCount(RaidPhase phase) const
{
    return int(std::ranges::count(nodes, phase));
}

int RaidNodes::GetEnemyOffensiveStatsBoostPercentage(const RaidsLevelInfo &level) const
{
    return GetCurrentPhase() == RaidPhase::Boss ? 0
                                                : battlesFought * level.EnemyPowerScalingPercentagePerBattle;
}
