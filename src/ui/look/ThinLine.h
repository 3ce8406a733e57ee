#pragma once

#include "ui/look/PaintedItem.h"

/// A thin line that is sharp and equally thick at every window size.
class ThinLine : public PaintedItem
{
    Q_OBJECT
    QML_NAMED_ELEMENT(GLine)
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    ThinLine();

Q_SIGNALS:
    void colorChanged();

protected:
    std::vector<Piece> Pieces(double pixelsPerUnit) const override;

private:
    QColor color;
};
