#include "screens/market/shops/PlayerShopEntry.h"

#include "base/NumberFormat.h"
#include "messages/MarketMessages.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "screens/market/shops/PurchasePlayerShopItemPopup.h"
#include "session/NetworkEvents.h"
#include "state/player/PlayerData.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using NumberFormat::Grouped;

PlayerShopEntry::PlayerShopEntry(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { Refresh(); });
    WhileActive(shopOwner.OnClick, [this] { OnGoToShopButtonPressed(); });
    WhileActive(NetworkEvents::OnPlayerShopItemPurchaseResponseReceived,
                [this](const PurchasePlayerShopItemResponseMessage &purchase) {
                    if (!purchase.Success || purchase.ItemId != listing.ItemId ||
                        purchase.ShopOwnerName != shopOwnerName)
                        return;
                    listing.Amount -= purchase.ItemAmount;
                    Refresh();
                });
}

void PlayerShopEntry::Setup(const std::string &playerName, const ShopListingItem &listing)
{
    shopOwnerName = playerName;
    this->listing = listing;
    shopOwner.SetText(playerName);
    Refresh();
}

void PlayerShopEntry::OnGoToShopButtonPressed()
{
    if (PlayerData::IsOwnName(shopOwnerName))
        Start(ManageShopPopup::Open());
    else
        Popups::Open<PurchasePlayerShopItemPopup>(shopOwnerName, listing);
}

void PlayerShopEntry::Refresh()
{
    if (shopOwnerName.empty())
        return; // `Setup` has not been called yet.
    listingText.SetMarkup(Markup::Localized(
        "player_shop_listing_text",
        {Grouped(listing.Amount), ItemDatabase::GetItem(listing.ItemId), Grouped(listing.Price)}));
    SetActive(listing.Amount > 0);
}
