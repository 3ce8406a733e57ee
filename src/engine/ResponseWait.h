#pragma once

#include <memory>

/// Tracks whether the player is waiting for a server's response: the last key press or click has caused a
/// request, and there was no input since. A dialog that opens in this state may take the keyboard focus.
namespace ResponseWait
{
/// Handles a key press or click. Ends the wait for the responses to earlier requests.
void OnPress();
/// Handles the release of a key or mouse button. Requests in the same frame count as caused by the player,
/// because most buttons act on release.
void OnRelease();
/// Starts a wait if the player's input has caused the current request; otherwise returns `nullptr`. The wait
/// lasts until the returned object is destroyed, so the caller keeps it until the response has been handled.
std::shared_ptr<void> OnRequest();
bool IsActive();
} // namespace ResponseWait
