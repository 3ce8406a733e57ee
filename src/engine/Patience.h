#pragma once

/// Whether the player waits for an answer: his last key or press has asked a server for something, and he has
/// not touched anything since. What opens then may take his next key.
namespace Patience
{
void OnPress();   ///< of a key, too
void OnRequest(); ///< he has asked for it if he has just pressed something
bool Lasts();
} // namespace Patience
