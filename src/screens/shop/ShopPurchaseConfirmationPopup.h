#pragma once

#include "ui/popups/BaseHardPopup.h"

struct Upgrade;

/// Asks before something is bought, beside its price and what there is to pay with.
class ShopPurchaseConfirmationPopup : public BaseHardPopup
{
    SCREEN(ShopPurchaseConfirmationPopup)
    WIDGET(title)
    WIDGET(picture)
    WIDGET(description)
    WIDGET(costs)
    WIDGET(clanItemCostInfo) ///< whose items they are
    WIDGET(owned)
    WIDGET(cancel)
    WIDGET(confirm)

public:
    ShopPurchaseConfirmationPopup();

    /// An upgrade that the player's clan pays for. `onPurchasedItem` is called when it has been asked for.
    void SetupClanUpgradeItem(const Upgrade &upgrade, std::function<void()> onPurchasedItem = {});

private:
    void Refresh();
    void OnConfirmButtonPressed();

    const Upgrade *upgrade = nullptr;
    std::function<void()> onPurchasedItem;
};
