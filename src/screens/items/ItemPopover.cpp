#include "screens/items/ItemPopover.h"

ItemPopover::ItemPopover()
{
    UseBlockingBackground = false;
    DoHideAnimation = false;
}

void ItemPopover::ShowAt(QRectF position)
{
    ++opening;
    this->position = position;
    Q_EMIT positionChanged();
    Show();
}

void PopoverHandle::Begin(ItemPopover &popup)
{
    this->popup = &popup;
    opening = popup.Opening();
}

bool PopoverHandle::IsOpen() const
{
    return popup && popup->IsOpen() && popup->Opening() == opening;
}

void PopoverHandle::End()
{
    if (IsOpen())
        popup->Close();
    popup = nullptr;
}
