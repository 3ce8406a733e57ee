#pragma once

#include "data/Enums.h"
#include "screens/loadouts/LoadoutDropdown.h"
#include "ui/Screen.h"

/// One kind of task, and the loadout that the server puts on for it.
class LoadoutAutoConfigEntry : public Screen
{
    SCREEN(LoadoutAutoConfigEntry)
    WIDGET(task) ///< its name and icon
    CONTROL(LoadoutDropdown, dropdown)
    WIDGET(clear)

public:
    /// `onOpenDropdown` hears of this row when its list opens.
    LoadoutAutoConfigEntry(Screen *parent, std::function<void(LoadoutAutoConfigEntry &)> onOpenDropdown);

    void Setup(::TaskType type);
    ::TaskType TaskType() const { return taskType; }
    /// -1 for none.
    void UpdateLoadout(int index);

private:
    void Choose(int index);

    ::TaskType taskType = {};
};
