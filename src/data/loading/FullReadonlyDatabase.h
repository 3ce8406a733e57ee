#pragma once

#include <filesystem>

#include "data/loading/ConfigData.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Loads the game data from this device's copy or from the server, and builds all databases from it.
///
/// Every load answers whether it has built the databases. One load runs at a time, the next waits. Data
/// that arrives after a switch to another deployment builds nothing.
namespace FullReadonlyDatabase
{
/// The document whose databases were built last; null before the first.
std::shared_ptr<const ConfigData> AllConfigData();
/// The `ConfigVersion` from which every database is built. None after a load that failed half-way: some hold
/// the new data then, and the others the old.
std::optional<int> BuiltVersion();

/// Each deployment has a copy of its own.
std::filesystem::path GetLocalDatabasePath(DeploymentTarget target);

/// Takes this device's copy, or downloads when there is none, when another build has written it or it does
/// not fit, or when forced to.
/// Throws when the copy is damaged.
Routine<bool> InitializeReadonlyDatabases(bool forceUpdate);
Routine<bool> DownloadDataFromServerAndInitialize();
/// Deletes this device's copy first.
Routine<bool> ForceRedownloadData();

/// Fills all databases, in their order. On a failure those before it keep the new data.
bool SetupDatabasesFromConfigData(std::shared_ptr<ConfigData> data);
} // namespace FullReadonlyDatabase
