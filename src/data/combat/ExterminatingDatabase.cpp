#include "data/combat/ExterminatingDatabase.h"

#include <algorithm>

#include "base/Log.h"
#include "base/Record.h"

TOLERANT_RECORD(ExterminatingAssignment, MonsterName, LevelRequirement, MinAmount, MaxAmount, Weight)
TOLERANT_RECORD(ExterminatingExpert, Id, NameLocKey, DescriptionLocKey, DifficultyLocKey,
                HealthLevelRequirement, PointsPerAssignment, Assignments)
TOLERANT_RECORD(ExterminatingShopUnlockInfo, UnlockType, Repeating, Cost, HasToggle, NameLocKey,
                DescriptionLocKey)
TOLERANT_RECORD(ExterminatingInfo, ExterminatingExperts, ShopUnlocks)

namespace
{
const ExterminatingInfo empty;
const ExterminatingInfo *loaded = &empty;

const ExterminatingAssignment *FindAssignment(const ExterminatingExpert &expert, const std::string &monster)
{
    const auto found = std::ranges::find(expert.Assignments, monster, &ExterminatingAssignment::MonsterName);
    return found == expert.Assignments.end() ? nullptr : &*found;
}
} // namespace

const ExterminatingInfo &ExterminatingDatabase::ExterminatingInfo()
{
    return *loaded;
}

void ExterminatingDatabase::Initialize(const std::optional<::ExterminatingInfo> &info)
{
    loaded = &info.value();
    Log::Info("Loaded ExterminatingInfo for " + std::to_string(loaded->ExterminatingExperts.size()) +
              " masters and " + std::to_string(loaded->ShopUnlocks.size()) + " shop unlocks.");
}

const ExterminatingAssignment *ExterminatingDatabase::GetAssignmentByMonsterName(const std::string &name)
{
    for (const auto &expert : loaded->ExterminatingExperts)
        if (const auto *assignment = FindAssignment(expert, name))
            return assignment;
    return nullptr;
}

float ExterminatingDatabase::GetMonsterAssignmentChance(const std::string &name, std::optional<int> expertId)
{
    for (const auto &expert : loaded->ExterminatingExperts) {
        const auto *assignment =
            expert.Id == expertId.value_or(expert.Id) ? FindAssignment(expert, name) : nullptr;
        if (!assignment)
            continue;
        int sum = 0;
        for (const auto &other : expert.Assignments)
            sum += other.Weight;
        return sum == 0 ? 0 : float(assignment->Weight) / float(sum) * 100;
    }
    return 0;
}
