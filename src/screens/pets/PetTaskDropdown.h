#pragma once

#include "data/skilling/JobTask.h"
#include "ui/ViewModel.h"
#include "ui/widgets/DropDown.h"

/// The list of tasks for a pet. Tasks that the pet cannot do yet are locked, with the reason.
class PetTaskDropdown : public ViewModel
{
    VIEW_MODEL(PetTaskDropdown)
    CONTROL(DropDown, tasks)

public:
    /// Emitted when the player selects a task, also if this task is already running, because the second
    /// selection stops it.
    Event<const JobTask &> OnItemSelected;

    explicit PetTaskDropdown(ViewModel *parent);

    void SetupDropdown(std::vector<const JobTask *> tasks);
    void Hide() { tasks.SetOpen(false); }

private:
    void OnItemChanged(const Item &item);
    void Refresh();

    std::vector<const JobTask *> listed;
    Event<> onMaterialsChanged;
};
