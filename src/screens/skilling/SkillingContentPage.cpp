#include "screens/skilling/SkillingContentPage.h"

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/LevelProgress.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "screens/player/BoostBreakdownPopup.h"
#include "screens/skilling/SkillingTaskStatsPopup.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "ui/popups/OpenPopup.h"

using LocalizationManager::GetLocalizedValue;

SkillingContentPage::SkillingContentPage(ViewModel *parent, ::TaskType type)
    : ContentPageTasks(parent, type),
      SkillType(type == TaskType::Smelting ? Skill::Smithing : SkillManager::GetSkillTypeFromTaskType(type))
{
    WhileActive(PlayerSkills::OnExperienceChanged, [this](Skill skill) { OnExperienceReceived(skill); });
    KeepFresh([this] { ShowExperience(); });
    KeepFresh([this] { ShowButtons(); }, TaskManager::OnStartTask, TaskManager::OnCancelTask);
    WhileActive(statistics.OnClick, [] { SkillingTaskStatsPopup::Open(); });
    WhileActive(boosts.OnClick, [] { Popups::Open<BoostBreakdownPopup>(); });
}

void SkillingContentPage::OnExperienceReceived(Skill skill)
{
    if (skill == SkillType)
        ShowExperience();
}

void SkillingContentPage::ShowExperience()
{
    const double earned = PlayerData::Instance().Skills.GetExperience(SkillType);
    const auto reached = LevelProgress::Of(earned);
    auto text =
        GetLocalizedValue("experience") + LocalizationManager::Colon() + NumberFormat::Grouped(earned, 1);
    if (reached.Level != SettingsDatabase::SharedSettings().MaxSkillLevel)
        text += " / " + NumberFormat::Grouped(reached.NextLevelExperience);
    level.SetText(GetLocalizedValue("level") + LocalizationManager::Colon() + std::to_string(reached.Level));
    experience.SetText(text);
    progress.SetValue(reached.Fraction);
}

void SkillingContentPage::ShowButtons()
{
    statistics.SetText(GetLocalizedValue("task_statistics"));
    statistics.SetInteractable(TaskManager::Instance().ActiveTask.has_value());
    boosts.SetText(GetLocalizedValue("your_boosts"));
}
