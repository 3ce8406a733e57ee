#pragma once

#include <optional>
#include <string_view>

#include "base/Event.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"

/// The player's experience and level in each skill.
class PlayerSkills
{
public:
    using Experiences = OrderedMap<Skill, double>;

    static inline Event<Skill> OnExperienceChanged;
    /// Passes the skill, the gain rounded to one decimal place, and whether to animate it.
    static inline Event<Skill, float, bool> OnExperienceGained;
    /// Not raised when a skill reaches the maximum level.
    static inline Event<> OnLevelUp;
    /// Passes the skill, the previous level and the new level. Not raised when a skill reaches the maximum
    /// level.
    static inline Event<Skill, int, int> OnLevelsGained;

    PlayerSkills();
    /// Loads the experience of the skills that the text contains. Throws if the text is invalid.
    void DeserializeExperiences(std::string_view skillsJson);
    /// Parses another player's skills. Returns `std::nullopt` for an empty text.
    static std::optional<Experiences> DeserializeExperiencesIntoCollection(std::string_view skillsJson);

    int GetLevel(Skill skill) const;
    double GetExperience(Skill skill) const;
    bool IsMaxLevel(Skill skill) const;
    int GetTotalLevel() const;

    /// Rounds the gain to one decimal place.
    void AddExperience(Skill skill, float experience, bool animate);
    /// Only for the debug panel.
    void SetLevel(Skill skill, int level);

private:
    void OnLevelsReached(Skill skill, int previous, int next) const;

    Experiences experiences;
};
