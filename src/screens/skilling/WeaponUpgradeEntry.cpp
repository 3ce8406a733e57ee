/*
 * Shows one weapon and reports clicks on its image through the callback from `Setup`, which must
 * therefore run before the first click.
 */
#include "screens/skilling/WeaponUpgradeEntry.h"

#include "ui/look/ItemAppearance.h"

WeaponUpgradeEntry::WeaponUpgradeEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(itemImage.OnClick, [this] { onSelect(*item); });
}

void WeaponUpgradeEntry::Setup(const Item &item, std::function<void(const Item &)> onSelect)
{
    this->item = &item;
    this->onSelect = std::move(onSelect);
    ItemAppearance::ShowInSlot(itemImage, &item);
    ItemAppearance::ShowName(itemName, item);
    SetSelected(false);
}

void WeaponUpgradeEntry::SetSelected(bool selected)
{
    // `std::exchange` returns the old value, so the signal is emitted only on a change.
    if (std::exchange(this->selected, selected) != selected)
        Q_EMIT selectedChanged();
}
