#pragma once

#include <QColor>

#include "ui/look/PaintedItem.h"

/// The background of buttons, tiles and panels: a board with an underside and a shadow. The picture is
/// painted once for each height and style.
class Plank : public PaintedItem
{
    Q_OBJECT
    QML_NAMED_ELEMENT(GPlank)
    Q_PROPERTY(QColor face MEMBER face NOTIFY faceChanged)
    /// The colours of the gradient. By default, they are derived from `face`.
    Q_PROPERTY(QColor upper MEMBER upper NOTIFY lookChanged)
    Q_PROPERTY(QColor lower MEMBER lower NOTIFY lookChanged)
    Q_PROPERTY(QColor lip MEMBER lip NOTIFY lookChanged)
    Q_PROPERTY(QColor edge MEMBER edge NOTIFY lookChanged)
    Q_PROPERTY(int edgeWidth MEMBER edgeWidth NOTIFY lookChanged)
    Q_PROPERTY(int radius MEMBER radius NOTIFY lookChanged)
    Q_PROPERTY(int depth MEMBER depth NOTIFY lookChanged)
    Q_PROPERTY(int sunk MEMBER sunk NOTIFY lookChanged) ///< how far the board is pressed down
    /// "panel", "popup", "float", "glow" or empty.
    Q_PROPERTY(QString shadow MEMBER shadow NOTIFY lookChanged)
    /// Whether there is a light line along the upper edge.
    Q_PROPERTY(bool gloss MEMBER gloss NOTIFY lookChanged)

public:
    Plank();

Q_SIGNALS:
    void faceChanged();
    void lookChanged();

protected:
    std::vector<Piece> Pieces(double pixelsPerUnit) const override;

private:
    QString Description(double pixelsPerUnit) const;

    QColor face, upper, lower, lip;
    QColor edge = Qt::transparent;
    int edgeWidth = 0;
    int radius = 8;
    int depth = 3;
    int sunk = 0;
    QString shadow;
    bool gloss = true;
};
