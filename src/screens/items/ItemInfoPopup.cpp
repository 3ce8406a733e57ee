#include "screens/items/ItemInfoPopup.h"

#include "ui/navigation/TutorialState.h"

void ItemInfoPopup::InitializeItem(QRectF position, const ::Item &item, bool isLocalPlayer,
                                   bool showBlockingBackground)
{
    if (!TutorialState::IsCompleted())
        return Close(); // `SetupHardPopup` has already marked the popup as open
    details.ShowItem(item, isLocalPlayer);
    Open(position, showBlockingBackground, false);
}

void ItemInfoPopup::InitializeEnemy(QRectF position, const JobTask &task, bool showBlockingBackground)
{
    details.ShowEnemy(task);
    Open(position, showBlockingBackground, true);
}

void ItemInfoPopup::Open(QRectF position, bool showBlockingBackground, bool closeOnAnyClick)
{
    UseBlockingBackground = showBlockingBackground;
    CloseOnAnyClick = closeOnAnyClick;
    // Without these options, the popup is a tooltip and takes no input.
    TakesInput = showBlockingBackground || closeOnAnyClick;
    ShowAt(position);
}
