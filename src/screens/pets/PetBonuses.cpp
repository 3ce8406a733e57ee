/*
 * Picks the strength and accuracy bonuses that match the skill of a pet. Skills without a case log
 * a warning and yield a default result.
 */
#include "screens/pets/PetBonuses.h"

#include "base/Log.h"

PetBonuses PetBonuses::Of(const Item &pet)
{
    switch (pet.AssociatedSkill) {
    case Skill::Archery:
        return {pet.ArcheryStrengthBonus, pet.ArcheryAccuracyBonus};
    case Skill::Magic:
        return {pet.MagicStrengthBonus, pet.MagicAccuracyBonus};
    case Skill::Health:
        return {pet.StrengthBonus, pet.AccuracyBonus};
    default:
        Log::Warning("Unexpected skill for pet: " + EnumName(pet.AssociatedSkill));
        return {};
    }
}
