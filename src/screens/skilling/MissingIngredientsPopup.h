#pragma once

#include "base/OrderedMap.h"
#include "screens/inventory/ItemInfo.h"
#include "ui/Rows.h"
#include "ui/popups/BaseHardPopup.h"

/// Lists the materials that the player lacks for a task, with the missing amounts.
class MissingIngredientsPopup : public BaseHardPopup
{
    VIEW_MODEL(MissingIngredientsPopup)
    ROWS(ItemInfo, items)

public:
    void Setup(const OrderedMap<const Item *, int> &missing);
};
