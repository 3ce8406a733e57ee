#pragma once

class QWindow;

/// A window that was maximised at the end opens maximised the next time.
namespace WindowMemory
{
void Show(QWindow &window);
} // namespace WindowMemory
