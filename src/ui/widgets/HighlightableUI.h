#pragma once

#include "engine/SingleRoutine.h"
#include "ui/Widget.h"

/// A widget that can be highlighted while the rest of the screen is darkened, so that the player uses nothing
/// else. Its view has to contain a `GHighlight`.
class HighlightableUI : public Widget
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("belongs to its view model")
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY highlightedChanged)

public:
    /// Highlights the widget at the end of the frame, when its layout is up to date.
    void Activate();
    void Deactivate();
    bool IsHighlighted() const { return highlighted; }

Q_SIGNALS:
    void highlightedChanged();

private:
    Routine<> HighlightSoon();
    void SetHighlighted(bool highlighted);

    bool highlighted = false;
    SingleRoutine activation;
};
