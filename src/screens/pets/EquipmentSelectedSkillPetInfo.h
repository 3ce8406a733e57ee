#pragma once

#include "screens/pets/PetSummary.h"
#include "screens/pets/PetTaskDropdown.h"

struct StartPetTaskMessage;

/// Details of the skilling pet that is selected in the equipment's pets tab: its level, the progress of its
/// task, and other tasks to choose from.
class EquipmentSelectedSkillPetInfo : public ViewModel
{
    VIEW_MODEL(EquipmentSelectedSkillPetInfo)
    CHILD(PetSummary, summary)
    CHILD(PetTaskDropdown, taskDropdown)
    WIDGET(taskProgress) ///< A bar with a text.
    WIDGET(info)         ///< Opens an explanation of the pet's tasks.

public:
    explicit EquipmentSelectedSkillPetInfo(ViewModel *parent);

    void Setup(Skill petSkill);

private:
    void OnPetTaskSelected(const JobTask &task) const;
    void OnPetStartTaskConfirmationReceived(const StartPetTaskMessage &message);
    void OnInfoButtonPressed() const;
    Routine<> ShowTaskProgress();

    Skill petSkill = {};
};
