/*
 * Stores pet experience by skill and derives pet levels from it. Combat gains enter through
 * `AddShareOfGain`, which picks the pet skill that can learn, checks that this pet is equipped and
 * then adds the share with `Add`.
 */
#include "data/pets/PetExperiences.h"

#include "base/MapValues.h"
#include "data/pets/PetDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"

namespace
{
/// Returns the skill of the pet that gains experience together with the player. For the melee skills, this is
/// the `Health` pet.
Skill GetSkillOfLearningPet(Skill skill)
{
    switch (skill) {
    case Skill::Rigour:
    case Skill::Strength:
    case Skill::Defence:
        return Skill::Health;
    case Skill::Archery:
    case Skill::Magic:
        return skill;
    // `Health` itself also ends here, so a gain in that skill gives the pet nothing.
    default:
        return Skill::None;
    }
}
} // namespace

double PetExperiences::Of(Skill petSkill) const
{
    return ValueOr(BySkill, petSkill);
}

int PetExperiences::GetLevel(Skill petSkill) const
{
    return SkillManager::GetLevelForExperience(Of(petSkill));
}

int PetExperiences::GetLevelOfEquippedPet(const PlayerFacts &player) const
{
    const auto *pet = PetDatabase::GetEquippedPet(player);
    return pet ? GetLevel(pet->AssociatedSkill) : 1;
}

void PetExperiences::Add(Skill petSkill, double experience)
{
    // A pet without an entry starts from 0, so the first gain creates its entry.
    BySkill.Set(petSkill, Of(petSkill) + experience);
}

Skill PetExperiences::AddShareOfGain(Skill skill, float gain, const PlayerFacts &player)
{
    const auto petSkill = GetSkillOfLearningPet(skill);
    if (gain < 1 || petSkill == Skill::None)
        return Skill::None;
    const auto *pet = PetDatabase::GetEquippedPet(player);
    // Only the matching pet learns: a `Health` pet gains nothing from Archery.
    if (!pet || pet->AssociatedSkill != petSkill)
        return Skill::None;
    // With a share of 25 %, a gain of 50 adds 12.5. Fractions are kept.
    Add(petSkill, double(gain) * SettingsDatabase::SharedSettings().CombatPetExperienceSharePercentage / 100);
    return petSkill;
}
