#include "state/shop/ShopRows.h"

#include "messages/ItemMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/shop/ShopPurchases.h"
#include "ui/popups/Popups.h"

void RegisterShopRows()
{
    MessageRows::Add<PurchaseShopItemMessage>([](const auto &message) {
        Popups::HideLoading();
        ShopPurchases::Instance().OnConfirmed(message);
        NetworkEvents::OnPurchaseShopItemConfirmationReceived();
    });
}
