/*
 * Shows a traded item with its volume, or an empty place with an optional loading sign. An entry
 * can switch between both states, so `Setup` and `SetupEmpty` each set the visibility of `item`
 * and `loading`.
 */
#include "screens/market/HotItemEntry.h"

#include "base/NumericExtensions.h"
#include "screens/market/OfferTexts.h"
#include "ui/text/Markup.h"

HotItemEntry::HotItemEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(item.OnClick, [this] { OnPressed(itemId); });
}

void HotItemEntry::Setup(const ItemVolumeHistory &history)
{
    itemId = history.ItemId;
    OfferTexts::ShowItem(item, itemId);
    item.SetVisible(true);
    volume.SetMarkup(Markup::Localized("item_volume", {NumericExtensions::ToKMB(history.Volume)}));
    loading.SetVisible(false);
}

void HotItemEntry::SetupEmpty(bool isLoading)
{
    item.SetVisible(false);
    loading.SetVisible(isLoading);
}
