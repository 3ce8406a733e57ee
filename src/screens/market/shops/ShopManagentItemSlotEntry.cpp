#include "screens/market/shops/ShopManagentItemSlotEntry.h"

#include "base/NumberFormat.h"
#include "screens/market/OfferTexts.h"
#include "ui/text/Markup.h"

using NumberFormat::Grouped;

ShopManagentItemSlotEntry::ShopManagentItemSlotEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(item.OnClick, [this] {
        if (const auto action = onPressed) // Copied, because the call may replace `onPressed`.
            action();
    });
}

void ShopManagentItemSlotEntry::Setup(const ShopListingItem &listing, std::function<void()> onPressed)
{
    this->onPressed = std::move(onPressed);
    OfferTexts::ShowItem(item, listing.ItemId);
    amount.SetMarkup(Markup::Localized("amount_value", {Grouped(listing.Amount)}));
    price.SetMarkup(Markup::Localized("price_value_shop", {Grouped(listing.Price)}));
}

void ShopManagentItemSlotEntry::SetEmpty(std::function<void()> onPressed)
{
    this->onPressed = std::move(onPressed);
    item.SetIcon("");
    item.SetMarkup(Markup::Localized("empty"));
    amount.SetText("");
    price.SetText("");
}
