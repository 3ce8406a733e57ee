#include "screens/market/shops/ShopPseudoInventoryItem.h"

#include "base/NumericExtensions.h"
#include "ui/look/ItemAppearance.h"

ShopPseudoInventoryItem::ShopPseudoInventoryItem(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(item.OnClick, [this] {
        if (const auto action = onPressed) // Copied, because the call replaces `onPressed`.
            action();
    });
}

void ShopPseudoInventoryItem::Setup(const InventoryItem &stack, bool isChosen,
                                    std::function<void()> onPressed)
{
    this->onPressed = std::move(onPressed);
    ItemAppearance::ShowInSlot(item, stack.Item);
    item.SetText(NumericExtensions::ToKMB(stack.ItemAmount));
    item.SetValue(isChosen);
    name.SetText(stack.Item->GetLocalizedName(false));
}
