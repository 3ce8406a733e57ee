#pragma once

class QWindow;

/// The window opens in the size that it had at the end, and maximised if it was.
namespace WindowMemory
{
void Show(QWindow &window);
} // namespace WindowMemory
