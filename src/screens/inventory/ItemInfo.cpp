/*
 * Fills a list row with an item's look and an amount already formatted as text.
 */
#include "screens/inventory/ItemInfo.h"

#include "ui/look/ItemAppearance.h"

void ItemInfo::Setup(const Item &item, std::string_view amount)
{
    ItemAppearance::ShowIcon(image, item);
    ItemAppearance::ShowName(nameText, item);
    amountText.SetText(amount);
}
