/*
 * Holds the fixed pet tables and answers which pet a player wears, owns or can reach next. The
 * combat pet tiers are built once by `MakeTiers`, and the lookups return pointers into that
 * constant table, so callers must not delete them. Questions about the player start from the
 * equipped item, whose id leads to a tier and whose skill leads to the tier after it. Functions
 * that return an `Item` read the item database, which must be loaded before they are called.
 */
#include "data/pets/PetDatabase.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/skilling/SkillManager.h"

namespace
{
constexpr int GemstonesPerTier = 3;

// The position in `petItemIds` decides the tier, so the ids must be listed from the lowest tier to
// the highest.
std::vector<PetUpgradeRequirement> MakeTiers(const std::array<int, 8> &petItemIds)
{
    constexpr std::array levels = {1, 10, 25, 40, 50, 70, 85, 105};
    std::vector<PetUpgradeRequirement> tiers;
    OrderedMap<int, int> costs;
    for (size_t i = 0; i < levels.size(); ++i) {
        // The costs add up from tier to tier, and each tier stores its own copy of the map at that
        // point. Tier 1 is free, tier 2 costs 3 of the first gemstone, and tier 3 costs 3 of the
        // first and 3 of the second. Tier 8 therefore needs 3 each of seven kinds.
        if (i > 0)
            costs.Add(ItemDatabase::GEMSTONE_ITEM_IDS[i - 1], GemstonesPerTier);
        tiers.push_back({int(i) + 1, levels[i], petItemIds[i], costs});
    }
    return tiers;
}
} // namespace

// The ids of the three combat skills (763, 764 and 768) are those of tier 1 in
// `PetUpgradeRequirements`. Higher tiers have other ids, so a search for a combat pet must not
// rely on this table alone.
const OrderedMap<Skill, int> PetDatabase::PetItemIds = {
    {Skill::Woodcutting, 747}, {Skill::Fishing, 748},    {Skill::Mining, 749},     {Skill::Cooking, 750},
    {Skill::Smithing, 751},    {Skill::Carpentry, 752},  {Skill::Foraging, 753},   {Skill::Farming, 754},
    {Skill::Agility, 755},     {Skill::Plundering, 756}, {Skill::Enchanting, 757}, {Skill::Brewing, 758},
    {Skill::Crafting, 759},    {Skill::Archery, 763},    {Skill::Magic, 764},      {Skill::Health, 768},
};

const OrderedMap<Skill, std::vector<PetUpgradeRequirement>> PetDatabase::PetUpgradeRequirements = {
    {Skill::Archery, MakeTiers({763, 775, 776, 777, 778, 779, 780, 789})},
    {Skill::Magic, MakeTiers({764, 781, 782, 783, 784, 785, 786, 790})},
    {Skill::Health, MakeTiers({768, 769, 770, 771, 772, 773, 774, 788})},
};

// A tier without costs, such as tier 1, is affordable for everyone.
bool PetUpgradeRequirement::CanAfford(const PlayerFacts &player) const
{
    return std::ranges::all_of(
        Costs, [&](const auto &cost) { return player.GetItemAmount(cost.first) >= cost.second; });
}

// This compares only the level, not the skill of the equipped pet. Take the tier from
// `GetNextTierOfEquippedPet` to be sure that both belong to the same pet.
bool PetUpgradeRequirement::LevelRequirementMet(const PlayerFacts &player) const
{
    return player.GetLevelOfEquippedPet() >= LevelRequirement;
}

bool PetUpgradeRequirement::CanUpgrade(const PlayerFacts &player) const
{
    return CanAfford(player) && LevelRequirementMet(player);
}

const PetUpgradeRequirement *PetDatabase::GetPetUpgradeRequirementByTier(Skill skill, int tier)
{
    const auto *tiers = PetUpgradeRequirements.Find(skill);
    // Tiers count from 1 but the vector from 0, so tier 8 is at index 7 and tier 9 gives
    // `nullptr`. The check for `tier >= 1` matters for 0, which would pass the size check and then
    // wrap around to a huge index.
    return tiers && tier >= 1 && size_t(tier) <= tiers->size() ? &(*tiers)[size_t(tier) - 1] : nullptr;
}

