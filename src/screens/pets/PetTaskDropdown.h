#pragma once

#include "data/skilling/JobTask.h"
#include "ui/Screen.h"
#include "ui/widgets/DropDown.h"

/// The tasks that a pet can be set to. What it cannot do yet is locked, and says why.
class PetTaskDropdown : public Screen
{
    SCREEN(PetTaskDropdown)
    CONTROL(DropDown, tasks)

public:
    /// Nothing stays selected, so the running task can be picked again, which is how it is ended.
    Event<const JobTask &> OnItemSelected;

    explicit PetTaskDropdown(Screen *parent);

    void SetupDropdown(std::vector<const JobTask *> tasks);
    void Hide() { tasks.SetOpen(false); }

private:
    void OnItemChanged(const Item &item);
    void Refresh();

    std::vector<const JobTask *> listed;
    Event<> onMaterialsChanged;
};
