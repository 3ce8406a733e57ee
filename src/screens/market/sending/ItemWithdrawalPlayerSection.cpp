#include "screens/market/sending/ItemWithdrawalPlayerSection.h"

#include "screens/market/sending/Withdrawals.h"
#include "ui/FillInPlace.h"

ItemWithdrawalPlayerSection::ItemWithdrawalPlayerSection(Screen *above) : Screen(above)
{
    WhileActive(claimAll.OnClick, [this] { Withdrawals::ClaimAllByPlayer(sender.Text()); });
}

void ItemWithdrawalPlayerSection::Setup(const std::string &name,
                                        const std::vector<ItemIdItemAmountNoSender> &lines)
{
    sender.SetText(name);
    claimAll.SetVisible(lines.size() > 1);
    FillInPlace(items, lines, [&](ClaimableItemEntry &row, const auto &line) { row.Setup(line, name); });
}
