/*
 * Runs the two interactions of a slot, inspecting its item and moving it to another tile. The tile
 * that a move starts from is kept in the static `carried`, so starting a move ends the previous
 * one. Changes that affect the details popup go through UpdateDetails(), which decides from the
 * current state whether a popup belongs on screen.
 */
#include "screens/inventory/ItemSlotTile.h"

#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/ItemInfoPopup.h"
#include "ui/look/ItemAppearance.h"
#include "ui/navigation/TutorialState.h"

ItemSlotTile::ItemSlotTile(ViewModel *parent) : ViewModel(parent)
{
    // A new press clears the mark of an earlier long touch, so that a touch that never ended in a
    // click cannot swallow this one.
    WhileActive(square.OnPress, [this](bool down) {
        if (down)
            openedByTouch = false;
    });
}

void ItemSlotTile::OnHidden()
{
    CloseDetails();
    if (carried == this)
        cancelMove();
}

void ItemSlotTile::inspect(bool inspecting, bool byTouch)
{
    inspected = inspecting;
    if (inspecting)
        openedByTouch = byTouch;
    UpdateDetails();
}

bool ItemSlotTile::EndLongTouch()
{
    CloseDetails();
    // Reading the flag also clears it, so one long touch suppresses one click.
    return std::exchange(openedByTouch, false);
}

void ItemSlotTile::CloseDetails()
{
    inspected = false;
    details.Close();
}

void ItemSlotTile::UpdateDetails()
{
    // No tile shows details during a move, whichever tile it started from.
    if (!inspected || !HasDetails() || Carried())
        return details.Close();
    auto &popups = PopupManager::Instance();
    if (detailLevel == DetailLevel::Everything) {
        auto &popup = popups.SetupHardPopup<ItemInfoPopup>();
        popup.InitializeItem(square.Bounds(), *item, true, false);
        details.Attach(popup);
    } else {
        auto &popup = popups.SetupHardPopup<InventoryItemHoverPopup>();
        popup.Setup(item, square.Bounds());
        details.Attach(popup);
    }
}

void ItemSlotTile::pickUp()
{
    CloseDetails();
    // Runs before the check, so even a tile that cannot be picked up ends the previous move.
    cancelMove();
    if (!movable || !TutorialState::IsCompleted())
        return;
    carried = this;
    SetHighlighted(true);
    Log::Guard([] { OnStartDragItem(); });
}

void ItemSlotTile::putDown()
{
    // Must be read before cancelMove() clears it. Dropping a tile on itself just ends the move.
    auto *from = Carried();
    cancelMove();
    if (from && from != this)
        Log::Guard([&] { from->DropItemOn(*this); });
}

void ItemSlotTile::cancelMove()
{
    if (!carried)
        return;
    // `carried` is already null when the event is raised, so handlers that read Carried() see that
    // the move is over.
    std::exchange(carried, nullptr)->SetHighlighted(false);
    Log::Guard([] { OnEndDragItem(); });
}

void ItemSlotTile::ShowItem(const ::Item *item, std::string_view amount, std::string_view emptyName)
{
    // Must be computed before `item` is overwritten. If only the amount changes, say from 5 to 4,
    // an open popup and a running move are left alone.
    const bool isOtherItem = (item ? item->ItemId : 0) != (this->item ? this->item->ItemId : 0);
    // Cancels the move if another item takes the slot, for example because a task has used up the moved item.
    if (carried == this && isOtherItem)
        cancelMove();
    this->item = item;
    ItemAppearance::ShowInSlot(square, item);
    square.SetText(item ? amount : "");
    name.SetText(item ? item->GetLocalizedName(false) : emptyName);
    placeholder.SetVisible(!item);
    if (isOtherItem) {
        Q_EMIT changed();
        UpdateDetails();
    }
}

BaseHardPopup *ItemSlotTile::ParentPopup() const
{
    for (auto *viewModel = ParentViewModel(); viewModel; viewModel = viewModel->ParentViewModel())
        if (auto *popup = dynamic_cast<BaseHardPopup *>(viewModel))
            return popup;
    return nullptr;
}

void ItemSlotTile::Set(bool &state, bool next)
{
    if (std::exchange(state, next) != next)
        Q_EMIT changed();
}
