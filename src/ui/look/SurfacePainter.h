#pragma once

#include <QImage>
#include <QString>

/// Paints the background of buttons and panels: a rounded board with a gradient, an underside and a soft
/// shadow. The picture has the height of the control. Its width is fixed: for wider controls, the middle of
/// the picture is repeated. All edges are on whole pixels.
namespace SurfacePainter
{
/// Returns the space in physical pixels that a shadow needs around the button or panel. `shadow` is "panel",
/// "popup", "float", "glow" or empty.
int ShadowMargin(const QString &shadow, double pixelsPerUnit);

/// The width of the middle part of a painted background, in physical pixels. Wider buttons and panels repeat
/// this part.
inline constexpr int MiddleWidth = 64;

/// Paints the background of a button or panel. `PaintedSurface::Description` creates the description.
QImage Paint(const QString &description);
} // namespace SurfacePainter
