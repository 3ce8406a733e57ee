#include "screens/items/InventoryItemHoverPopup.h"

#include "base/NumberFormat.h"
#include "ui/look/ItemAppearance.h"
#include "ui/navigation/TutorialState.h"

namespace
{
std::string NameOf(const Item &item, const Item *enchantmentsFrom)
{
    return enchantmentsFrom ? enchantmentsFrom->TryAddEnchantmentIconsToText(
                                  item.GetLocalizedNameWithoutEnchantments(true), true)
                            : item.GetLocalizedName(true);
}
} // namespace

void InventoryItemHoverPopup::Setup(const Item *item, QRectF targetArea, bool calledFromCombat,
                                    const Item *showEnchantmentsFromItem)
{
    if (!item || !TutorialState::IsCompleted())
        return Close(); // `SetupHardPopup` has already marked the popup as open
    this->item = item;
    auto name = NameOf(*item, showEnchantmentsFromItem);
    if (calledFromCombat)
        name += " (<color=#33D9B2>+" + std::to_string(item->GetHealing()) + "</color>)";
    nameText.SetMarkup(name);
    nameText.SetColor(ItemAppearance::Grade(*item));
    valueText.SetText(NumberFormat::Grouped(item->BaseValue));
    ItemAppearance::ShowIcon(itemImage, *item);
    ShowAt(targetArea);
}
