#include "server/clanevents/EventReward.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/player/BoostManager.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
/// What a player could have achieved with one task during the event.
struct TaskResult {
    const JobTask *Task = nullptr;
    double Cycles = 0;
    double Experience = 0;
};

/// Returns the task that would have given the player the most experience, among those that produce items.
TaskResult FindBestTask(Skill skill, const Player &player, double minutes)
{
    TaskResult best;
    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks) {
            if (task->Skill != skill || task->Disabled || task->BaseTime <= 0 || !task->GetProduct() ||
                !task->IsUnlocked(player))
                continue;
            const double cycles = minutes * 60'000 / BoostManager::GetTaskTimeWithModifiers(*task, player);
            const double experience = cycles * task->ApplyModifiersToExperience(true, player);
            if (experience > best.Experience)
                best = {task, cycles, experience};
        }
    return best;
}
} // namespace

EventReward EventReward::Of(const ClanEvent &event, const ClanEvent::Member &member)
{
    const auto [task, cycles, experience] =
        FindBestTask(event.Skill, *member.Player, member.GetMinutesOfSkilling());
    const double bonus =
        ClanEventRules::CalculateRewardPercentage(float(member.Progress)) +
        SettingsDatabase::SharedSettings().ExperienceBoostPercentagePerDailyGatheringEventParticipant *
            double(event.Members().size());
    EventReward reward{.Experience = int(experience * (100 + bonus) / 100)};
    if (const int amount = task ? int(cycles * task->GetYield(*member.Player) * (100 + bonus) / 100) : 0)
        reward.Items = {task->ItemReward, amount};
    return reward;
}
