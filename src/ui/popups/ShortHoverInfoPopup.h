#pragma once

#include "ui/popups/BaseHardPopup.h"

/// A tooltip beside the item that it explains.
class ShortHoverInfoPopup : public BaseHardPopup
{
    VIEW_MODEL(ShortHoverInfoPopup)
    WIDGET(text)
    Q_PROPERTY(QPointF position READ Position NOTIFY positionChanged)

public:
    ShortHoverInfoPopup();

    /// The tooltip points at `position`, which is given in window coordinates.
    void Setup(QPointF position, std::string_view text);
    QPointF Position() const { return position; }

    void Hide() override { Close(); }

Q_SIGNALS:
    void positionChanged();

private:
    QPointF position;
};
