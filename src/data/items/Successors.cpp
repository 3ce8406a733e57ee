#include "data/items/Successors.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "data/shop/ShopDatabase.h"
#include "data/skilling/SymbolJewellery.h"
#include "data/skilling/TaskDatabase.h"

namespace
{
/// Returns the item id of the cape's next tier, or 0 if there is none.
int FindNextCape(const Item &cape)
{
    const auto *listings = ShopDatabase::ItemsByShopType.Find(ShopType::MasteryCapes);
    if (!listings || cape.MasteryCapeType == MasteryCapeType::None)
        return 0;
    for (const auto *listing : *listings) {
        const auto &tiers = listing->MultipleItemEntries;
        const auto tier = std::ranges::find(tiers, cape.ItemId, &ShopEntryMultipleItems::ItemId);
        if (tier != tiers.end() && tier + 1 != tiers.end())
            return (tier + 1)->ItemId;
    }
    return 0;
}

int FindNextPet(const Item &pet)
{
    const auto *tier = PetDatabase::GetPetUpgradeRequirementByPetItemId(pet.ItemId);
    const auto *next =
        tier ? PetDatabase::GetNextTierUpgradeRequirements(pet.AssociatedSkill, tier->Tier) : nullptr;
    return next ? next->PetItemId : 0;
}

/// Returns the items that a piece of jewellery can become when a symbol is set into it. An enchanted piece
/// becomes an enchanted item.
std::vector<int> FindSymbolJewellery(const Item &piece)
{
    std::vector<int> results;
    const auto *tasks = TaskDatabase::Tasks.Find(TaskType::Smithing);
    if (!tasks)
        return results;
    for (const auto &[taskId, task] : *tasks) {
        const auto *base = SymbolJewellery::GetJewellery(*task);
        const auto *product = base ? task->GetProduct() : nullptr;
        if (!product)
            continue;
        if (base->ItemId == piece.ItemId)
            results.push_back(product->ItemId);
        else if (base->EnchantedVersionItemId == piece.ItemId)
            results.push_back(product->EnchantedVersionItemId);
    }
    return results;
}
} // namespace

std::vector<const Item *> FindSuccessors(const Item &item)
{
    auto ids = FindSymbolJewellery(item);
    ids.insert(ids.begin(),
               {item.ItemCounterpartId, item.EnchantedVersionItemId, FindNextCape(item), FindNextPet(item)});
    std::vector<const Item *> successors;
    for (const int id : ids)
        if (const auto *successor = id > 0 ? ItemDatabase::FindItem(id) : nullptr)
            successors.push_back(successor);
    return successors;
}
