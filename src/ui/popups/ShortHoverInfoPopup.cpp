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
        PopupManager::Instance().Pop(*this); // it was asked for, and will not show
        return;
    }
    if (position != this->position) {
        this->position = position;
        Q_EMIT positionChanged();
    }
    this->text.SetMarkup(text);
    Show();
}
