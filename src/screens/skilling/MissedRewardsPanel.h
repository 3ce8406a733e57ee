#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// Tells in a welcome what the player has won while his line was dead. Hidden without a victory.
class MissedRewardsPanel : public Screen
{
    SCREEN(MissedRewardsPanel)
    WIDGET(title)
    WIDGET(experience)
    ROWS(ItemTile, items)

public:
    explicit MissedRewardsPanel(Screen *parent) : Screen(parent) { SetActive(false); }

    void Refresh();
};
