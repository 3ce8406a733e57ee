#pragma once

#include "engine/OncePerFrame.h"
#include "screens/pets/EquipmentPetEntry.h"
#include "screens/pets/EquipmentSelectedCombatPetInfo.h"
#include "screens/pets/EquipmentSelectedSkillPetInfo.h"
#include "ui/Rows.h"

struct ReceivePetsInfoMessage;

/// The pets tab of the player's equipment: a list, and the details of the selected pet. Keeps the list up to
/// date while hidden.
class EquipmentPetsManager : public ViewModel
{
    VIEW_MODEL(EquipmentPetsManager)
    ROWS(EquipmentPetEntry, pets)
    WIDGET(noPetsOwned)
    CHILD(EquipmentSelectedSkillPetInfo, selectedSkillPet)
    CHILD(EquipmentSelectedCombatPetInfo, selectedCombatPet)

public:
    explicit EquipmentPetsManager(ViewModel *parent);

private:
    void OnReceivePetInfos(const ReceivePetsInfoMessage &message);
    void OnPetTaskStarted(const JobTask &task);
    void TryToAddPet(const Item &item);
    void RemoveLostPets();
    void OnPetEntrySelected(EquipmentPetEntry &entry);

    EquipmentPetEntry *FindEntry(Skill petSkill);
    /// Selects the pet of this skill, or the first pet if there is none.
    void Select(Skill petSkill);
    void SetupEntry(EquipmentPetEntry &entry, Skill petSkill);

    bool petInfosReceived = false;
    Skill selected = {};
    Subscriptions subscriptions;
    /// Removes pets that the player no longer owns from the list. Waits until the end of the frame, because a
    /// pet that is being equipped is briefly neither in the inventory nor equipped.
    OncePerFrame removal{[this] { RemoveLostPets(); }};
};
