#pragma once

#include <QImage>
#include <QString>

/// Paints the coast behind the game, in five lights.
namespace BackdropPainter
{
/// "lobby", "coast", "dusk", "hearth" or "harbour", at a size such as "1280x720" in real pixels. A
/// strip such as "648x84" shows the part around the horizon.
QImage Paint(const QString &name, const QString &size);
} // namespace BackdropPainter
