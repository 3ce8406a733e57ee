/*
 * Answers which expert assigns a monster, how likely that is, which unlocks exist and how much
 * experience kills give. Initialize points `loaded` at the caller's object without copying it, so
 * that object must outlive the lookups and the pointers they return. Monster data comes from
 * TaskDatabase instead and is matched by name.
 */
#include "data/exterminating/ExterminatingDatabase.h"

#include <algorithm>
#include <cmath>

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "base/Record.h"
#include "data/skilling/TaskDatabase.h"

TOLERANT_RECORD(ExterminatingAssignment, MonsterName, LevelRequirement, MinAmount, MaxAmount, Weight)
TOLERANT_RECORD(ExterminatingExpert, Id, NameLocKey, DescriptionLocKey, DifficultyLocKey,
                HealthLevelRequirement, PointsPerAssignment, Assignments)
TOLERANT_RECORD(ExterminatingShopUnlockInfo, UnlockType, Repeating, Cost, HasToggle, NameLocKey,
                DescriptionLocKey)
TOLERANT_RECORD(ExterminatingInfo, ExterminatingExperts, ShopUnlocks)

namespace
{
// Before Initialize runs, searches go through these empty lists and find nothing, so `loaded`
// needs no null check.
const ExterminatingInfo empty;
const ExterminatingInfo *loaded = &empty;

/// Returns the first entry whose `member` equals `value`, or `nullptr` if there is none.
template<class Entry, class Value>
const Entry *Find(const std::vector<Entry> &entries, Value Entry::*member, const Value &value)
{
    const auto found = std::ranges::find(entries, value, member);
    return found == entries.end() ? nullptr : &*found;
}

const ExterminatingAssignment *FindAssignment(const ExterminatingExpert &expert, const std::string &monster)
{
    return Find(expert.Assignments, &ExterminatingAssignment::MonsterName, monster);
}
} // namespace

const ExterminatingInfo &ExterminatingDatabase::ExterminatingInfo()
{
    return *loaded;
}

void ExterminatingDatabase::Initialize(const std::optional<::ExterminatingInfo> &info)
{
    // If `info` is empty, `value()` throws before the assignment, and the previous data stays in
    // use.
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
        // Without `expertId`, `value_or` yields the expert's own id, so the comparison holds for
        // each expert in turn.
        const auto *assignment =
            expert.Id == expertId.value_or(expert.Id) ? FindAssignment(expert, name) : nullptr;
        if (!assignment)
            continue;
        int sum = 0;
        for (const auto &other : expert.Assignments)
            sum += other.Weight;
        // Weights 5, 10 and 25 add up to 40, so the monster with weight 10 has a chance of 25
        // percent. The check for 0 prevents a division by zero.
        return sum == 0 ? 0 : float(assignment->Weight) / float(sum) * 100;
    }
    return 0;
}

const ExterminatingExpert *ExterminatingDatabase::FindExpert(int id)
{
    return Find(loaded->ExterminatingExperts, &ExterminatingExpert::Id, id);
}

const ExterminatingShopUnlockInfo *ExterminatingDatabase::FindShopUnlock(ExterminatingShopUnlockType type)
{
    return Find(loaded->ShopUnlocks, &ExterminatingShopUnlockInfo::UnlockType, type);
}

const JobTask *ExterminatingDatabase::FindMonster(std::string_view name)
{
    return TaskDatabase::FindTaskIf(TaskType::Combat,
                                    [name](const JobTask &monster) { return monster.Name == name; });
}

bool ExterminatingDatabase::MayFight(const JobTask &monster, const PlayerFacts &player)
{
    return !monster.RequireExterminatingTask || player.EnemyIsAssigned(monster.Name);
}

/// Uses double precision like the server. In single precision, some results that end in .5 would be rounded
/// differently.
int ExterminatingDatabase::GetExperience(const JobTask &monster, int kills, int teamSize)
{
    // Each further member multiplies the share by 0.6: 1 alone, 0.6 for two, 0.36 for three. From
    // seven members on, the minimum of 0.05 applies, as 0.6 to the power of 6 is about 0.047. Team
    // sizes below 1 count as 1.
    const double share = std::max(std::pow(0.6, std::max(teamSize, 1) - 1), 0.05);
    // Rounding comes after the multiplication by `kills`, so that fractions of single kills add
    // up.
    return NumericExtensions::RoundToInt(monster.EnemyHealth * 0.5 * share * kills);
}
