#include "screens/items/ItemInfoPopup.h"

#include "ui/navigation/TutorialState.h"

void ItemInfoPopup::InitializeItem(QRectF targetArea, const ::Item &item, bool isLocalPlayer,
                                   bool showBlockingBackground)
{
    if (!TutorialState::IsCompleted())
        return Close(); // `SetupHardPopup` has already marked the popup as open
    details.ShowItem(item, isLocalPlayer);
    Open(targetArea, showBlockingBackground, false);
}

void ItemInfoPopup::InitializeEnemy(QRectF targetArea, const JobTask &task, bool showBlockingBackground)
{
    details.ShowEnemy(task);
    Open(targetArea, showBlockingBackground, true);
}

void ItemInfoPopup::Open(QRectF targetArea, bool showBlockingBackground, bool closeOnAnyClick)
{
    UseBlockingBackground = showBlockingBackground;
    CloseOnAnyClick = closeOnAnyClick;
    // Without these options, the popup is a tooltip and takes no input.
    TakesInput = showBlockingBackground || closeOnAnyClick;
    ShowAt(targetArea);
}
