#pragma once

#include "messages/PayloadRecords.h"
#include "ui/ViewModel.h"

/// A link to an item in a player's shop. Clicking it opens the shop. Hidden when the item is sold out.
class PlayerShopEntry : public ViewModel
{
    VIEW_MODEL(PlayerShopEntry)
    WIDGET(shopOwner)
    WIDGET(listingText)

public:
    explicit PlayerShopEntry(ViewModel *parent);

    void Setup(const std::string &playerName, const ShopListingItem &listing);
    void OnGoToShopButtonPressed();

private:
    void Refresh();

    std::string shopOwnerName;
    ShopListingItem listing;
};
