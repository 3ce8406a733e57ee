/*
 * Shows one vault stack in an item slot with a shortened amount, and opens the withdrawal popup on
 * a click.
 */
#include "screens/clan/GuildVaultItem.h"

#include "base/NumericExtensions.h"
#include "screens/clan/VaultItemInteractionPopup.h"

GuildVaultItem::GuildVaultItem(ViewModel *parent) : ItemSlotTile(parent)
{
    SetDetailLevel(DetailLevel::Value);
    WhileActive(square.OnClick, [this] {
        // If `EndLongTouch` returns true, the click does not open the popup.
        if (!EndLongTouch())
            VaultItemInteractionPopup::Open(*Item());
    });
}

void GuildVaultItem::Setup(const Stack &stack)
{
    ShowItem(stack.first, NumericExtensions::ToKMB(stack.second), {});
}
