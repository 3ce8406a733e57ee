#include "screens/market/sending/ItemWithdrawalPlayerSection.h"

#include "screens/market/sending/Withdrawals.h"
#include "ui/FillKeepingRows.h"

ItemWithdrawalPlayerSection::ItemWithdrawalPlayerSection(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(claimAll.OnClick, [this] { Withdrawals::ClaimAllByPlayer(sender.Text()); });
}

void ItemWithdrawalPlayerSection::Setup(const std::string &name,
                                        const std::vector<ItemIdItemAmountNoSender> &lines)
{
    sender.SetText(name);
    claimAll.SetVisible(lines.size() > 1);
    FillKeepingRows(items, lines, [&](ClaimableItemEntry &row, const auto &line) { row.Setup(line, name); });
}
