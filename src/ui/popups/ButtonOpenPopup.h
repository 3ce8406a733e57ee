#pragma once

#include "ui/Widget.h"
#include "ui/popups/HardPopup.h"

/// A button that opens a popup, or shows a message.
class ButtonOpenPopup : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    HardPopup PopupType = HardPopup::GenericPopup;
    /// The message of a generic popup.
    std::string LocalizationKey;

    ButtonOpenPopup();

private:
    void OpenPopup() const;

    Subscription clicks;
};
