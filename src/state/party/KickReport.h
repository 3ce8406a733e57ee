#pragma once

#include <string>

enum class HardPopup;

/// The answer to a kick from a group or a raid. The one who has kicked gets it, and the one who was kicked.
/// `profile` is the popup in which he was chosen.
void ReportKick(const std::string &username, bool success, HardPopup profile);
