#include "screens/items/EnchantableItemEntry.h"

#include "ui/look/GraphicalAssets.h"
#include "ui/look/ItemLook.h"

EnchantableItemEntry::EnchantableItemEntry(Screen *above) : Screen(above)
{
    WhileActive(button.OnClick, [this] { OnClick(); });
}

void EnchantableItemEntry::Setup(const ::Item *item, std::function<void(const ::Item &)> onClick,
                                 const ::Item *showEnchantmentsFromItem)
{
    this->item = item;
    this->onClick = std::move(onClick);
    ItemLook::ShowInSlot(button, item);
    button.SetInteractable(item);
    background.SetColor(item ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
    if (!item)
        name.SetText("");
    else if (showEnchantmentsFromItem)
        name.SetMarkup(showEnchantmentsFromItem->TryAddEnchantmentIconsToText(
            item->GetLocalizedNameWithoutEnchantments(true), true));
    else
        name.SetMarkup(item->GetLocalizedName(true));
}

void EnchantableItemEntry::OnClick()
{
    if (const auto action = onClick) // which may fill this entry anew
        action(*item);
}
