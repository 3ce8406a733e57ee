#pragma once

#include <string>

enum class HardPopup;

/// Shows the result of removing a player from a group or raid. The server sends it to the leader and to the
/// removed player. `profile` is the popup with the player's profile, which is closed.
void ReportKick(const std::string &username, bool success, HardPopup profile);
