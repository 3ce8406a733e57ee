#pragma once

class QWindow;

/// Saves the window's size and whether it is maximised, and restores both at the next start.
namespace WindowGeometry
{
void Show(QWindow &window);
} // namespace WindowGeometry
