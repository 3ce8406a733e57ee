#include "screens/market/sending/ItemWithdrawalPopup.h"

#include "data/inventory/ItemSlots.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/market/sending/Withdrawals.h"
#include "state/market/WithdrawalBox.h"
#include "ui/FillKeepingRows.h"
#include "ui/text/Markup.h"

ItemWithdrawalPopup::ItemWithdrawalPopup()
{
    KeepFresh([this] { Refresh(); }, WithdrawalBox::OnChanged);
    WhileActive(claimAll.OnClick, [] { Withdrawals::ClaimAll(); });
}

void ItemWithdrawalPopup::Refresh()
{
    const auto &box = WithdrawalBox::Instance().Items();
    const auto count = box.Find().size();
    FillKeepingRows(senders, box.BySender, [](ItemWithdrawalPlayerSection &section, const auto &sender) {
        section.Setup(sender.first, sender.second);
    });
    noItems.SetVisible(count == 0);
    claimAll.SetVisible(count > 0);
    claimAll.SetMarkup(Markup::Localized("claim_all_received_items", {count}));
    const auto &settings = SettingsDatabase::SharedSettings();
    limits.SetMarkup(
        Markup::Localized("item_send_withdrawal_limits", {settings.MaximumTotalItemsInWithdrawal,
                                                          settings.MaximumItemsInWithdrawalPerPlayer}));
}
