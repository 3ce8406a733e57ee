#pragma once

#include "screens/market/sending/ClaimableItemEntry.h"
#include "ui/Rows.h"

/// All that one player has sent.
class ItemWithdrawalPlayerSection : public Screen
{
    SCREEN(ItemWithdrawalPlayerSection)
    WIDGET(sender)
    WIDGET(claimAll) ///< of his
    ROWS(ClaimableItemEntry, items)

public:
    explicit ItemWithdrawalPlayerSection(Screen *parent);

    void Setup(const std::string &name, const std::vector<ItemIdItemAmountNoSender> &lines);
    bool IsFor(const auto &linesBySender) const { return sender.Text() == linesBySender.first; }
};
