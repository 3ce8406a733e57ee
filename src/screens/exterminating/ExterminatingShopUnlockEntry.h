#pragma once

#include "data/exterminating/ExterminatingDatabase.h"
#include "ui/Screen.h"
#include "ui/widgets/Toggle.h"

/// Something that exterminating points buy. What is bought once and for all may have a switch.
class ExterminatingShopUnlockEntry : public Screen
{
    SCREEN(ExterminatingShopUnlockEntry)
    WIDGET(name)
    WIDGET(description)
    WIDGET(purchase) ///< with the cost
    WIDGET(purchased)
    CONTROL(Toggle, toggle)

public:
    ExterminatingShopUnlockEntry(Screen *parent, const ExterminatingShopUnlockInfo &info);

protected:
    void OnShown() override;

private:
    void ShowTexts();
    void ShowPurchased();
    void OnPurchaseButtonPressed() const;

    const ExterminatingShopUnlockInfo &info;
};
