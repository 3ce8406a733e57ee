#include "screens/items/ItemPopover.h"

ItemPopover::ItemPopover()
{
    UseBlockingBackground = false;
    DoHideAnimation = false;
}

void ItemPopover::ShowAt(QRectF targetArea)
{
    ++openCount;
    this->targetArea = targetArea;
    Q_EMIT targetAreaChanged();
    Show();
}

void PopoverHandle::Attach(ItemPopover &popup)
{
    this->popup = &popup;
    openCount = popup.OpenCount();
}

bool PopoverHandle::IsOpen() const
{
    return popup && popup->IsOpen() && popup->OpenCount() == openCount;
}

void PopoverHandle::Close()
{
    if (IsOpen())
        popup->Close();
    popup = nullptr;
}
