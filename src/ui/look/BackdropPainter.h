#pragma once

#include <QImage>
#include <QString>

/// Paints the coast behind the game, in five lights.
namespace BackdropPainter
{
/// "lobby", "coast", "dusk", "hearth" or "harbour", at a size in real pixels.
QImage Paint(const QString &name, QSize size);

/// The part around the horizon, darkened from the left for the title of a page and with round corners.
QImage PaintStrip(const QString &name, QSize size, double pixelsPerUnit);

/// The same in the foot of a panel, out of which it comes.
QImage PaintScene(const QString &name, QSize size, double pixelsPerUnit);
} // namespace BackdropPainter
