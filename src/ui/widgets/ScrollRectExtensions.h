#pragma once

#include "ui/widgets/ScrollRect.h"

/// Scrolls to something. All of these begin at the end of the frame, when the layout is settled, and
/// return at once.
namespace ScrollRectExtensions
{
/// The child comes to lie that far before the left edge.
void ScrollToHorizontal(ScrollRect &scroller, const Widget &child, double duration, double offset);

// Without a caller in the game.
/// The child comes to lie that far below the upper edge.
void ScrollToVertical(ScrollRect &scroller, const Widget &child, double duration, double offset);
void ScrollToYPosition(ScrollRect &scroller, double yPos, double duration);
/// The child comes to lie in the upper left corner.
void SnapTo(ScrollRect &scroller, const Widget &child);
} // namespace ScrollRectExtensions
