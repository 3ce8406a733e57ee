/*
 * Builds the list of clan house levels as pointers to the houses of the loaded collection, which
 * must therefore outlive the list. Another call replaces the list instead of extending it.
 */
#include "data/clan/HouseDatabase.h"

#include "base/Log.h"

TOLERANT_RECORD(House, Name, Description, ClanCreditCost, Costs, SkillRequirements, GlobalSkillingBoost,
                InventorySpace)
STRICT_RECORD(Collection<House>, _id, Items)

void HouseDatabase::Initialize(Collection<House> &houses)
{
    GuildHouseList.clear();
    for (const auto &house : houses.All())
        GuildHouseList.push_back(&house);
    Log::Info("Loaded " + std::to_string(GuildHouseList.size()) + " guild houses");
    Initialized = true;
}
