#include "screens/market/shops/ShopButtons.h"

#include "screens/market/MarketAccess.h"
#include "screens/market/shops/ManageShopPopup.h"
#include "screens/market/shops/ShopItemSelectionPopup.h"
#include "screens/market/shops/ViewPlayerShopPopup.h"
#include "session/NetworkEvents.h"
#include "state/market/PlayerShopManager.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

namespace
{
constexpr int MaxOwnerNameLength = 30;
}

ShopButtons::ShopButtons(ViewModel *parent) : ViewModel(parent)
{
    offerItem.SetVisible(PlayerShopManager::CanAddItemsToShops());
    WhileActive(ownShop.OnClick, [this] {
        if (MarketAccess::IsGranted())
            CancelPreviousAndStart(ManageShopPopup::Open());
    });
    WhileActive(visitShop.OnClick, [this] { AskForShopOwner(); });
    WhileActive(offerItem.OnClick, [this] {
        if (MarketAccess::IsGranted())
            CancelPreviousAndStart(OpenListingForm());
    });
    WhileActive(NetworkEvents::OnPlayerShopItemAdded, [] { Popups::Open<ManageShopPopup>(); });
}

void ShopButtons::AskForShopOwner()
{
    Popups::Prepare<GenericInputFieldPopup>().Setup(Markup::Localized("whose_shop"), "", MaxOwnerNameLength,
                                                    [this](const std::string &name) { Visit(name); });
}

void ShopButtons::Visit(const std::string &playerName)
{
    if (playerName.empty())
        return;
    PopupManager::Instance().GetPopup<GenericInputFieldPopup>()->Hide();
    CancelPreviousAndStart(ViewPlayerShopPopup::Open(playerName));
}

/// Loads the player's shop first, because the form needs to know which items are already listed.
Routine<> ShopButtons::OpenListingForm()
{
    if (!PlayerShopManager::Instance().LocalPlayerShopObject()) {
        Popups::ShowLoading();
        co_await PlayerShopManager::LoadPlayerShop();
    }
    if (!PlayerShopManager::Instance().LocalPlayerShopObject())
        Popups::ShowError("api_communication_failed");
    else if (PlayerShopManager::Instance().PlayerShopIsFull())
        Popups::ShowError("player_shop_is_full");
    else
        Popups::Open<ShopItemSelectionPopup>(ManageShopPopup::SetupItemExternally);
}
