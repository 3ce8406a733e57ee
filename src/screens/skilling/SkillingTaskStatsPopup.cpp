#include "screens/skilling/SkillingTaskStatsPopup.h"

#include "base/EnumKey.h"
#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "data/skilling/TaskStatistics.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Grouped;

namespace
{
/// Shows a value, or hides the line if there is none.
void ShowLine(Widget &line, std::string_view key, const std::optional<std::string> &value)
{
    line.SetVisible(value.has_value());
    if (value)
        line.SetText(GetLocalizedValue(key, *value));
}

std::optional<std::string> ToText(std::optional<std::int64_t> amount)
{
    return amount ? std::optional(Grouped(*amount)) : std::nullopt;
}

/// Returns the day and time in `seconds` from now, or `std::nullopt` if `DateTime` cannot represent it.
std::optional<std::string> ToTimeFromNow(std::optional<double> seconds)
{
    const auto now = GameTime::Now();
    const std::chrono::duration<double> left = DateTime(DateTime::MaxTicks) - now;
    if (!seconds || *seconds >= left.count())
        return std::nullopt;
    const auto span = std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(*seconds));
    return TimeText::DayAndTime((now + span).ToLocal());
}

float GetConsumablePercentage(Skill skill)
{
    if (!TaskManager::Instance().UseInventoryConsumables)
        return 0;
    const auto boost = PlayerData::Instance().Inventory.TryGetBoostFromInventoryConsumable(skill);
    return boost ? boost->Percentage : 0;
}
} // namespace

void SkillingTaskStatsPopup::Open()
{
    if (!TaskManager::Instance().ActiveTask)
        return Log::Warning("Active task is null. Shouldn't be able to access this popup.");
    Popups::Prepare<SkillingTaskStatsPopup>().Setup();
}

void SkillingTaskStatsPopup::Setup()
{
    const auto &task = *TaskManager::Instance().ActiveTask->Task;
    ShowTask();
    ShowStatistics(TaskStatistics::Of(task, PlayerData::Instance().Skills.GetExperience(task.Skill),
                                      GetConsumablePercentage(task.Skill), random));
    Show();
}

void SkillingTaskStatsPopup::ShowTask()
{
    const auto &running = *TaskManager::Instance().ActiveTask;
    titleText.SetText(GetLocalizedValue(EnumKey(running.TaskType)) + LocalizationManager::Colon() +
                      GetLocalizedValue(running.Task->Name));
    if (running.ItemReward) {
        ItemAppearance::ShowIcon(taskImage, *running.ItemReward);
    } else {
        taskImage.SetIconPalette({});
        taskImage.SetIcon(SkillManager::GetIconName(running.Task->Skill));
    }
}

void SkillingTaskStatsPopup::ShowStatistics(const TaskStatistics &statistics)
{
    ShowLine(experience, "experience_per_hour", Grouped(statistics.ExperiencePerHour));
    if (const auto &withoutAds = statistics.ExperiencePerHourWithoutAds)
        experience.SetText(experience.Text() + ' ' +
                           GetLocalizedValue("experience_per_hour_ads_info", Grouped(*withoutAds)));
    ShowLine(items, "items_per_hour", ToText(statistics.ItemsPerHour));
    ShowLine(gold, statistics.ItemsPerHour ? "gold_per_hour" : "estimated_gold_per_hour",
             ToText(statistics.GoldPerHour));
    ShowLine(materials, "gold_lost_in_materials_per_hour", ToText(statistics.GoldInMaterialsPerHour));
    ShowLine(runsOut, "materials_run_out_at_time_task", ToTimeFromNow(statistics.SecondsUntilOutOfMaterials));
    ShowLine(levelsUp, "leveling_up_at_time", ToTimeFromNow(statistics.SecondsUntilNextLevel));
}
