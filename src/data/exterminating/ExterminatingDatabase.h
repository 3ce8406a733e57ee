#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/PlayerFacts.h"

struct JobTask;

/// A monster that an expert may send the player after.
struct ExterminatingAssignment {
    std::string MonsterName;
    int LevelRequirement = 0;
    int MinAmount = 0;
    int MaxAmount = 0;
    int Weight = 0;
};

struct ExterminatingExpert {
    int Id = 0;
    std::string NameLocKey;
    std::string DescriptionLocKey;
    std::string DifficultyLocKey;
    int HealthLevelRequirement = 0;
    int PointsPerAssignment = 0;
    std::vector<ExterminatingAssignment> Assignments;
};

/// What exterminating points buy.
struct ExterminatingShopUnlockInfo {
    ExterminatingShopUnlockType UnlockType = {};
    bool Repeating = false;
    int Cost = 0;
    bool HasToggle = false;
    std::string NameLocKey;
    std::string DescriptionLocKey;
};

struct ExterminatingInfo {
    std::vector<ExterminatingExpert> ExterminatingExperts;
    std::vector<ExterminatingShopUnlockInfo> ShopUnlocks;
};

/// The exterminating experts with their assignments.
namespace ExterminatingDatabase
{
/// Empty before the first load.
const ::ExterminatingInfo &ExterminatingInfo();

void Initialize(const std::optional<::ExterminatingInfo> &info);

/// The first one for the monster, over all experts in order; null with none.
const ExterminatingAssignment *GetAssignmentByMonsterName(const std::string &name);
/// In percent, at the first expert who knows the monster, or at one expert only.
float GetMonsterAssignmentChance(const std::string &name, std::optional<int> expertId = std::nullopt);
/// Null with none, like the next two.
const ExterminatingExpert *FindExpert(int id);
const ExterminatingShopUnlockInfo *FindShopUnlock(ExterminatingShopUnlockType type);
/// The monster itself, which an assignment only names.
const JobTask *FindMonster(std::string_view name);

/// Some monsters may be fought only by those who have been sent after them.
bool MayFight(const JobTask &monster, const PlayerFacts &player = PlayerFacts::Local());
/// What the kills of an assigned monster teach. The more fight it together, the less each of them learns.
int GetExperience(const JobTask &monster, int kills, int teamSize);
} // namespace ExterminatingDatabase
