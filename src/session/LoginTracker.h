#pragma once

#include <string>

/// Counts how many different accounts enter the game on this device per day (local time). If there are too
/// many, notifies the game server once. Never prevents a sign-in.
namespace LoginTracker
{
/// Counts a sign-in. Call it only for accounts with the game mode `Default`. Errors are logged, not thrown.
void OnUserLogin(const std::string &username);
} // namespace LoginTracker
