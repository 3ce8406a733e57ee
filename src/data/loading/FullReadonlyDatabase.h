#pragma once

#include <filesystem>

#include "data/loading/ConfigData.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Loads the game data from the cached copy or from the server, and fills all databases with it.
///
/// The load functions return true if they have filled the databases. Only one load runs at a time, other
/// calls wait for it. A load is discarded if the game switches to another server deployment meanwhile.
namespace FullReadonlyDatabase
{
/// All game data, as it was loaded last; `nullptr` before the first load.
std::shared_ptr<const ConfigData> AllConfigData();
/// The `ConfigVersion` of the loaded game data. `std::nullopt` if the last load failed halfway, so that some
/// databases contain new data and others old data.
std::optional<int> LoadedVersion();

/// Returns the path of the file that caches the game data of the given server deployment.
std::filesystem::path GetLocalDatabasePath(DeploymentTarget target);

/// Loads the cached copy of the game data. Downloads the data instead if there is no cached copy, if another
/// client version has written it, or if `forceUpdate` is set. Throws if the cached copy is damaged.
Routine<bool> InitializeReadonlyDatabases(bool forceUpdate);
Routine<bool> DownloadDataFromServerAndInitialize();
/// Deletes the cached copy and downloads the game data again.
Routine<bool> ForceRedownloadData();

/// Fills the databases one after the other. Returns false if a database fails. The databases before it then
/// keep the new data.
bool SetupDatabasesFromConfigData(std::shared_ptr<ConfigData> data);
} // namespace FullReadonlyDatabase
