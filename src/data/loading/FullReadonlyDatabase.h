#pragma once

#include <filesystem>

#include "data/loading/ConfigData.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Loads the game data from the cached copy or from the server, and fills all databases with it.
///
/// The load functions return true if they have filled the databases. Only one load runs at a time, further
/// ones wait. Data that arrives after a switch to another deployment is discarded.
namespace FullReadonlyDatabase
{
/// The document that was loaded last; `nullptr` before the first load.
std::shared_ptr<const ConfigData> AllConfigData();
/// The `ConfigVersion` of the loaded data. `std::nullopt` after a load that failed halfway, when some
/// databases contain new data and others old data.
std::optional<int> BuiltVersion();

/// Each deployment has its own cached copy.
std::filesystem::path GetLocalDatabasePath(DeploymentTarget target);

/// Loads the cached copy. Downloads the data instead if there is no copy, if another client version has
/// written it, if it does not fit, or if `forceUpdate` is set. Throws if the copy is damaged.
Routine<bool> InitializeReadonlyDatabases(bool forceUpdate);
Routine<bool> DownloadDataFromServerAndInitialize();
/// Deletes the cached copy first.
Routine<bool> ForceRedownloadData();

/// Fills the databases in a fixed order. If one fails, those before it keep the new data.
bool SetupDatabasesFromConfigData(std::shared_ptr<ConfigData> data);
} // namespace FullReadonlyDatabase
