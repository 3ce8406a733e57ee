#include "state/RegisterMessageHandlers.h"

#include "messages/ItemMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "state/shop/ShopPurchases.h"

void RegisterShopHandlers()
{
    MessageHandlers::Add<PurchaseShopItemMessage>([](const auto &) {
        ShopPurchases::OnConfirmed();
        NetworkEvents::OnPurchaseShopItemConfirmationReceived();
    });
}
