#include "server/clanevents/EventReward.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
constexpr double ExperienceForEachLevel = 100;
constexpr double MostItems = 60;

/// The best thing that he can make or gather with that skill.
const JobTask *FindBestTask(Skill skill, const Player &player)
{
    const JobTask *best = nullptr;
    const auto type = SkillManager::TryGetTaskTypeBySkill(skill);
    if (type)
        TaskDatabase::FindTaskIf(*type, [&](const JobTask &task) {
            if (!task.Disabled && task.GetProduct() && task.IsUnlocked(player) &&
                (!best || task.LevelRequirement > best->LevelRequirement))
                best = &task;
            return false;
        });
    return best;
}
} // namespace

EventReward EventReward::Of(const ClanEvent &event, const ClanEvent::Member &member)
{
    const double part = ClanEventRules::CalculateRewardPotential(float(member.Progress)) / 100;
    const int boost =
        SettingsDatabase::SharedSettings().ExperienceBoostPercentagePerDailyGatheringEventParticipant *
        int(event.Members().size());
    const int level = member.Player->GetLevel(event.Skill);
    EventReward reward{.Experience = int(part * level * ExperienceForEachLevel * (100 + boost) / 100)};
    const auto *task = FindBestTask(event.Skill, *member.Player);
    if (const int amount = int(part * MostItems); task && amount > 0)
        reward.Items = {task->ItemReward, amount};
    return reward;
}
