#pragma once

#include <QRectF>

/// Questions about places in the window.
namespace RectExtensions
{
// Without a caller in the game.
/// Touching edges do not count.
inline bool WorldSpaceOverlaps(const QRectF &overlapping, const QRectF &overlapped)
{
    return overlapping.left() < overlapped.right() && overlapped.left() < overlapping.right() &&
           overlapping.top() < overlapped.bottom() && overlapped.top() < overlapping.bottom();
}
} // namespace RectExtensions
