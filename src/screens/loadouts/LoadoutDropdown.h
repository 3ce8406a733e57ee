#pragma once

#include "ui/widgets/DropDown.h"

/// A list of the player's loadouts. Loadouts that the player has not bought are locked. A click does not
/// change the selection: the subscriber has to call `Select`.
class LoadoutDropdown : public DropDown
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    LoadoutDropdown() { SelectsOnClick = false; }

    /// Must be called each time before the list opens, because names and locks may have changed.
    void SetupDropdown();
};
