#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// The first stacks of the uncollected loot, and a button that opens the full list.
class CombatLootPanel : public ViewModel
{
    VIEW_MODEL(CombatLootPanel)
    ROWS(ItemTile, loot)
    WIDGET(kills)
    WIDGET(open)
    WIDGET(newLootIcon) ///< icon of new loot, which flies to the `open` button

public:
    explicit CombatLootPanel(ViewModel *parent);

protected:
    void OnHidden() override { newLootIcon.SetAlpha(0); }

private:
    void Refresh();
    Routine<> AnimateNewLoot(std::string icon);
};
