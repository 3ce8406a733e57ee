#pragma once

#include "screens/pets/PetSummary.h"
#include "screens/pets/PetTaskDropdown.h"

struct StartPetTaskMessage;

/// The details of a pet that can work: how far it and its task are, and what else it could do.
class EquipmentSelectedSkillPetInfo : public Screen
{
    SCREEN(EquipmentSelectedSkillPetInfo)
    CHILD(PetSummary, summary)
    CHILD(PetTaskDropdown, taskDropdown)
    WIDGET(taskProgress) ///< the bar, and in words
    WIDGET(info)

public:
    explicit EquipmentSelectedSkillPetInfo(Screen *parent);

    void Setup(Skill petSkill);

private:
    void OnPetTaskSelected(const JobTask &task) const;
    void OnPetStartTaskConfirmationReceived(const StartPetTaskMessage &message);
    void OnInfoButtonPressed() const;
    Routine<> ShowTaskProgress();

    Skill petSkill = {};
};
