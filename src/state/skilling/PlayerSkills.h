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
    /// Raised when the player has gained experience. Passes the skill, the gain rounded to one decimal place,
    /// and whether to animate it.
    static inline Event<Skill, float, bool> OnExperienceGained;
    /// Raised when a skill reaches a new level, except the maximum level.
    static inline Event<> OnLevelUp;
    /// Raised when experience has taken a skill to a new level, except the maximum level. Passes the skill,
    /// the previous level and the new one.
    static inline Event<Skill, int, int> OnLevelsGained;

    PlayerSkills();
    /// Loads the experience of each skill from the login data. Throws if the text is invalid.
    void DeserializeExperiences(std::string_view skillsJson);
    /// Parses another player's experience. Returns `std::nullopt` for an empty text.
    static std::optional<Experiences> DeserializeExperiencesIntoCollection(std::string_view skillsJson);

    int GetLevel(Skill skill) const;
    double GetExperience(Skill skill) const;
    bool IsMaxLevel(Skill skill) const;
    int GetTotalLevel() const;

    /// Adds experience, rounded to one decimal place.
    void AddExperience(Skill skill, float experience, bool animate);
    /// Used by the debug panel.
    void SetLevel(Skill skill, int level);

private:
    void OnLevelsReached(Skill skill, int previousLevel, int newLevel) const;

    Experiences experiences;
};
