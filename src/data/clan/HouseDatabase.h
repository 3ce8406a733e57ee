#pragma once

#include "data/items/ItemIdWithCost.h"
#include "data/loading/Collection.h"
#include "data/skilling/SkillRequirement.h"

/// A level of the clan house.
struct House {
    std::string Name;
    std::string Description;
    int ClanCreditCost = 0;
    std::vector<ItemIdWithCost> Costs;
    std::vector<SkillRequirement> SkillRequirements;
    int GlobalSkillingBoost = 0; ///< percent, for every member
    int InventorySpace = 0;      ///< additional inventory slots in the clan vault
};

/// All levels of the clan house. The id of a house is its index in the list.
namespace HouseDatabase
{
inline std::vector<const House *> GuildHouseList;
inline bool Initialized = false;

void Initialize(Collection<House> &houses);
} // namespace HouseDatabase
