#include "data/combat/CombatZones.h"

#include <algorithm>

#include "data/skilling/TaskDatabase.h"

std::vector<std::string> CombatZones::GetNameKeys()
{
    std::vector<std::string> names;
    if (const auto *monsters = TaskDatabase::Tasks.Find(TaskType::Combat))
        for (const auto &[taskId, monster] : *monsters)
            if (const auto &zone = monster->IdentifiableType;
                !monster->Disabled && !zone.empty() && std::ranges::count(names, zone) == 0)
                names.push_back(zone);
    return names;
}
