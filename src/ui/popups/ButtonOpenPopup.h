#pragma once

#include "ui/Widget.h"

enum class HardPopup;

/// A button that opens a popup. By default, it opens a GenericPopup with a message.
class ButtonOpenPopup : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    HardPopup PopupType{};
    /// Text key of the message. Used only for `HardPopup::GenericPopup`.
    std::string LocalizationKey;

    ButtonOpenPopup();

private:
    void OpenPopup() const;

    Subscription clicks;
};
