#include "state/skilling/PlayerSkills.h"

#include "base/Log.h"
#include "base/NumericExtensions.h"
#include "base/Record.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "state/account/Achievements.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using SkillManager::GetLevelForExperience;

namespace
{
constexpr int BigLevel = 100;

bool UnlocksMasteryCape(int level)
{
    return level >= 90 && level % 10 == 0;
}
} // namespace

PlayerSkills::PlayerSkills() : experiences(SkillManager::GetStartingExperiences())
{
}

void PlayerSkills::DeserializeExperiences(std::string_view skillsJson)
{
    for (const auto &[skill, experience] :
         DeserializeExperiencesIntoCollection(skillsJson).value_or(Experiences())) {
        const bool untrainedHealth = skill == Skill::Health && experience == 0;
        experiences.Set(skill, untrainedHealth ? SkillManager::STARTING_HEALTH_EXPERIENCE : experience);
        OnExperienceChanged(skill);
    }
}

std::optional<PlayerSkills::Experiences>
PlayerSkills::DeserializeExperiencesIntoCollection(std::string_view skillsJson)
{
    if (skillsJson.empty())
        return std::nullopt;
    return ReadRecord<Experiences>(ParseJson(skillsJson));
}

int PlayerSkills::GetLevel(Skill skill) const
{
    if (const auto *experience = experiences.Find(skill))
        return GetLevelForExperience(*experience);
    Log::Warning(EnumName(skill) + " has not been initialized. This should not happen.");
    return 1;
}

double PlayerSkills::GetExperience(Skill skill) const
{
    return experiences.At(skill);
}

bool PlayerSkills::IsMaxLevel(Skill skill) const
{
    return GetLevel(skill) >= SettingsDatabase::SharedSettings().MaxSkillLevel;
}

int PlayerSkills::GetTotalLevel() const
{
    int total = 0;
    for (const auto &[skill, experience] : experiences)
        if (skill != Skill::None)
            total += GetLevelForExperience(experience);
    return total;
}

void PlayerSkills::AddExperience(Skill skill, float experience, bool animate)
{
    const float gain = NumericExtensions::SafeRoundToOneDecimal(experience);
    if (!(gain > 0))
        return;
    auto &total = experiences.At(skill);
    const int previousLevel = GetLevelForExperience(total);
    const int newLevel = GetLevelForExperience(total + gain);
    total = SkillManager::AddExperience(total, experience);

    if (newLevel > previousLevel)
        OnLevelsReached(skill, previousLevel, newLevel);
    if (IsMaxLevel(skill))
        Achievements::Unlock(AchievementType::MaxLevel);
    if (newLevel >= BigLevel)
        Achievements::Unlock(AchievementType::BigLevel);
    OnExperienceGained(skill, gain, animate);
    OnExperienceChanged(skill);
    PetManager::Instance().OnPlayerReceivedExperience(skill, gain);
}

void PlayerSkills::SetLevel(Skill skill, int level)
{
    const double total = experiences.At(skill) = SkillManager::GetExperienceForLevel(level);
    OnExperienceGained(skill, float(total), true);
    OnExperienceChanged(skill);
    OnLevelUp();
}

void PlayerSkills::OnLevelsReached(Skill skill, int previousLevel, int newLevel) const
{
    if (skill == Skill::Health)
        PlayerData::Instance().HealAfterLevelUp(previousLevel);
    if (!IsMaxLevel(skill)) {
        OnLevelUp();
        OnLevelsGained(skill, previousLevel, newLevel);
        Achievements::Unlock(AchievementType::FirstLevelUp);
    }
    if (UnlocksMasteryCape(newLevel))
        Popups::ShowLocalizedToast("milestone", "new_mastery_cape_unlocked");
}
