#pragma once

#include <memory>

/// Whether the player waits for an answer: his last key or press has asked a server for something, and he has
/// not touched anything since. What opens then may take his next key.
namespace ResponseWait
{
void OnPress();   ///< of a key, too
void OnRelease(); ///< only then most buttons act
/// Whoever asks a server keeps this until the answer has been dealt with. It is empty unless the player has
/// just pressed something, or already waits: then this follows from what he has asked for.
std::shared_ptr<void> OnRequest();
bool IsActive();
} // namespace ResponseWait
