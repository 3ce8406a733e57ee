#pragma once

#include "data/Enums.h"
#include "screens/loadouts/LoadoutDropdown.h"
#include "ui/Screen.h"

/// Assigns a loadout to a type of task. The server equips it when such a task starts.
class LoadoutAutoConfigEntry : public Screen
{
    SCREEN(LoadoutAutoConfigEntry)
    WIDGET(task) ///< Name and icon of the task type.
    CONTROL(LoadoutDropdown, dropdown)
    WIDGET(clear)

public:
    /// Calls `onOpenDropdown` when the list of loadouts opens.
    LoadoutAutoConfigEntry(Screen *parent, std::function<void(LoadoutAutoConfigEntry &)> onOpenDropdown);

    void Setup(::TaskType type);
    ::TaskType TaskType() const { return taskType; }
    /// -1 if no loadout is assigned.
    void UpdateLoadout(int index);

private:
    void Choose(int index);

    ::TaskType taskType = {};
};
