#include "screens/skilling/PlunderingTaskInfoPopup.h"

#include "base/NumberFormat.h"
#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "session/NetworkEvents.h"
#include "state/skilling/TaskManager.h"
#include "ui/text/TimeText.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Grouped;

PlunderingTaskInfoPopup::PlunderingTaskInfoPopup()
{
    KeepFresh([this] { UpdateValues(); }, NetworkEvents::OnPlunderTaskCompleteMessageReceived,
              NetworkEvents::OnPlunderTaskFailMessageReceived, TaskManager::OnStartTask);
    Every(1, [this] { ShowDuration(); });
}

void PlunderingTaskInfoPopup::UpdateValues()
{
    const auto &run = TaskManager::Instance().PlunderingResults;
    successfulPlunders.SetText(
        GetLocalizedValue("successful_plunders", Grouped(run.CurrentSessionSuccessfulPlunders)));
    failedPlunders.SetText(GetLocalizedValue("failed_plunders", Grouped(run.CurrentSessionFailedPlunders)));
    experienceGained.SetText(
        GetLocalizedValue("experience_gained", Grouped(run.CurrentSessionExperienceGained)));
    loot.Fill(run.FoundItems, [](ItemInfo &row, const auto &found) {
        row.Setup(ItemDatabase::GetItem(found.first), Grouped(found.second));
    });
}

void PlunderingTaskInfoPopup::ShowDuration()
{
    duration.SetText(GetLocalizedValue("duration", TimeText::HoursMinutesSeconds(double(
                                                       TaskManager::Instance().CurrentTaskTotalTimeRan()))));
}