// No item id occurs twice in the table, so the first match is the only one. Pets of non-combat
// skills are not in it and give `nullptr`.
const PetUpgradeRequirement *PetDatabase::GetPetUpgradeRequirementByPetItemId(int itemId)
{
    for (const auto &[skill, tiers] : PetUpgradeRequirements)
        for (const auto &tier : tiers)
            if (tier.PetItemId == itemId)
                return &tier;
    return nullptr;
}

const PetUpgradeRequirement *PetDatabase::GetNextTierUpgradeRequirements(Skill skill, int tier)
{
    return GetPetUpgradeRequirementByTier(skill, tier + 1);
}

std::vector<int> PetDatabase::GetPetTierIds(Skill skill)
{
    std::vector<int> ids;
    if (const auto *tiers = PetUpgradeRequirements.Find(skill))
        for (const auto &tier : *tiers)
            ids.push_back(tier.PetItemId);
    return ids;
}

const Item *PetDatabase::GetEquippedPet(const PlayerFacts &player)
{
    // `Find` skips equipped ids that the item data does not contain, instead of failing on them.
    for (const int id : player.GetEquippedItemIds())
        if (const auto *item = ItemDatabase::ItemList.Find(id);
            item && (*item)->EquipmentSlot == EquipmentSlot::Pet)
            return *item;
    return nullptr;
}

int PetDatabase::GetTierOfEquippedCombatPet(const PlayerFacts &player)
{
    const auto *pet = GetEquippedPet(player);
    const auto *tier = pet ? GetPetUpgradeRequirementByPetItemId(pet->ItemId) : nullptr;
    return tier ? tier->Tier : -1;
}

const PetUpgradeRequirement *PetDatabase::GetNextTierOfEquippedPet(const PlayerFacts &player)
{
    const int tier = GetTierOfEquippedCombatPet(player);
    // A tier of at least 1 also proves that a pet is equipped, so the pointer can be dereferenced
    // without another check.
    return tier < 0 ? nullptr : GetNextTierUpgradeRequirements(GetEquippedPet(player)->AssociatedSkill, tier);
}

const Item *PetDatabase::GetBasePetItemForSkill(Skill skill)
{
    return ItemDatabase::GetPetOfSkill(skill);
}

const Item *PetDatabase::GetHighestLevelPetItem(Skill skill, const PlayerFacts &player)
{
    const auto ids = GetPetTierIds(skill);
    // The ids run from the lowest tier to the highest, so the search goes backwards. A player with
    // the Archery pets 775 (tier 2) and 778 (tier 5) gets 778. A skill without tiers has an empty
    // list and falls through to the base pet.
    const auto owned = std::find_if(ids.rbegin(), ids.rend(), [&](int id) {
        return player.GetItemAmount(id) > 0 || player.ItemIsEquipped(id, false);
    });
    return owned == ids.rend() ? GetBasePetItemForSkill(skill) : &ItemDatabase::GetItem(*owned);
}

bool PetDatabase::PetTypeOfAnyTierIsOwned(Skill skill, const PlayerFacts &player)
{
    return std::ranges::any_of(GetPetTierIds(skill), [&](int id) {
        return player.GetItemAmount(id) > 0 || player.ItemIsEquipped(id, true);
    });
}

bool PetDatabase::PetOfSkillTypeIsOwned(Skill skill, const PlayerFacts &player)
{
    if (const auto *worn = GetEquippedPet(player); worn && worn->AssociatedSkill == skill)
        return true;
    // A combat pet changes its item id with each tier, so all tiers must be checked: the owner of
    // 776 may no longer have 763. Other pets have a single id, for which the inventory is enough
    // because the equipped pet was checked above.
    if (SkillManager::IsCombatSkill(skill))
        return PetTypeOfAnyTierIsOwned(skill, player);
    const auto *pet = GetBasePetItemForSkill(skill);
    return pet && player.GetItemAmount(pet->ItemId) > 0;
}
