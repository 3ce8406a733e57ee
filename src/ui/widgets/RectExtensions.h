#pragma once

#include <QRectF>

/// Compares positions in the window.
namespace RectExtensions
{
// The game does not use this function.
/// Whether two rectangles overlap. Touching edges do not count.
inline bool WorldSpaceOverlaps(const QRectF &overlapping, const QRectF &overlapped)
{
    return overlapping.left() < overlapped.right() && overlapped.left() < overlapping.right() &&
           overlapping.top() < overlapped.bottom() && overlapped.top() < overlapping.bottom();
}
} // namespace RectExtensions
