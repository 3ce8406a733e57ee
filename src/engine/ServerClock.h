#pragma once

#include "base/DateTime.h"

/// The game server's clock, by which GameTime goes: the player's own may be an hour off, and half the game
/// compares with the time what the server tells.
namespace ServerClock
{
/// For each message, before it is handled: the server's clock showed that when it left.
void Synchronize(DateTime sent);

/// How far it is ahead of this machine's, by which other programs go.
TimeSpan Offset();
/// How much later than usual the message arrived that is being handled: one that comes while the game is
/// stopped waits for it.
TimeSpan Delay();
} // namespace ServerClock
