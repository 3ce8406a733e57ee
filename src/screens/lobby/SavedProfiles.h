#pragma once

#include <vector>

#include "screens/lobby/LobbyProfile.h"

/// Saves the accounts that have signed in on this device, in one file per account and one folder per
/// deployment. Errors are logged, not thrown.
namespace SavedProfiles
{
inline constexpr size_t MAX_PROFILES = 4;

/// Returns the folder of the active deployment's profiles, relative to the game's data folder.
std::string GetProfilesPath();

/// Returns the saved profiles, newest first. Deletes invalid files.
std::vector<LobbyProfile> Load();
/// Replaces the previous profile of the same account. Deletes the oldest profiles if there are more than
/// `MAX_PROFILES`.
void Save(const LobbyProfile &profile);
} // namespace SavedProfiles
