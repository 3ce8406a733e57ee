#include "screens/raids/run/RaidActivityList.h"

#include "base/EnumKey.h"
#include "data/skilling/SkillManager.h"
#include "engine/CycleProgress.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/AttackBar.h"
#include "screens/raids/popups/RaidTaskSelectionPopup.h"
#include "state/raids/RaidManager.h"
#include "ui/popups/OpenPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Returns the hint on an activity's tile: which value of the citadel the activity improves, such as its
/// defence, or that the player can choose between several tasks.
std::string GetActivityHint(const RaidActivity &activity)
{
    const bool isAtCitadel = activity.RaidType == RaidType::GuardiansOfTheCitadel;
    switch (isAtCitadel ? activity.TaskType : TaskType::None) {
    case TaskType::Carpentry:
        return "+ " + GetLocalizedValue("fortress_health");
    case TaskType::Crafting:
        return "+ " + GetLocalizedValue("fortress_offence");
    case TaskType::Brewing:
        return "+ " + GetLocalizedValue("defence");
    default:
        return activity.HasTaskChoice ? GetLocalizedValue("raid_activity_has_choice") : "";
    }
}
} // namespace

RaidPrepActivity::RaidPrepActivity(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnButtonPress(); });
}

void RaidPrepActivity::Setup(const RaidActivity &activity)
{
    this->activity = activity;
    const auto skill = SkillManager::GetSkillTypeFromTaskType(RaidActivity::GetTaskType(activity.TaskType));
    button.SetText(GetLocalizedValue(EnumKey(RaidActivity::GetTaskType(activity.TaskType))));
    button.SetIcon(SkillManager::GetIconName(skill));
    hint.SetText(GetActivityHint(activity));
}

void RaidPrepActivity::OnButtonPress() const
{
    if (activity.HasTaskChoice)
        Popups::Open<RaidTaskSelectionPopup>(activity.TaskType);
    else
        RaidManager::Instance().ToggleActivity(activity.TaskType);
}

bool RaidPrepActivity::IsPlayersActivity(const RunningRaid &raid) const
{
    const auto self = raid.Self();
    return self && self->Activity && self->Activity->TaskType == activity.TaskType;
}

void RaidPrepActivity::ShowWorkers(const RunningRaid &raid)
{
    const int count = raid.CountPlayersDoing(activity.TaskType);
    workers.SetVisible(count > 0);
    workers.SetText(GetLocalizedValue("raid_workers", std::to_string(count)));
    workers.SetValue(count);
    progress.SetVisible(IsPlayersActivity(raid));
}

/// Moves the progress bar. The server decides when a cycle ends.
void RaidPrepActivity::MoveBar(const RunningRaid &raid)
{
    if (!IsPlayersActivity(raid))
        return progress.SetValue(0);
    const auto &running = *raid.Self()->Activity;
    progress.SetValue(CycleProgress(running.CycleStartTime, running.CycleSeconds));
}

RaidActivityList::RaidActivityList(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, RaidManager::OnPlayersChanged, RaidManager::OnNodeChanged);
    Every(ManyAttackBarsUpdateSeconds, [this] { MoveBars(); });
}

void RaidActivityList::Refresh()
{
    const auto *raid = RaidManager::Instance().Running();
    if (!raid)
        return;
    activities.Fill(RaidActivity::Of(raid->RaidType()));
    for (auto &activity : activities)
        activity.ShowWorkers(*raid);
}

void RaidActivityList::MoveBars()
{
    if (const auto *raid = RaidManager::Instance().Running())
        for (auto &activity : activities)
            activity.MoveBar(*raid);
}
