#pragma once

#include "screens/market/sending/ItemWithdrawalPlayerSection.h"
#include "ui/popups/BaseHardPopup.h"

/// The player's withdrawal box. Items that other players have sent stay here until the player claims or
/// discards them.
class ItemWithdrawalPopup : public BaseHardPopup
{
    VIEW_MODEL(ItemWithdrawalPopup)
    ROWS(ItemWithdrawalPlayerSection, senders)
    WIDGET(noItems)
    WIDGET(limits)
    WIDGET(claimAll)

public:
    ItemWithdrawalPopup();

private:
    void Refresh();
};
