#pragma once

#include "screens/market/sending/ClaimableItemEntry.h"
#include "ui/Rows.h"

/// All items in the withdrawal box that come from the same sender.
class ItemWithdrawalPlayerSection : public ViewModel
{
    VIEW_MODEL(ItemWithdrawalPlayerSection)
    WIDGET(sender)
    WIDGET(claimAll) ///< Claims all items of this sender.
    ROWS(ClaimableItemEntry, items)

public:
    explicit ItemWithdrawalPlayerSection(ViewModel *parent);

    void Setup(const std::string &name, const std::vector<ItemIdItemAmountNoSender> &lines);
    bool IsFor(const auto &linesBySender) const { return sender.Text() == linesBySender.first; }
};
