#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// The first stacks of the loot that waits to be collected, and the way to all of it.
class CombatLootPanel : public Screen
{
    SCREEN(CombatLootPanel)
    ROWS(ItemTile, loot)
    WIDGET(kills)
    WIDGET(open)
    WIDGET(indicator) ///< the newest item, on its way to the button

public:
    explicit CombatLootPanel(Screen *parent);

protected:
    void OnHidden() override { indicator.SetAlpha(0); }

private:
    void Refresh();
    Routine<> ShowArrival(std::string icon);
};
