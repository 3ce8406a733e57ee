#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"

/// The part of the login popup with the rewards of a fight that was won while the player was disconnected.
/// Hidden if there are none.
class MissedRewardsPanel : public ViewModel
{
    VIEW_MODEL(MissedRewardsPanel)
    WIDGET(title)
    WIDGET(experience)
    ROWS(ItemTile, items)

public:
    explicit MissedRewardsPanel(ViewModel *parent) : ViewModel(parent) { SetActive(false); }

    void Refresh();
};
