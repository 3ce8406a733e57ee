#pragma once

#include "engine/OncePerFrame.h"
#include "screens/inventory/UIEquipmentBonuses.h"
#include "screens/inventory/UIEquipmentSlot.h"
#include "ui/Rows.h"

/// What the player wears, laid out like a figure, and the bonuses that it gives.
class EquipmentPanel : public Screen
{
    SCREEN(EquipmentPanel)
    ROWS(UIEquipmentSlot, places) ///< from head to foot
    Q_PROPERTY(Screen *bonuses READ Bonuses CONSTANT)

public:
    UIEquipmentBonuses bonuses{this};

    explicit EquipmentPanel(Screen *above);

    /// Throws for `None`.
    UIEquipmentSlot &UISlot(EquipmentSlot slot);

protected:
    void OnShown() override { Refresh(); }

private:
    void Refresh();
    Screen *Bonuses() { return &bonuses; }

    OncePerFrame refresh{[this] { Refresh(); }};
};
