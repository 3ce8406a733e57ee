/*
 * Keeps a list of pets in step with the server, the inventory and the equipment, and shows the
 * details of the selected pet. The pet infos fill the list; afterwards received items add rows,
 * started tasks move rows to the top, and losses request a cleanup. `Select` triggers the
 * selection of a row, whose callback leads to `OnPetEntrySelected`, where the skill is stored and
 * the matching panel is shown.
 */
#include "screens/pets/EquipmentPetsManager.h"

#include <algorithm>

#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "state/inventory/PlayerEquipment.h"
#include "state/inventory/PlayerInventory.h"
#include "state/pets/PetManager.h"

namespace
{
/// Returns the skills of the player's pets. The pet with a running task comes first, then the others by
/// experience.
std::vector<Skill> SortPets(const ReceivePetsInfoMessage &message)
{
    const auto &manager = PetManager::Instance();
    std::vector<Skill> skills;
    // Takes each skill once, so that `FindEntry` has a single match in the filled list.
    for (const auto &[skill, experience] : message.PetInfos)
        if (skill != Skill::None && std::ranges::count(skills, skill) == 0 &&
            PetDatabase::PetOfSkillTypeIsOwned(skill))
            skills.push_back(skill);
    // Compares pairs in descending order, so the task outweighs the experience: a working pet with
    // 50 experience comes before idle pets with 900 and 200. Equal pets keep the order of the
    // message.
    std::ranges::stable_sort(skills, std::greater(), [&](Skill skill) {
        return std::pair(manager.GetActiveTask(skill) != nullptr, manager.GetPetExperience(skill));
    });
    return skills;
}
} // namespace

EquipmentPetsManager::EquipmentPetsManager(ViewModel *parent) : ViewModel(parent)
{
    noPetsOwned.SetVisible(false);
    Select(Skill::None);
    // These subscriptions do not use `WhileActive`, because the list must follow events while the
    // tab is hidden too.
    subscriptions.Subscribe(PetManager::OnPetInfosInitialized,
                            std::bind_front(&EquipmentPetsManager::OnReceivePetInfos, this));
    subscriptions.Subscribe(PetManager::OnStartTask,
                            std::bind_front(&EquipmentPetsManager::OnPetTaskStarted, this));
    subscriptions.Subscribe(PlayerInventory::OnItemReceived,
                            [this](auto &item, auto, bool) { TryToAddPet(item); });
    subscriptions.Subscribe(PlayerInventory::OnItemRemoved, [this](auto &item, auto) {
        if (item.EquipmentSlot == EquipmentSlot::Pet)
            removal.Request();
    });
    subscriptions.Subscribe(PlayerEquipment::OnUnequipItem, [this](auto &item) {
        if (item.EquipmentSlot == EquipmentSlot::Pet)
            removal.Request();
    });
}

void EquipmentPetsManager::OnReceivePetInfos(const ReceivePetsInfoMessage &message)
{
    // Must be set before `Select`, which shows the notice about missing pets only when this is
    // true.
    petInfosReceived = true;
    pets.Fill(SortPets(message),
              [this](EquipmentPetEntry &entry, Skill petSkill) { SetupEntry(entry, petSkill); });
    // Finds the earlier selection by its skill, because its row may have a new position after the
    // filling.
    Select(selected);
}

void EquipmentPetsManager::OnPetTaskStarted(const JobTask &task)
{
    for (size_t i = 0; i < pets.Size(); ++i)
        if (pets[i].PetSkill == task.Skill)
            return pets.Move(i, 0);
    // Before the pet infos arrive the list is still incomplete, so a missing row is no error then.
    if (petInfosReceived)
        Log::Error("Received task confirmation for pet that is not being tracked: " + EnumName(task.Skill));
}

/// Adds a received pet to the list. Does nothing until the server has sent all pets, because these will
/// include the new one.
void EquipmentPetsManager::TryToAddPet(const Item &item)
{
    if (!petInfosReceived || item.EquipmentSlot != EquipmentSlot::Pet ||
        item.AssociatedSkill == Skill::None || FindEntry(item.AssociatedSkill))
        return;
    SetupEntry(pets.Add(), item.AssociatedSkill);
    // Selects only the first pet of a list that was empty, so that a new pet does not replace the
    // one being viewed.
    if (pets.Size() == 1)
        Select(item.AssociatedSkill);
}

void EquipmentPetsManager::RemoveLostPets()
{
    const auto before = pets.Size();
    // Runs from the last row to the first, because a removal shifts the rows behind it. With 3
    // rows it visits 2, 1 and 0.
    for (size_t i = before; i-- > 0;)
        if (!PetDatabase::PetOfSkillTypeIsOwned(pets[i].PetSkill))
            pets.Remove(i);
    // No row has the skill `None`, so this selects the first remaining pet or hides both panels.
    if (pets.Size() < before)
        Select(Skill::None);
}

void EquipmentPetsManager::OnPetEntrySelected(EquipmentPetEntry &entry)
{
    for (EquipmentPetEntry &other : pets)
        if (&other != &entry)
            other.entry.Deselect();
    selected = entry.PetSkill;
    const bool fights = SkillManager::IsCombatSkill(selected);
    if (fights)
        selectedCombatPet.Setup(selected);
    else
        selectedSkillPet.Setup(selected);
    // Switches the panels after the setup, so that the new one does not appear with the data of an
    // earlier pet.
    selectedCombatPet.SetActive(fights);
    selectedSkillPet.SetActive(!fights);
}

EquipmentPetEntry *EquipmentPetsManager::FindEntry(Skill petSkill)
{
    for (EquipmentPetEntry &entry : pets)
        if (entry.PetSkill == petSkill)
            return &entry;
    return nullptr;
}

void EquipmentPetsManager::Select(Skill petSkill)
{
    noPetsOwned.SetVisible(petInfosReceived && pets.Size() == 0);
    // `selected` is not set here, because the callback of the row does it. Only an empty list
    // needs the reset below.
    if (pets.Size() > 0) {
        auto *wanted = FindEntry(petSkill);
        return (wanted ? *wanted : pets[0]).entry.Select();
    }
    selected = Skill::None;
    selectedSkillPet.SetActive(false);
    selectedCombatPet.SetActive(false);
}

void EquipmentPetsManager::SetupEntry(EquipmentPetEntry &entry, Skill petSkill)
{
    entry.Setup(petSkill, [this](EquipmentPetEntry &pressed) { OnPetEntrySelected(pressed); });
}
