#pragma once

#include <string>

/// Counts the accounts that enter the game on this device in one local day, and tells the game server once
/// when they become many. It never keeps anybody out.
namespace LoginTracker
{
/// An account with the mode `Default` has entered the game. Errors are logged, not thrown.
void OnUserLogin(const std::string &username);
} // namespace LoginTracker
