#pragma once

#include <memory>

/// Tracks whether the player is waiting for a server's response: the last key press or click has caused a
/// request, and there was no input since. A dialog that opens in this state may take the keyboard focus.
namespace ResponseWait
{
void OnPress();   ///< called for key presses and clicks
void OnRelease(); ///< called for key and button releases, because most buttons act on release
/// Called when a request is sent. The caller keeps the returned object until the response has been handled.
/// Returns `nullptr` if the request was not caused by the player's input.
std::shared_ptr<void> OnRequest();
bool IsActive();
} // namespace ResponseWait
