#pragma once

#include "screens/inventory/ItemTile.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Shows several received items and the item from which they came.
class ItemMultiPresentationPopup : public BaseHardPopup
{
    VIEW_MODEL(ItemMultiPresentationPopup)
    WIDGET(title)
    WIDGET(description)
    WIDGET(image)
    ROWS(ItemTile, items)

public:
    /// `title` and `description` are markup, not localization keys.
    void Setup(const std::vector<ItemStack> &items, const Item &sourceItem, std::string_view title,
               std::string_view description);
};
