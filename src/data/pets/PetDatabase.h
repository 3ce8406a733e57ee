#pragma once

#include <array>

#include "data/items/Item.h"

/// A tier of a combat pet, with the requirements to reach it.
struct PetUpgradeRequirement {
    int Tier = 0;
    int LevelRequirement = 0;
    int PetItemId = 0;
    OrderedMap<int, int> Costs; ///< amounts by item id

    bool CanAfford(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool LevelRequirementMet(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool CanUpgrade(const PlayerFacts &player = PlayerFacts::Local()) const;
};

/// The pets and their tiers. Unlike the game data, these tables are part of the client.
namespace PetDatabase
{
/// The item id of each skill's pet.
extern const OrderedMap<Skill, int> PetItemIds;
inline constexpr std::array CombatPets = {768, 763, 764};
/// The eight tiers of each combat pet.
extern const OrderedMap<Skill, std::vector<PetUpgradeRequirement>> PetUpgradeRequirements;

/// Returns `nullptr` if the skill has no combat pet, or if there is no such tier.
const PetUpgradeRequirement *GetPetUpgradeRequirementByTier(Skill skill, int tier);
const PetUpgradeRequirement *GetPetUpgradeRequirementByPetItemId(int itemId);
const PetUpgradeRequirement *GetNextTierUpgradeRequirements(Skill skill, int tier);
std::vector<int> GetPetTierIds(Skill skill);

/// Returns `nullptr` if no pet is equipped.
const Item *GetEquippedPet(const PlayerFacts &player = PlayerFacts::Local());
/// The tier of the equipped combat pet; -1 if there is none.
int GetTierOfEquippedCombatPet(const PlayerFacts &player = PlayerFacts::Local());
/// The requirements for the equipped pet's next tier. Returns `nullptr` if no combat pet is equipped, or if
/// it has the highest tier.
const PetUpgradeRequirement *GetNextTierOfEquippedPet(const PlayerFacts &player = PlayerFacts::Local());
const Item *GetBasePetItemForSkill(Skill skill);
/// The skill's combat pet in the highest tier that the player owns. Returns the lowest tier if the player
/// owns none.
const Item *GetHighestLevelPetItem(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// True if the player owns the skill's combat pet in any tier, in the inventory or equipped. Always false for
/// skills without a combat pet.
bool PetTypeOfAnyTierIsOwned(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// True if the player owns the skill's pet, in the inventory or equipped. Works for all skills with a pet,
/// not only for combat skills.
bool PetOfSkillTypeIsOwned(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
} // namespace PetDatabase
