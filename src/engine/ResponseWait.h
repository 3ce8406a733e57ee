#pragma once

#include <memory>

/// Tracks whether the player is waiting for a server's response: the last key press or click has caused a
/// request, and there was no input since. A dialog that opens in this state may take the keyboard focus.
namespace ResponseWait
{
/// Handles a key press or click. The player then no longer counts as waiting for the responses to earlier
/// requests.
void OnPress();
/// Handles the release of a key or mouse button. Requests in the same frame count as caused by the player,
/// because most buttons act on release.
void OnRelease();
/// Marks the player as waiting until the returned object is destroyed. Called when a request is sent. Does
/// nothing and returns `nullptr` if the player's last input has not caused the request.
std::shared_ptr<void> StartIfCausedByPlayer();
bool IsActive();
} // namespace ResponseWait
