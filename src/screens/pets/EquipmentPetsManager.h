#pragma once

#include "engine/OncePerFrame.h"
#include "screens/pets/EquipmentPetEntry.h"
#include "screens/pets/EquipmentSelectedCombatPetInfo.h"
#include "screens/pets/EquipmentSelectedSkillPetInfo.h"
#include "ui/Rows.h"

struct ReceivePetsInfoMessage;

/// The tab of the player's pets: a list, and the details of the selected one. The list is kept while the tab
/// is hidden, so every pet has its place when it is shown again.
class EquipmentPetsManager : public Screen
{
    SCREEN(EquipmentPetsManager)
    ROWS(EquipmentPetEntry, pets)
    WIDGET(noPetsOwned)
    CHILD(EquipmentSelectedSkillPetInfo, selectedSkillPet)
    CHILD(EquipmentSelectedCombatPetInfo, selectedCombatPet)

public:
    explicit EquipmentPetsManager(Screen *parent);

private:
    void OnReceivePetInfos(const ReceivePetsInfoMessage &message);
    void OnPetTaskStarted(const JobTask &task);
    void TryToAddPet(const Item &item);
    void RemoveLostPets();
    void OnPetEntrySelected(EquipmentPetEntry &entry);

    EquipmentPetEntry *FindEntry(Skill petSkill);
    /// The first pet when there is none of that skill.
    void Select(Skill petSkill);
    void SetupEntry(EquipmentPetEntry &entry, Skill petSkill);

    bool petInfosReceived = false;
    Skill selected = {};
    Subscriptions always;
    /// A pet that is put on leaves the inventory first.
    OncePerFrame removal{[this] { RemoveLostPets(); }};
};
