#pragma once

#include "screens/market/sending/ItemWithdrawalPlayerSection.h"
#include "ui/popups/BaseHardPopup.h"

/// The player's withdrawal box: what others have sent him waits here until he takes it or throws it away.
class ItemWithdrawalPopup : public BaseHardPopup
{
    SCREEN(ItemWithdrawalPopup)
    ROWS(ItemWithdrawalPlayerSection, senders)
    WIDGET(noItems)
    WIDGET(limits)
    WIDGET(claimAll)

public:
    ItemWithdrawalPopup();

private:
    void Refresh();
};
