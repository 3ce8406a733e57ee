#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A hint beside the thing that it explains.
class ShortHoverInfoPopup : public BaseHardPopup
{
    SCREEN(ShortHoverInfoPopup)
    WIDGET(text)
    Q_PROPERTY(QPointF position READ Position NOTIFY positionChanged)

public:
    ShortHoverInfoPopup();

    /// The place in the window that the hint points at.
    void Setup(QPointF position, std::string_view text);
    QPointF Position() const { return position; }

    void Hide() override { Close(); }

Q_SIGNALS:
    void positionChanged();

private:
    QPointF position;
};
