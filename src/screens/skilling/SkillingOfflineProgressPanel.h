#pragma once

#include "screens/inventory/ItemTile.h"
#include "screens/skilling/LoginPopupSkill.h"
#include "ui/Rows.h"

struct SkillingOfflineProgressNetwork;

/// What the player's tasks have taught, brought and cost while he was away.
class SkillingOfflineProgressPanel : public Screen
{
    SCREEN(SkillingOfflineProgressPanel)
    ROWS(LoginPopupSkill, skills)
    WIDGET(receivedHeader)
    ROWS(ItemTile, received)
    WIDGET(lostHeader)
    ROWS(ItemTile, lost)

public:
    explicit SkillingOfflineProgressPanel(Screen *parent) : Screen(parent) { SetActive(false); }

    /// With nothing to tell it is hidden.
    void Setup(const std::optional<SkillingOfflineProgressNetwork> &record);
};
