#pragma once

#include <array>

#include "data/items/Item.h"

/// A tier of a combat pet, and what it takes to reach it.
struct PetUpgradeRequirement {
    int Tier = 0;
    int LevelRequirement = 0;
    int PetItemId = 0;
    OrderedMap<int, int> Costs; ///< amounts by item id

    bool CanAfford(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool LevelRequirementMet(const PlayerFacts &player = PlayerFacts::Local()) const;
    bool CanUpgrade(const PlayerFacts &player = PlayerFacts::Local()) const;
};

/// The pets. Unlike the rest of the game data these tables are fixed in the client.
namespace PetDatabase
{
/// The pet item of each skill.
extern const OrderedMap<Skill, int> PetItemIds;
inline constexpr std::array CombatPets = {768, 763, 764};
/// The eight tiers of each combat pet.
extern const OrderedMap<Skill, std::vector<PetUpgradeRequirement>> PetUpgradeRequirements;

/// Null for a tier or a skill that has none.
const PetUpgradeRequirement *GetPetUpgradeRequirementByTier(Skill skill, int tier);
const PetUpgradeRequirement *GetPetUpgradeRequirementByPetItemId(int itemId);
const PetUpgradeRequirement *GetNextTierUpgradeRequirements(Skill skill, int tier);
std::vector<int> GetPetTierIds(Skill skill);

/// The pet that the player wears; null without one.
const Item *GetEquippedPet(const PlayerFacts &player = PlayerFacts::Local());
/// -1 without a pet, and for pets that are no combat pets.
int GetTierOfEquippedCombatPet(const PlayerFacts &player = PlayerFacts::Local());
/// The tier after that of the worn combat pet; null when there is none.
const PetUpgradeRequirement *GetNextTierOfEquippedPet(const PlayerFacts &player = PlayerFacts::Local());
const Item *GetBasePetItemForSkill(Skill skill);
/// The best pet of the skill that the player has, else the base pet.
const Item *GetHighestLevelPetItem(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
bool PetTypeOfAnyTierIsOwned(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
/// Whether the player holds or wears a pet of that skill.
bool PetOfSkillTypeIsOwned(Skill skill, const PlayerFacts &player = PlayerFacts::Local());
} // namespace PetDatabase
