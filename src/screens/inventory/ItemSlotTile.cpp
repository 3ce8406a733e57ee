#include "screens/inventory/ItemSlotTile.h"

#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/ItemInfoPopup.h"
#include "ui/look/ItemLook.h"
#include "ui/navigation/TutorialState.h"

ItemSlotTile::ItemSlotTile(Screen *parent) : Screen(parent)
{
    WhileActive(square.OnPress, [this](bool down) {
        if (down)
            fingerRested = false;
    });
}

void ItemSlotTile::OnHidden()
{
    StopTelling();
    if (carried == this)
        letGo();
}

void ItemSlotTile::look(bool closely, bool byFinger)
{
    looked = closely;
    if (closely)
        fingerRested = byFinger;
    Notify();
}

bool ItemSlotTile::OnlyLooked()
{
    StopTelling();
    return std::exchange(fingerRested, false);
}

void ItemSlotTile::StopTelling()
{
    looked = false;
    info.End();
}

void ItemSlotTile::Notify()
{
    if (!looked || !TellsMore() || Carried())
        return info.End();
    auto &popups = PopupManager::Instance();
    if (tells == Info::Everything) {
        auto &popup = popups.SetupHardPopup<ItemInfoPopup>();
        popup.InitializeItem(square.Bounds(), *item, true, false);
        info.Begin(popup);
    } else {
        auto &popup = popups.SetupHardPopup<InventoryItemHoverPopup>();
        popup.Setup(item, square.Bounds());
        info.Begin(popup);
    }
}

void ItemSlotTile::pickUp()
{
    StopTelling();
    letGo();
    if (!movable || !TutorialState::IsCompleted())
        return;
    carried = this;
    SetLit(true);
    Log::Guard([] { OnStartDragItem(); });
}

void ItemSlotTile::putDown()
{
    auto *from = Carried();
    letGo();
    if (from && from != this)
        Log::Guard([&] { from->OnDroppedOn(*this); });
}

void ItemSlotTile::letGo()
{
    if (!carried)
        return;
    std::exchange(carried, nullptr)->SetLit(false);
    Log::Guard([] { OnEndDragItem(); });
}

void ItemSlotTile::ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName)
{
    const bool isAnother = (item ? item->ItemId : 0) != (this->item ? this->item->ItemId : 0);
    // Cancels the move if another item takes the slot, for example because a task has used up the moved item.
    if (carried == this && isAnother)
        letGo();
    this->item = item;
    ItemLook::ShowInSlot(square, item);
    square.SetText(item ? amount : "");
    name.SetText(item ? item->GetLocalizedName(false) : emptyName);
    placeholder.SetVisible(!item);
    if (isAnother) {
        Q_EMIT changed();
        Notify();
    }
}

BaseHardPopup *ItemSlotTile::Home() const
{
    for (auto *screen = ParentScreen(); screen; screen = screen->ParentScreen())
        if (auto *popup = dynamic_cast<BaseHardPopup *>(screen))
            return popup;
    return nullptr;
}

void ItemSlotTile::Set(bool &state, bool next)
{
    if (std::exchange(state, next) != next)
        Q_EMIT changed();
}
