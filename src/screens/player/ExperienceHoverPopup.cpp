#include "screens/player/ExperienceHoverPopup.h"

#include "base/NumberFormat.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/LevelProgress.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "ui/popups/HardPopup.h"

using LocalizationManager::GetLocalizedValue;
using NumberFormat::Grouped;

ExperienceHoverPopup::ExperienceHoverPopup() : BaseHardPopup(HardPopup::ExperiencePopup)
{
    UseBlockingBackground = false;
}

void ExperienceHoverPopup::Initialize(QRectF position, Skill skill, double experience, bool showName)
{
    this->position = position;
    Q_EMIT positionChanged();
    CurrentSkill = skill;
    skillName.SetVisible(showName);
    skillName.SetText(SkillManager::GetLocalizedName(skill));
    ShowProgress(experience);
    Show();
}

void ExperienceHoverPopup::ShowProgress(double experience)
{
    const auto progress = LevelProgress::Of(experience);
    const bool highest = progress.Level == SettingsDatabase::SharedSettings().MaxSkillLevel;
    const double next = progress.NextLevelExperience;
    experienceText.SetText(
        highest ? GetLocalizedValue("experience_colon_value", Grouped(experience, 1))
                : GetLocalizedValue("experience_progress", Grouped(experience, 1), Grouped(next, 1)));
    toLevel.SetVisible(!highest);
    toLevel.SetText(GetLocalizedValue("experience_to_level", Grouped(next - experience)));
}
