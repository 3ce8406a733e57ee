#include "state/Rows.h"

#include "messages/ItemMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/shop/ShopPurchases.h"

void RegisterShopRows()
{
    MessageRows::Add<PurchaseShopItemMessage>([](const auto &) {
        ShopPurchases::OnConfirmed();
        NetworkEvents::OnPurchaseShopItemConfirmationReceived();
    });
}
