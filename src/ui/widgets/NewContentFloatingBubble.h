#pragma once

#include "base/DateTime.h"
#include "ui/Widget.h"

/// Marks new content until the player has seen it, or until `StopShowingDate`. Whether the player has seen it
/// is saved on the device under `uniqueIdentifier`.
class NewContentFloatingBubble : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")

public:
    DateTime StopShowingDate{9999, 12, 31};

    NewContentFloatingBubble() { SetVisible(false); }

    void SetUniqueIdentifier(std::string identifier) { uniqueIdentifier = std::move(identifier); }
    /// Shows the bubble, unless its date has passed or the player has seen the content.
    void Setup();
    void MarkAsSeen();

private:
    std::string uniqueIdentifier;
};
