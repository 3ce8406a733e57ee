#include "screens/items/EnchantableItemEntry.h"

#include "screens/items/InventoryItemHoverPopup.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/PopupManager.h"

EnchantableItemEntry::EnchantableItemEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(button.OnClick, [this] { OnClick(); });
}

void EnchantableItemEntry::Setup(const ::Item *item, std::function<void(const ::Item &)> onClick,
                                 const ::Item *showEnchantmentsFromItem)
{
    if (item != this->item)
        info.Close();
    this->item = item;
    this->showEnchantmentsFromItem = showEnchantmentsFromItem;
    this->onClick = std::move(onClick);
    ItemAppearance::ShowInSlot(button, item);
    button.SetInteractable(item);
    background.SetColor(item ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
    const auto *source = showEnchantmentsFromItem ? showEnchantmentsFromItem : item;
    enchanted.SetVisible(source && source->IsEnchanted());
    name.SetText(item ? item->GetLocalizedName(false) : "");
}

void EnchantableItemEntry::inspect(bool inspecting)
{
    if (!inspecting || !item)
        return info.Close();
    auto &popup = PopupManager::Instance().SetupHardPopup<InventoryItemHoverPopup>();
    popup.Setup(item, button.Bounds(), false, showEnchantmentsFromItem);
    info.Attach(popup);
}

void EnchantableItemEntry::OnClick()
{
    if (const auto action = onClick) // a copy, because the action may call `Setup`
        action(*item);
}
