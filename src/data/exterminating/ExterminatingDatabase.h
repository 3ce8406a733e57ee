#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/PlayerFacts.h"

struct JobTask;

/// A monster that an exterminating expert can assign to a player, with the range for the number of kills.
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

/// An unlock that players buy with exterminating points.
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

/// The experts who assign monsters to players, and what exterminating points can buy.
namespace ExterminatingDatabase
{
/// Empty before the game data is loaded.
const ::ExterminatingInfo &ExterminatingInfo();

void Initialize(const std::optional<::ExterminatingInfo> &info);

/// Returns the first assignment for the monster in the experts' lists; `nullptr` if there is none.
const ExterminatingAssignment *GetAssignmentByMonsterName(const std::string &name);
/// The probability that an expert assigns the monster, in percent. Without `expertId`, uses the first expert
/// who assigns it.
float GetMonsterAssignmentChance(const std::string &name, std::optional<int> expertId = std::nullopt);
/// Returns `nullptr` if there is no such expert.
const ExterminatingExpert *FindExpert(int id);
const ExterminatingShopUnlockInfo *FindShopUnlock(ExterminatingShopUnlockType type);
/// Finds a monster by the name that assignments contain. Returns `nullptr` if there is none.
const JobTask *FindMonster(std::string_view name);

/// False if the monster requires an exterminating assignment that the player does not have.
bool MayFight(const JobTask &monster, const PlayerFacts &player = PlayerFacts::Local());
/// The experience for killing an assigned monster. Members of larger teams get less each.
int GetExperience(const JobTask &monster, int kills, int teamSize);
} // namespace ExterminatingDatabase
