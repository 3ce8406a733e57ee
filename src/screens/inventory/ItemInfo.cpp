#include "screens/inventory/ItemInfo.h"

#include "ui/look/ItemLook.h"

void ItemInfo::Setup(const Item &item, std::string_view amount)
{
    ItemLook::ShowIcon(image, item);
    ItemLook::ShowName(nameText, item);
    amountText.SetText(amount);
}
