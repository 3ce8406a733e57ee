#include "screens/items/InventoryItemPopupInfoPanel.h"

#include "ui/navigation/TutorialState.h"

void InventoryItemPopupInfoPanel::Setup(const ::Item &item, double delay)
{
    SetActive(TutorialState::IsCompleted());
    ShowItem(item, true);
    panel.SetScale(0);
    if (IsActive())
        CancelPreviousAndStart(Grow(delay));
}

Routine<> InventoryItemPopupInfoPanel::Grow(double delay)
{
    co_await Clock::Seconds(delay);
    panel.SetScale(1, 0.2);
}
