#pragma once

#include "ui/widgets/ScrollRect.h"

/// Scroll animations. These functions return immediately. Scrolling begins at the end of the frame, when the
/// layout is up to date.
namespace ScrollRectExtensions
{
/// Scrolls until the child is `offset` left of the visible area's left edge.
void ScrollToHorizontal(ScrollRect &scroller, const Widget &child, double duration, double offset);

// The game does not use the functions below.
/// Scrolls until the child is `offset` below the visible area's upper edge.
void ScrollToVertical(ScrollRect &scroller, const Widget &child, double duration, double offset);
void ScrollToYPosition(ScrollRect &scroller, double yPos, double duration);
/// Scrolls until the child is in the upper left corner of the visible area.
void SnapTo(ScrollRect &scroller, const Widget &child);
} // namespace ScrollRectExtensions
