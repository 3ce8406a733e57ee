/*
 * Keeps each profile as a JSON file in the folder of the active deployment. `Load` and the
 * trimming after `Save` both use `ReadNewestFirst`, which parses the files, deletes those that are
 * not valid and sorts the rest by login time. Nothing is cached, so each call reads the folder
 * again.
 */
#include "screens/lobby/SavedProfiles.h"

#include <algorithm>

#include "base/Enum.h"
#include "base/Log.h"
#include "engine/DeploymentConfig.h"
#include "engine/PersistentData.h"

namespace fs = std::filesystem;

namespace
{
// Keeps the path beside the parsed profile, so that `TrimExtraProfiles` can delete the file after
// sorting.
struct ProfileFile {
    fs::path path;
    LobbyProfile profile;
};

/// Returns the saved profiles. Skips folders, because the folder of the production deployment contains the
/// folders of the others.
std::vector<fs::path> ListFiles()
{
    std::vector<fs::path> files;
    std::error_code error;
    // With an error code the iterator does not throw. If the folder does not exist yet, it equals
    // the end iterator and the list stays empty.
    fs::directory_iterator entry(PersistentData::Folder() / SavedProfiles::GetProfilesPath(), error);
    for (; entry != fs::directory_iterator(); entry.increment(error))
        if (entry->is_regular_file(error))
            files.push_back(entry->path());
    return files;
}

void DeleteCorrupt(const fs::path &file)
{
    std::error_code error;
    fs::remove(file, error);
    if (error)
        Log::Error("Failed to delete corrupted profile file " + file.string() + ": " + error.message());
    else
        Log::Info("Deleted corrupted profile file: " + file.string());
}

std::vector<ProfileFile> ReadNewestFirst()
{
    std::vector<ProfileFile> files;
    for (const auto &path : ListFiles()) {
        const auto text = PersistentData::Read(path);
        if (!text)
            continue; // keeps the file, because the next attempt to read it may succeed
        if (auto profile = LobbyProfile::FromJson(*text))
            files.push_back({path, std::move(*profile)});
        else
            DeleteCorrupt(path);
    }
    std::ranges::stable_sort(files, std::greater(), [](auto &file) { return file.profile.LoginTimeTicks; });
    return files;
}

void TrimExtraProfiles()
{
    const auto files = ReadNewestFirst();
    // The newest profiles come first, so the surplus is at the end. With six files and a maximum
    // of 4, those at indexes 4 and 5 are deleted.
    for (size_t i = SavedProfiles::MAX_PROFILES; i < files.size(); ++i)
        PersistentData::Delete(files[i].path);
}
} // namespace

std::string SavedProfiles::GetProfilesPath()
{
    const auto target = ActiveDeployment()->Target;
    // Production uses "SavedProfiles/" itself, while another target adds its name and a slash.
    return "SavedProfiles/" + (target == DeploymentTarget::Production ? "" : EnumName(target) + '/');
}

std::vector<LobbyProfile> SavedProfiles::Load()
{
    std::vector<LobbyProfile> profiles;
    for (auto &file : ReadNewestFirst())
        profiles.push_back(std::move(file.profile));
    return profiles;
}

void SavedProfiles::Save(const LobbyProfile &profile)
{
    // The file name depends only on the user name, so saving the same account again writes to the
    // same file. If the write fails, no older profile is trimmed.
    if (!PersistentData::Write(GetProfilesPath() + PersistentData::FileName(profile.Username) + ".json",
                               profile.ToJson()))
        return;
    TrimExtraProfiles();
    Log::Info("Saved " + profile.Username + "'s profile on device!");
}
