#pragma once

#include "ui/Widget.h"

enum class HardPopup;

/// A button that opens a popup, or shows a message.
class ButtonOpenPopup : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    HardPopup PopupType{}; ///< at first the generic one
    /// The message of a generic popup.
    std::string LocalizationKey;

    ButtonOpenPopup();

private:
    void OpenPopup() const;

    Subscription clicks;
};
