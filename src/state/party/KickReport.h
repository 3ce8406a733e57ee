#pragma once

#include <string>

enum class HardPopup;

/// Shows whether the leader has removed a player from a group or raid. The leader and the removed player both
/// get this message from the server. `profilePopup` is the removed player's profile popup, which the leader
/// may have open.
void ReportKick(const std::string &username, bool success, HardPopup profilePopup);
