/*
 * Shows an item on a button and passes it to the `onChosen` callback when clicked.
 */
#include "screens/market/ItemSuggestionEntry.h"

#include "base/NumberFormat.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"

ItemSuggestionEntry::ItemSuggestionEntry(ViewModel *parent, std::function<void(const Item &)> onChosen)
    : ViewModel(parent)
{
    WhileActive(name.OnClick, [this, onChosen = std::move(onChosen)] { onChosen(*item); });
}

void ItemSuggestionEntry::Setup(const Item &item, bool showsOwnedAmount)
{
    // Stores only a pointer, so the item must live as long as the entry shows it. `Setup` must run
    // before the first click, which dereferences the pointer.
    this->item = &item;
    ItemAppearance::ShowIcon(name, item);
    auto text = item.GetLocalizedName(false);
    if (showsOwnedAmount)
        text += " (" + NumberFormat::Grouped(PlayerData::Instance().Inventory.GetItemAmount(item)) + ')';
    name.SetText(text);
}
