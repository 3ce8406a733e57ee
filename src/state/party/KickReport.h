#pragma once

#include <string>

enum class HardPopup;

/// Shows a popup that says whether the leader has removed a player from a group or raid. Runs on the clients
/// of the leader and of the removed player. Closes `profilePopup`, the removed player's profile, if the
/// leader has it open.
void ReportKick(const std::string &username, bool success, HardPopup profilePopup);
