#pragma once

#include <QRectF>

/// Functions for rectangles in the window's coordinates ("world space").
namespace RectExtensions
{
/// Returns whether two rectangles overlap. Touching edges do not count. Currently unused.
inline bool WorldSpaceOverlaps(const QRectF &overlapping, const QRectF &overlapped)
{
    return overlapping.left() < overlapped.right() && overlapped.left() < overlapping.right() &&
           overlapping.top() < overlapped.bottom() && overlapped.top() < overlapping.bottom();
}
} // namespace RectExtensions
