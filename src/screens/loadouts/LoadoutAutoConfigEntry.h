#pragma once

#include "data/Enums.h"
#include "screens/loadouts/LoadoutDropdown.h"
#include "ui/ViewModel.h"

/// Assigns a loadout to a type of task. The server equips this loadout when such a task starts.
class LoadoutAutoConfigEntry : public ViewModel
{
    VIEW_MODEL(LoadoutAutoConfigEntry)
    WIDGET(task) ///< Name and icon of the task type.
    CONTROL(LoadoutDropdown, dropdown)
    WIDGET(clear)

public:
    /// Calls `onOpenDropdown` when the list of loadouts opens.
    LoadoutAutoConfigEntry(ViewModel *parent, std::function<void(LoadoutAutoConfigEntry &)> onOpenDropdown);

    void Setup(::TaskType type);
    ::TaskType TaskType() const { return taskType; }
    /// Shows the assigned loadout. The index is -1 if there is none.
    void UpdateLoadout(int index);

private:
    void Choose(int index);

    ::TaskType taskType = {};
};
