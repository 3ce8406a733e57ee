#pragma once

#include <QImage>
#include <QString>

/// Paints the board that everything to press and every panel is made of: a face with a gradient, its
/// underside and its soft shadow. The picture is as high as the board. Its middle, which is the same from
/// left to right, is repeated for wider ones. All its edges lie between whole pixels.
namespace PlankPainter
{
/// Real pixels that a shadow ("panel", "popup", "float", "glow" or none) needs around the board.
int Room(const QString &shadow, double pixelsPerUnit);

/// How wide the middle is, in real pixels.
inline constexpr int Middle = 64;

/// "PIXELS,HEIGHT,RADIUS,DEPTH,SUNK,SHADOW,TOP,BOTTOM,LIP,EDGE,EDGEWIDTH,GLOSS": pixels per unit, sizes in
/// units, colours as #argb.
QImage Paint(const QString &board);
} // namespace PlankPainter
