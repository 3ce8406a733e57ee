#pragma once

#include "engine/RoutineSlot.h"
#include "ui/Widget.h"

/// Something that can stand out from a darkened screen, so that the player uses nothing else. Its view puts a
/// `GHighlight` into it.
class HighlightableUI : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its screen")
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY highlightedChanged)

public:
    /// At the end of the frame, when all that changes with it has found its place.
    void Activate();
    void Deactivate();
    bool IsHighlighted() const { return highlighted; }

Q_SIGNALS:
    void highlightedChanged();

private:
    Routine<> HighlightSoon();
    void SetHighlighted(bool highlighted);

    bool highlighted = false;
    RoutineSlot waiting;
};
