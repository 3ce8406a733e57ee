#pragma once

#include "messages/PayloadRecords.h"
#include "ui/Screen.h"

/// Something that is for sale in a player's shop. A press leads there. It goes when it is sold out.
class PlayerShopEntry : public Screen
{
    SCREEN(PlayerShopEntry)
    WIDGET(shopOwner)
    WIDGET(listingText)

public:
    explicit PlayerShopEntry(Screen *parent);

    void Setup(const std::string &playerName, const ShopListingItem &listing);
    void OnGoToShopButtonPressed();

private:
    void Refresh();

    std::string shopOwnerName;
    ShopListingItem listing;
};
