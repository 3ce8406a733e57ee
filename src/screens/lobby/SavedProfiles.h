#pragma once

#include <vector>

#include "screens/lobby/LobbyProfile.h"

/// The profiles on this device: one file for each account, in a folder for each deployment. What goes wrong
/// with the files is logged, not thrown.
namespace SavedProfiles
{
inline constexpr size_t MAX_PROFILES = 4;

/// Of the active deployment, within the game's own folder.
std::string GetProfilesPath();

/// The newest first. Deletes the files that hold no profile.
std::vector<LobbyProfile> Load();
/// Replaces the account's older profile, and deletes the oldest ones when there are too many.
void Save(const LobbyProfile &profile);
} // namespace SavedProfiles
