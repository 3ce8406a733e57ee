#include "screens/pets/PetUpgradeEntry.h"

#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "screens/pets/PetBonuses.h"
#include "ui/look/ItemAppearance.h"

void PetUpgradeEntry::Setup(const PetUpgradeRequirement &requirement)
{
    const auto &item = ItemDatabase::GetItem(requirement.PetItemId);
    const auto bonuses = PetBonuses::Of(item);
    ItemAppearance::ShowIcon(pet, item);
    pet.SetMarkup(item.GetLocalizedName(true));
    tier.SetText(std::to_string(requirement.Tier));
    level.SetText(std::to_string(requirement.LevelRequirement));
    strength.SetText(std::to_string(bonuses.Strength));
    accuracy.SetText(std::to_string(bonuses.Accuracy));
    // The first tier has no costs, because it cannot be bought.
    costs.Fill(requirement.Tier > 1 ? requirement.Costs : OrderedMap<int, int>());
}
