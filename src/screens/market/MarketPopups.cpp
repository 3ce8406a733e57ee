#include "screens/market/MarketPopups.h"

#include "screens/market/TradingHistoryPopup.h"
#include "screens/market/ViewPlayerMarketOfferPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterMarketPopups(PopupManager &popups)
{
    popups.Register<TradingHistoryPopup, ViewPlayerMarketOfferPopup>();
}
