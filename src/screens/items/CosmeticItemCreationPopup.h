#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"

/// Lets the player apply a cosmetic scroll to an item, after a preview of the result.
class CosmeticItemCreationPopup : public BaseHardPopup
{
    VIEW_MODEL(CosmeticItemCreationPopup)
    WIDGET(description)
    WIDGET(sourceImage)
    WIDGET(variantImage)
    WIDGET(proceed)

public:
    CosmeticItemCreationPopup();

    void Setup(const Item &item, const Item &cosmeticScroll);
    void OnContinueButtonPressed();

private:
    const Item *scrollItem = nullptr;
    const Item *baseItem = nullptr;
    const Item *variant = nullptr;
};
