#include "screens/items/ItemInfoPopup.h"

#include "ui/navigation/TutorialState.h"

void ItemInfoPopup::InitializeItem(QRectF position, const ::Item &item, bool isLocalPlayer,
                                   bool showBlockingBackground)
{
    if (!TutorialState::IsCompleted())
        return Close(); // it was asked for, and counts as open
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
    TakesInput = showBlockingBackground || closeOnAnyClick; // else it comes and goes with the pointer
    ShowAt(position);
}
