#pragma once

#include <QColor>
#include <QImage>
#include <QString>

/// Paints icons from SVG outlines.
namespace IconPainter
{
/// Paints the icon in a single colour, for icons beside a text.
QImage Flat(const QString &icon, int pixels, const QColor &color);

/// Paints the icon in the three shades of a palette, with a dark outline, for items and other objects of the
/// game.
QImage Painted(const QString &icon, int pixels, const QString &iconPalette);

bool IsPalette(const QString &name);
} // namespace IconPainter
