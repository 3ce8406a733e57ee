/*
 * Shows the level and progress of one skill, and reads the total experience anew from the player
 * data at each refresh and click, so that it holds no copy that could become outdated.
 */
#include "screens/player/SkillProgressEntry.h"

#include "base/DecimalExtensions.h"
#include "data/skilling/LevelProgress.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"

using DecimalExtensions::ToKMB;
using LocalizationManager::GetLocalizedValue;

// The type is written `::Skill` because the member `Skill` hides it inside the class.
SkillProgressEntry::SkillProgressEntry(ViewModel *parent, ::Skill skill) : ViewModel(parent), Skill(skill)
{
    tile.SetIcon(SkillManager::GetIconName(skill));
    WhileActive(tile.OnClick, [this] {
        experienceTooltip.Toggle(tile, Skill, PlayerData::Instance().Skills.GetExperience(Skill));
    });
    WhileActive(PlayerSkills::OnExperienceChanged, [this](::Skill skill) { OnExperienceReceived(skill); });
    KeepFresh([this] { Refresh(); });
}

void SkillProgressEntry::OnExperienceReceived(::Skill skill)
{
    // The event names the skill that changed, so tiles of other skills skip the work.
    if (skill == Skill)
        Refresh();
}

void SkillProgressEntry::Refresh()
{
    const double total = PlayerData::Instance().Skills.GetExperience(Skill);
    const auto reached = LevelProgress::Of(total);
    tile.SetText(SkillManager::GetLocalizedName(Skill));
    level.SetText(GetLocalizedValue("level_colon", std::to_string(reached.Level)));
    // The cast drops the fraction: a total of 1234.9 counts as 1234.
    experience.SetText(GetLocalizedValue("exp") + " " + ToKMB(std::int64_t(total)) + "/" +
                       ToKMB(reached.NextLevelExperience));
    progress.SetValue(reached.Fraction, 0.5);
}
