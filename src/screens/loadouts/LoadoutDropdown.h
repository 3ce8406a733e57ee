#pragma once

#include "ui/widgets/DropDown.h"

/// The player's loadouts, with padlocks on those that he has not bought. A pick is only reported: what it
/// selects is up to whoever follows.
class LoadoutDropdown : public DropDown
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    LoadoutDropdown() { SelectsOnClick = false; }

    /// Call it at each opening: names and locks change meanwhile.
    void SetupDropdown();
};
