#include "screens/items/ItemImagePopup.h"

#include "ui/look/ItemAppearance.h"

ItemImagePopup::ItemImagePopup()
{
    TakesInput = false;
}

void ItemImagePopup::Initialize(const Item &item, std::string_view text)
{
    ItemAppearance::ShowIcon(itemImage, item);
    this->text.SetText(text);
    this->text.SetVisible(!text.empty());
    Show();
}

void ItemImagePopup::DoItemAnimationAsync(double time, QRectF originalPosition)
{
    Restore(); // the previous animation may still be running
    ShowAt(originalPosition);
    CancelPreviousAndStart(Rise(time));
}

void ItemImagePopup::Restore()
{
    content.SetAlpha(1);
    content.SetOffset({});
}

Routine<> ItemImagePopup::Rise(double time)
{
    constexpr double height = 90;
    content.SetAlpha(0, time);
    content.SetOffset({0, -height}, time);
    co_await Clock::Seconds(time);
    Close();
}
