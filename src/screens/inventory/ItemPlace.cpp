/*
 * Runs an item slot that can show details about its item and take part in dragging. `look` and
 * `Notify` open or end the details, which do not appear while an item is carried. `pickUp`,
 * `putDown` and `letGo` share `carried`, the one place whose item is being dragged.
 */
#include "screens/inventory/ItemPlace.h"

#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/ItemInfoPopup.h"
#include "ui/look/ItemLook.h"
#include "ui/navigation/TutorialState.h"

ItemPlace::ItemPlace(Screen *above) : Screen(above)
{
    // A new press forgets an earlier long look, so that it does not affect this tap.
    WhileActive(square.OnPress, [this](bool down) {
        if (down)
            fingerRested = false;
    });
}

void ItemPlace::OnHidden()
{
    StopTelling();
    if (carried == this)
        letGo();
}

void ItemPlace::look(bool closely, bool byFinger)
{
    looked = closely;
    if (closely)
        fingerRested = byFinger;
    Notify();
}

// Returns true once after a finger rested on the place to look at it, then resets the flag.
bool ItemPlace::OnlyLooked()
{
    StopTelling();
    return std::exchange(fingerRested, false);
}

void ItemPlace::StopTelling()
{
    looked = false;
    info.End();
}

void ItemPlace::Notify()
{
    if (!looked || !TellsMore() || Carried())
        return info.End();
    auto &popups = PopupManager::Instance();
    if (tells == Info::Everything) {
        auto &popup = popups.SetupHardPopup<ItemInfoPopup>();
        popup.InitializeItem(square.Place(), *item, true, false);
        info.Begin(popup);
    } else {
        auto &popup = popups.SetupHardPopup<InventoryItemHoverPopup>();
        popup.Setup(item, square.Place());
        info.Begin(popup);
    }
}

void ItemPlace::pickUp()
{
    StopTelling();
    // Ends a drag that is still running, so that two places are not lit at once.
    letGo();
    if (!movable || !TutorialState::IsCompleted())
        return;
    carried = this;
    SetLit(true);
    Log::Guard([] { OnStartDragItem(); });
}

void ItemPlace::putDown()
{
    // Reads the source before `letGo` clears it. The drag has ended by the time `OnDroppedOn`
    // runs, and a drop on the same place does nothing more.
    auto *from = Carried();
    letGo();
    if (from && from != this)
        Log::Guard([&] { from->OnDroppedOn(*this); });
}

void ItemPlace::letGo()
{
    if (!carried)
        return;
    // Clears `carried` before the handlers run, so that a nested call of `letGo` returns at once.
    std::exchange(carried, nullptr)->SetLit(false);
    Log::Guard([] { OnEndDragItem(); });
}

void ItemPlace::ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName)
{
    // An empty place counts as ID 0. A new amount of the same item updates the text but emits no
    // `changed`.
    const bool isAnother = (item ? item->ItemId : 0) != (this->item ? this->item->ItemId : 0);
    // A task may use the carried item up. What takes its slot is not what the player picked up.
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

BaseHardPopup *ItemPlace::Home() const
{
    // Walks outwards and returns the nearest enclosing popup, or null if there is none.
    for (auto *screen = Above(); screen; screen = screen->Above())
        if (auto *popup = dynamic_cast<BaseHardPopup *>(screen))
            return popup;
    return nullptr;
}

void ItemPlace::Set(bool &state, bool next)
{
    // Stores the new value and emits `changed` only if it differs from the old one.
    if (std::exchange(state, next) != next)
        Q_EMIT changed();
}
