/*
 * Fills a pet's row with its icon and name, and marks it as owned by looking up the pet's skill.
 */
#include "screens/quests/SelectedPetDropEntry.h"

#include "data/items/ItemDatabase.h"
#include "data/pets/PetDatabase.h"
#include "ui/look/ItemAppearance.h"

void SelectedPetDropEntry::SetupItem(const Item &pet)
{
    ItemAppearance::ShowIcon(item, pet);
    item.SetText(pet.GetLocalizedName(false));
    owned.SetVisible(PetDatabase::PetOfSkillTypeIsOwned(pet.AssociatedSkill));
}
