#pragma once

#include <optional>
#include <string_view>

#include "base/Event.h"
#include "base/OrderedMap.h"
#include "data/Enums.h"

/// The player's experience in each skill, and the levels that follow from it.
class PlayerSkills
{
public:
    using Experiences = OrderedMap<Skill, double>;

    static inline Event<Skill> OnExperienceChanged;
    /// The skill, the rounded gain, and whether to show it arriving.
    static inline Event<Skill, float, bool> OnExperienceGained;
    /// Not for the highest level, like the next.
    static inline Event<> OnLevelUp;
    /// The skill, its previous level and its new one.
    static inline Event<Skill, int, int> OnLevelsGained;

    PlayerSkills();
    /// Skills that the text leaves out stay as they are. Throws when it cannot be read.
    void DeserializeExperiences(std::string_view skillsJson);
    /// Another player's skills; nothing for an empty text.
    static std::optional<Experiences> DeserializeExperiencesIntoCollection(std::string_view skillsJson);

    int GetLevel(Skill skill) const;
    double GetExperience(Skill skill) const;
    bool IsMaxLevel(Skill skill) const;
    int GetTotalLevel() const;

    /// Rounds the gain to one decimal place.
    void AddExperience(Skill skill, float experience, bool animate);
    /// For the debug panel.
    void SetLevel(Skill skill, int level);

private:
    void CelebrateLevels(Skill skill, int previous, int next) const;

    Experiences experiences;
};
