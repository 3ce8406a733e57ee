#pragma once

#include <QColor>
#include <QImage>
#include <QString>

/// Paints icons from their outlines.
namespace IconPainter
{
/// In one colour, as beside a text.
QImage Flat(const QString &icon, int pixels, const QColor &color);

/// Lit from above in three shades and with a dark outline, as things of the game.
QImage Painted(const QString &icon, int pixels, const QString &pigment);

bool IsPigment(const QString &name);
} // namespace IconPainter
