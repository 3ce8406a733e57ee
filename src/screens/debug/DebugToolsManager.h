#pragma once

/// Starts and opens the developer tools.
namespace DebugToolsManager
{
/// Call this as early as possible: only messages logged afterwards appear in the tools.
void Setup(bool debugToolsEnabled);
void OpenDebugToolsPopup();
} // namespace DebugToolsManager
