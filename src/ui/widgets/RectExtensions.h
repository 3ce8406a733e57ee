#pragma once

#include <QRectF>

/// Compares positions in the window.
namespace RectExtensions
{
// Not used by the game.
/// Whether two rectangles overlap. Touching edges do not count.
inline bool WorldSpaceOverlaps(const QRectF &overlapping, const QRectF &overlapped)
{
    return overlapping.left() < overlapped.right() && overlapped.left() < overlapping.right() &&
           overlapping.top() < overlapped.bottom() && overlapped.top() < overlapping.bottom();
}
} // namespace RectExtensions
