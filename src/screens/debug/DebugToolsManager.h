#pragma once

/// Switches the developer tools on.
namespace DebugToolsManager
{
/// As soon as the game knows its environment: whatever is logged from then on can be read in the tools.
void Setup(bool debugToolsEnabled);
void OpenDebugToolsPopup();
} // namespace DebugToolsManager
