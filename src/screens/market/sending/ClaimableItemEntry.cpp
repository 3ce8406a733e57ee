#include "screens/market/sending/ClaimableItemEntry.h"

#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "screens/market/sending/Withdrawals.h"
#include "ui/look/ItemAppearance.h"

ClaimableItemEntry::ClaimableItemEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(claim.OnClick, [this] { Withdrawals::Claim(line.ItemId, sender); });
    WhileActive(discard.OnClick, [this] { Withdrawals::Discard(line, sender); });
}

void ClaimableItemEntry::Setup(const ItemIdItemAmountNoSender &line, const std::string &sender)
{
    this->line = line;
    this->sender = sender;
    const auto *knownItem = ItemDatabase::FindItem(line.ItemId);
    ItemAppearance::ShowInSlot(item, knownItem);
    item.SetText(knownItem ? knownItem->GetLocalizedName(false) : "");
    amount.SetText('x' + NumericExtensions::ToKMB(line.ItemAmount));
    claim.SetInteractable(knownItem);
}
