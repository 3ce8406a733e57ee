#pragma once

#include "ui/Screen.h"

/// Buttons that open the player's own shop and the shops of other players.
class ShopButtons : public Screen
{
    SCREEN(ShopButtons)
    WIDGET(ownShop)
    WIDGET(visitShop)
    WIDGET(listItem) ///< Hidden on production servers, where players can no longer offer items.

public:
    explicit ShopButtons(Screen *parent);

private:
    void AskForShopOwner();
    void Visit(const std::string &playerName);
    static Routine<> OpenListingForm();
};
