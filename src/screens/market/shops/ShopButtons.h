#pragma once

#include "ui/ViewModel.h"

/// Buttons that open the player's own shop and the shops of other players.
class ShopButtons : public ViewModel
{
    VIEW_MODEL(ShopButtons)
    WIDGET(ownShop)
    WIDGET(visitShop)
    WIDGET(offerItem) ///< Hidden on production servers, where players can no longer offer items.

public:
    explicit ShopButtons(ViewModel *parent);

private:
    void AskForShopOwner();
    void Visit(const std::string &playerName);
    static Routine<> OpenListingForm();
};
