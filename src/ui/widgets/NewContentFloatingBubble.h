#pragma once

#include "base/DateTime.h"
#include "ui/Widget.h"

/// Marks something new until the player has seen it, or until it is new no longer. The device remembers what
/// he has seen by an identifier.
class NewContentFloatingBubble : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")

public:
    DateTime StopShowingDate{9999, 12, 31};

    NewContentFloatingBubble() { SetVisible(false); }

    void SetUniqueIdentifier(std::string identifier) { uniqueIdentifier = std::move(identifier); }
    /// Shows it, unless its time is over or the player has seen it.
    void Setup();
    void MarkAsSeen();

private:
    std::string uniqueIdentifier;
};
