#pragma once

#include "screens/items/BaseInfoLogic.h"
#include "ui/popups/BaseHardPopup.h"
#include "ui/widgets/AmountPicker.h"

/// Lets a member withdraw items or gold from the clan vault.
class VaultItemInteractionPopup : public BaseHardPopup
{
    VIEW_MODEL(VaultItemInteractionPopup)
    WIDGET(nameText)
    WIDGET(picture) ///< a click shows the item's details
    WIDGET(storedAmount)
    CONTROL(AmountPicker, amount)
    WIDGET(withdraw)

public:
    VaultItemInteractionPopup();

    /// Opens the popup, or shows an error if the player has no access to the vault.
    static void Open(const Item &item);

private:
    void Setup(const Item &item, std::int64_t storedAmount);
    void OnVaultUpdated();
    void OnWithdrawButtonPressed();

    const Item *item = nullptr;
    ItemInfoLogic info{picture};
};
