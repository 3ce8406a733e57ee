#pragma once

#include "data/items/Item.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows what an item will look like with a cosmetic scroll, and gives it that look.
class CosmeticItemCreationPopup : public BaseHardPopup
{
    SCREEN(CosmeticItemCreationPopup)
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
