#pragma once

#include <QImage>
#include <QString>

/// Paints the coast in the game's background. There are five versions, each with a different light.
namespace BackdropPainter
{
/// Paints the whole picture. `name` is "lobby", "coast", "dusk", "hearth" or "harbour", `size` is in physical
/// pixels.
QImage Paint(const QString &name, QSize size);

/// Paints the area around the horizon of the picture `name`, with rounded corners, for the header of a page.
/// The left side is darkened, so that the title is readable.
QImage PaintStrip(const QString &name, QSize size, double pixelsPerUnit);

/// Paints the area around the horizon of the picture `name`, with a transparent upper edge, for the bottom of
/// a panel.
QImage PaintHorizon(const QString &name, QSize size, double pixelsPerUnit);
} // namespace BackdropPainter
