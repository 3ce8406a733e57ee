#pragma once

#include <string>

/// Counts how many different accounts enter the game on this device per day (local time). If there are too
/// many, notifies the game server once. Never prevents a sign-in.
namespace LoginTracker
{
/// Call it when a player has signed in, but only for accounts with the game mode `Default`.
void OnUserLogin(const std::string &username);
} // namespace LoginTracker
