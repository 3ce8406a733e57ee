#pragma once

#include "base/DateTime.h"
#include "data/Enums.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// An active potion, with the remaining time.
class PotionInfoPopupEntry : public ViewModel
{
    VIEW_MODEL(PotionInfoPopupEntry)
    WIDGET(icon)
    WIDGET(text)

public:
    using ViewModel::ViewModel;

    void Setup(PotionType type);
};

/// Lists the active potions with their remaining time.
class PotionInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(PotionInfoPopup)
    ROWS(PotionInfoPopupEntry, entries)
    WIDGET(nothingActive)

public:
    PotionInfoPopup();

private:
    void Refresh();
};
