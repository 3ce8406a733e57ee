#include "ui/popups/ShortHoverInfoPopup.h"

#include "ui/navigation/TutorialState.h"
#include "ui/popups/PopupManager.h"

ShortHoverInfoPopup::ShortHoverInfoPopup()
{
    UseBlockingBackground = false;
}

void ShortHoverInfoPopup::Setup(QPointF position, std::string_view text)
{
    if (!TutorialState::IsCompleted()) {
        // Removes the popup from the open ones, because it is not shown during the tutorial.
        PopupManager::Instance().Pop(*this);
        return;
    }
    if (position != this->position) {
        this->position = position;
        Q_EMIT positionChanged();
    }
    this->text.SetMarkup(text);
    Show();
}
