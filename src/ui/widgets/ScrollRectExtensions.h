#pragma once

#include "ui/widgets/ScrollRect.h"

/// Scroll animations. These functions return immediately. Scrolling begins at the end of the frame, when the
/// layout is up to date.
namespace ScrollRectExtensions
{
/// Scrolls horizontally until the child is at the left edge of the visible area. A negative `offset` leaves
/// space before the child; a positive one cuts off its beginning.
void ScrollToHorizontal(ScrollRect &scroller, const Widget &child, double duration, double offset);

/// Scrolls until the child is `offset` below the visible area's upper edge. Currently unused.
void ScrollToVertical(ScrollRect &scroller, const Widget &child, double duration, double offset);
/// Scrolls to a position in the content. Currently unused.
void ScrollToYPosition(ScrollRect &scroller, double yPos, double duration);
/// Scrolls until the child is in the upper left corner of the visible area. Currently unused.
void SnapTo(ScrollRect &scroller, const Widget &child);
} // namespace ScrollRectExtensions
