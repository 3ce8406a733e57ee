#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// The part of the login popup with the rewards of a fight that was won while the player was disconnected.
/// Hidden if there are none.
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
