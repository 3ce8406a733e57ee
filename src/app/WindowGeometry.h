#pragma once

class QWindow;

/// The window opens in the size that it had at the end, and maximised if it was.
namespace WindowGeometry
{
void Show(QWindow &window);
} // namespace WindowGeometry
