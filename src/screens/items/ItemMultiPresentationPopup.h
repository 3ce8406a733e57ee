#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Presents several items at once, and what they came from.
class ItemMultiPresentationPopup : public BaseHardPopup
{
    SCREEN(ItemMultiPresentationPopup)
    WIDGET(title)
    WIDGET(description)
    WIDGET(image)
    ROWS(ItemTile, items)

public:
    /// Title and description are finished texts, whose tags count.
    void Setup(const std::vector<ItemStack> &items, const Item &sourceItem, std::string_view title,
               std::string_view description);
};
