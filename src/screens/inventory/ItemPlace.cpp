#include "screens/inventory/ItemPlace.h"

#include "ui/look/ItemLook.h"

void ItemPlace::OnHidden()
{
    if (carried == this)
        letGo();
}

void ItemPlace::pickUp()
{
    letGo();
    if (!movable)
        return;
    carried = this;
    SetLit(true);
    Log::Guard([] { OnStartDragItem(); });
}

void ItemPlace::putDown()
{
    auto *from = Carried();
    letGo();
    if (from && from != this)
        Log::Guard([&] { from->OnDroppedOn(*this); });
}

void ItemPlace::letGo()
{
    if (!carried)
        return;
    std::exchange(carried, nullptr)->SetLit(false);
    Log::Guard([] { OnEndDragItem(); });
}

void ItemPlace::ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName)
{
    // A task may use the carried item up. What takes its slot is not what the player picked up.
    if (carried == this && (!item || item->ItemId != this->item->ItemId))
        letGo();
    this->item = item;
    ItemLook::ShowInSlot(square, item);
    square.SetText(item ? amount : "");
    name.SetText(item ? item->GetLocalizedName(false) : emptyName);
    placeholder.SetVisible(!item);
}

void ItemPlace::Set(bool &state, bool next)
{
    if (std::exchange(state, next) != next)
        Q_EMIT changed();
}
