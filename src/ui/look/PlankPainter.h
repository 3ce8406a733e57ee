#pragma once

#include <QImage>
#include <QString>

/// Paints the board that everything to press and every panel is made of: a face with a gradient, its
/// underside and its soft shadow. The picture is as high as the board; its middle column stretches.
namespace PlankPainter
{
/// Units that a shadow ("panel", "popup", "float", "glow" or none) needs around the board.
int Room(const QString &shadow);

/// Units at either end of the picture that must not stretch.
int Cap(const QString &shadow, int radius);

/// "PIXELS,HEIGHT,RADIUS,DEPTH,SUNK,SHADOW,TOP,BOTTOM,LIP,EDGE,EDGEWIDTH,GLOSS": pixels per unit, sizes in
/// units, colours as #argb.
QImage Paint(const QString &board);
} // namespace PlankPainter
