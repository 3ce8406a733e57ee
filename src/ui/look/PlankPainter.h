#pragma once

#include <QImage>
#include <QString>

/// Paints the background of buttons and panels: a board with a gradient, an underside and a soft shadow. The
/// picture has the height of the board. For wider boards, its middle is repeated, which is the same from left
/// to right. All edges are on whole pixels.
namespace PlankPainter
{
/// Returns the space in physical pixels that a shadow needs around the board. `shadow` is "panel", "popup",
/// "float", "glow" or empty.
int ShadowMargin(const QString &shadow, double pixelsPerUnit);

/// The width of the part that is repeated, in physical pixels.
inline constexpr int Middle = 64;

/// Paints the board with this description:
/// "PIXELS,HEIGHT,RADIUS,UNDERSIDEHEIGHT,PRESSDEPTH,SHADOW,TOP,BOTTOM,UNDERSIDE,BORDER,BORDERWIDTH,GLOSS".
/// PIXELS is the number of physical pixels per layout unit, sizes are in layout units, and colours have the
/// form #argb.
QImage Paint(const QString &description);
} // namespace PlankPainter
