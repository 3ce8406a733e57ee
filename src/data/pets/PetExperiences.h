#pragma once

#include "data/PlayerFacts.h"

/// What a player's pets have learned. It belongs to the skill: a pet that grows into its next tier, or is
/// lost and comes back, knows as much as before. Client and server both keep it in this.
struct PetExperiences {
    OrderedMap<Skill, double> BySkill;

    /// 0 for a pet that has learned nothing yet.
    double Of(Skill petSkill) const;
    int GetLevel(Skill petSkill) const;
    /// Of the pet that the player wears; 1 without one.
    int GetLevelOfEquippedPet(const PlayerFacts &player = PlayerFacts::Local()) const;

    void Add(Skill petSkill, double experience);
    /// The worn combat pet learns from what its owner learns in fights. Answers the pet's skill, or `None`
    /// when this gain brings it nothing.
    Skill ShareGainOfPlayer(Skill skill, float gain, const PlayerFacts &player = PlayerFacts::Local());
};
