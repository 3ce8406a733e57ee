#include "screens/inventory/LootInfoItem.h"

#include <cmath>

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "ui/look/ItemLook.h"

namespace
{
/// Small chances with more decimal places.
std::string DescribeChance(float chance)
{
    const double unit = chance < 1 ? 100'000 : 100;
    return LocalizationManager::GetLocalizedValue(
        "percentage", NumberFormat::Plain(std::round(double(chance) * unit) / unit));
}

/// Null outside a popup.
BaseHardPopup *FindPopupAround(Screen *screen)
{
    while (screen && !qobject_cast<BaseHardPopup *>(screen))
        screen = screen->Above();
    return static_cast<BaseHardPopup *>(screen);
}
} // namespace

void LootInfoItem::Setup(const ::Item &item, std::string_view amount, float chance, bool hideItem)
{
    if (hideItem) {
        this->item.SetMaterial({});
        this->item.SetIcon("help");
        this->item.SetText(LocalizationManager::GetLocalizedValue("loot_unknown"));
    } else {
        ItemLook::ShowIcon(this->item, item);
        this->item.SetText(item.GetLocalizedName(false));
    }
    itemHoverInfo.Setup(true, this->item, hideItem ? nullptr : &item, FindPopupAround(this));
    this->amount.SetText(amount);
    this->amount.SetVisible(!hideItem);
    this->chance.SetText(DescribeChance(chance));
}
