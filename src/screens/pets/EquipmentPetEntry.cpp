/*
 * Shows a pet that is identified by its skill, not by a fixed item. Each refresh looks up item,
 * level and task again, so an upgrade or a change of task appears without another `Setup`.
 */
#include "screens/pets/EquipmentPetEntry.h"

#include "data/pets/PetDatabase.h"
#include "state/pets/PetManager.h"
#include "ui/look/ItemAppearance.h"
#include "ui/text/Markup.h"

EquipmentPetEntry::EquipmentPetEntry(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); }, PetManager::OnStartTask, PetManager::OnCancelTask,
              PetManager::OnTaskCompletedAndPacketProcessed, PetManager::OnPlayerGainedExperienceProcessed,
              PetManager::OnPetInfosInitialized, PetManager::OnPetUpgraded);
}

void EquipmentPetEntry::Setup(Skill skill, std::function<void(EquipmentPetEntry &)> selectCallback)
{
    // Must be set before `Refresh`, which finds the pet by this skill.
    PetSkill = skill;
    // Hands the whole entry to the callback instead of the inner button, so that the receiver can
    // read `PetSkill`.
    entry.SetOnSelectAction([this, callback = std::move(selectCallback)](auto &) { callback(*this); });
    Refresh();
}

void EquipmentPetEntry::Refresh()
{
    const auto *pet = PetDatabase::GetHighestLevelPetItem(PetSkill);
    // Keeps the previous picture and text if no item is found.
    if (!pet)
        return;
    const auto &pets = PetManager::Instance();
    const int level = pets.GetPetLevel(PetSkill);
    const auto *task = pets.GetActiveTask(PetSkill);
    ItemAppearance::ShowIcon(entry, *pet);
    entry.SetMarkup(
        task ? Markup::Localized("pet_entry_info_active", {*pet, level, Markup::Localized(task->Name)})
             : Markup::Localized("pet_entry_info_inactive", {*pet, level}));
}
