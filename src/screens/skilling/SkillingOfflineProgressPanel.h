#pragma once

#include "screens/inventory/ItemTile.h"
#include "screens/skilling/LoginPopupSkill.h"
#include "ui/Rows.h"

struct SkillingOfflineProgressNetwork;

/// The experience and items that the player's tasks have gained offline, and the items that they have used
/// up.
class SkillingOfflineProgressPanel : public ViewModel
{
    VIEW_MODEL(SkillingOfflineProgressPanel)
    ROWS(LoginPopupSkill, skills)
    WIDGET(receivedHeader)
    ROWS(ItemTile, received)
    WIDGET(lostHeader)
    ROWS(ItemTile, lost)

public:
    explicit SkillingOfflineProgressPanel(ViewModel *parent) : ViewModel(parent) { SetActive(false); }

    /// Hides the panel if there is no progress.
    void Setup(const std::optional<SkillingOfflineProgressNetwork> &record);
};
