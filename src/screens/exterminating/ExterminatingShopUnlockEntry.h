#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "ui/ViewModel.h"
#include "ui/widgets/Toggle.h"

/// An item in the shop for Exterminating points. Some permanent purchases can be switched off and on
/// afterwards.
class ExterminatingShopUnlockEntry : public ViewModel
{
    VIEW_MODEL(ExterminatingShopUnlockEntry)
    WIDGET(name)
    WIDGET(description)
    WIDGET(purchase) ///< Shows the price.
    WIDGET(purchased)
    CONTROL(Toggle, toggle) ///< Switches the purchased item off and on.

public:
    ExterminatingShopUnlockEntry(ViewModel *parent, const ExterminatingShopUnlockInfo &info);

protected:
    void OnShown() override;

private:
    void ShowTexts();
    void ShowPurchased();
    void OnPurchaseButtonPressed() const;

    const ExterminatingShopUnlockInfo &info;
};
