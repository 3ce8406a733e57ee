#pragma once

#include "data/PlayerFacts.h"

/// The experience of a player's pets. There is one pet for each skill, so the experience is stored by skill.
/// A pet keeps it when it reaches the next tier, or when the player loses the pet and finds it again.
struct PetExperiences {
    OrderedMap<Skill, double> BySkill;

    /// Returns 0 for a pet without experience.
    double Of(Skill petSkill) const;
    int GetLevel(Skill petSkill) const;
    /// Returns 1 if no pet is equipped.
    int GetLevelOfEquippedPet(const PlayerFacts &player = PlayerFacts::Local()) const;

    void Add(Skill petSkill, double experience);
    /// Gives the equipped combat pet a share of the experience that the player has gained in combat. Returns
    /// the pet's skill, or `None` if the pet gains nothing.
    Skill AddShareOfGain(Skill skill, float gain, const PlayerFacts &player = PlayerFacts::Local());
};
