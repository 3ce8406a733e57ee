#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// A potion at work, and for how long it will be.
class PotionInfoPopupEntry : public Screen
{
    SCREEN(PotionInfoPopupEntry)
    WIDGET(icon)
    WIDGET(text)

public:
    using Screen::Screen;

    void Setup(PotionType type);
};

/// Lists the potions at work, and counts their time down.
class PotionInfoPopup : public BaseHardPopup
{
    SCREEN(PotionInfoPopup)
    ROWS(PotionInfoPopupEntry, entries)
    WIDGET(nothingActive)

public:
    PotionInfoPopup();

private:
    void Refresh();
};
