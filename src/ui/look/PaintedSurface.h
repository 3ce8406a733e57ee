#pragma once

#include <QColor>

#include "ui/look/PaintedItem.h"

/// The background of buttons, tiles and panels: a board with an underside and a shadow. The picture is
/// painted once for each height and style.
class PaintedSurface : public PaintedItem
{
    Q_OBJECT
    QML_NAMED_ELEMENT(GSurface)
    Q_PROPERTY(QColor fillColor MEMBER fillColor NOTIFY fillColorChanged)
    /// The colours of the gradient. By default, they are derived from `fillColor`.
    Q_PROPERTY(QColor topColor MEMBER topColor NOTIFY lookChanged)
    Q_PROPERTY(QColor bottomColor MEMBER bottomColor NOTIFY lookChanged)
    Q_PROPERTY(QColor undersideColor MEMBER undersideColor NOTIFY lookChanged)
    Q_PROPERTY(QColor borderColor MEMBER borderColor NOTIFY lookChanged)
    Q_PROPERTY(int borderWidth MEMBER borderWidth NOTIFY lookChanged)
    Q_PROPERTY(int radius MEMBER radius NOTIFY lookChanged)
    Q_PROPERTY(int undersideHeight MEMBER undersideHeight NOTIFY lookChanged)
    Q_PROPERTY(int pressDepth MEMBER pressDepth NOTIFY lookChanged) ///< how far a pressed button moves down
    /// The style of the shadow: "panel", "popup", "float" (for tooltips and open lists), "glow" (a coloured
    /// light instead of a shadow) or empty.
    Q_PROPERTY(QString shadow MEMBER shadow NOTIFY lookChanged)
    /// Whether there is a light line along the upper edge.
    Q_PROPERTY(bool gloss MEMBER gloss NOTIFY lookChanged)

public:
    PaintedSurface();

Q_SIGNALS:
    void fillColorChanged();
    void lookChanged();

protected:
    std::vector<Piece> Pieces(double pixelsPerUnit) const override;

private:
    QString Description(double pixelsPerUnit) const;

    QColor fillColor, topColor, bottomColor, undersideColor;
    QColor borderColor = Qt::transparent;
    int borderWidth = 0;
    int radius = 8;
    int undersideHeight = 3;
    int pressDepth = 0;
    QString shadow;
    bool gloss = true;
};
