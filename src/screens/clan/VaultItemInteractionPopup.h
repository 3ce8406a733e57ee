#pragma once

#include "screens/items/BaseInfoLogic.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// Takes an item, or gold, out of the clan's vault.
class VaultItemInteractionPopup : public BaseHardPopup
{
    SCREEN(VaultItemInteractionPopup)
    WIDGET(nameText)
    WIDGET(picture) ///< a press tells of the item
    WIDGET(stored)
    CONTROL(AmountPicker, amount)
    WIDGET(withdraw)

public:
    VaultItemInteractionPopup();

    /// Unless the player has no right to it, which it says.
    static void Open(const Item &item);

private:
    void Setup(const Item &item, std::int64_t stored);
    void OnVaultUpdated();
    void OnWithdrawButtonPressed();

    const Item *item = nullptr;
    ItemInfoLogic info{picture};
};
