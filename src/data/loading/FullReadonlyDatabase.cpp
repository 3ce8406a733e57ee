/*
 * Fills the game's databases from one game data document, which comes from the cached file or from
 * the server. Each public load function waits for the running load, takes the `LoadingGuard`, and
 * then either tries the copy or goes straight to `Download`. Both paths end in
 * `SetupDatabasesFromConfigData`, and only after its success does `currentData` point to the new
 * document. The active deployment is noted before a load suspends and compared afterwards, so that
 * data of one deployment does not fill the databases of another.
 */
#include "data/loading/FullReadonlyDatabase.h"

#include "base/Log.h"
#include "base/Stopwatch.h"
#include "data/loading/ConfigurationApiManager.h"
#include "data/skilling/SkillManager.h"
#include "engine/Clock.h"
#include "engine/DeploymentConfig.h"
#include "engine/PersistentData.h"
#include "engine/RunOnWorkerThread.h"

namespace
{
// Set by the load paths and not by `SetupDatabasesFromConfigData`, so a direct call of that
// function leaves it unchanged.
std::shared_ptr<const ConfigData> currentData;
std::optional<int> builtVersion;
bool isLoading = false;

/// Sets `isLoading` during its lifetime. This also works if the load is cancelled.
struct LoadingGuard {
    LoadingGuard() { isLoading = true; }
    // The destructor of a copy would clear the flag while the original load is still running.
    LoadingGuard(const LoadingGuard &) = delete;
    ~LoadingGuard() { isLoading = false; }
};

Routine<> WaitForOtherLoads()
{
    // The flag is checked again after every wait, because another waiting caller may have started
    // its own load in between.
    while (isLoading)
        co_await Clock::Seconds(0);
}

// The path is relative to the folder of `PersistentData`. Each deployment has its own subfolder,
// so the copies do not overwrite each other.
std::filesystem::path GetFile(DeploymentTarget target)
{
    return std::filesystem::path(EnumName(target)) / "configData.json";
}

// Returns a reference into the document, not a copy, so the databases work on the loaded data
// itself. The exception ends up in the log of `SetupDatabasesFromConfigData`, for example as "The
// game data has no items".
template<class T>
T &Require(std::optional<T> &part, const char *name)
{
    if (!part)
        throw std::invalid_argument(std::string("The game data has no ") + name);
    return *part;
}

// Each part is checked just before its database is filled, not all in advance. If the houses are
// missing, for example, the settings and items have already been replaced when the exception is
// thrown.
void SetupDatabases(ConfigData &data)
{
    // The settings come first, because the other databases read them.
    auto &settings = Require(data.AllSettings, "settings");
    // Comes after the check of the settings: if those are missing, no database has changed yet and
    // the old version number still holds. From here on, an exception leaves the version empty.
    builtVersion.reset();
    SettingsDatabase::Initialize(settings.SharedSettings, settings.ClientSettings);
    ItemDatabase::Initialize(Require(data.Items, "items"));
    HouseDatabase::Initialize(Require(data.Houses, "houses"));
    TaskDatabase::Initialize(data.Tasks);
    ShopDatabase::Initialize(Require(data.ShopItems, "shop items"));
    UpgradeDatabase::Initialize(Require(data.Upgrades, "upgrades"),
                                Require(data.ClanUpgrades, "clan upgrades"));
    PotionDataDatabase::Initialize(Require(data.PotionData, "potion data"));
    RaidsDatabases::Initialize(Require(data.RaidsLevelInfos, "raids"));
    QuestDatabase::Initialize(data.QuestDocuments);
    ExterminatingDatabase::Initialize(data.ExterminatingInfo);
    if (data.HolidayEventInfoDocument)
        HolidayEventDatabase::Initialize(*data.HolidayEventInfoDocument);
    ClanBossDatabase::Initialize(data.ClanBossInfos);
    SkillManager::SetLevelExperienceRequirements();
    // Must stay the last step, because a value here tells callers that every step above has
    // succeeded.
    builtVersion = SettingsDatabase::SharedSettings().ConfigVersion;
}

/// Returns false if the game has switched to another server deployment during the load. The loaded data must
/// then be discarded.
bool IsStillActive(DeploymentTarget target)
{
    if (ActiveDeployment()->Target == target)
        return true;
    Log::Info("The game data of " + EnumName(target) + " came after a switch of deployment.");
    return false;
}

/// Serializes the game data for the cached copy. Call this before filling the databases, because some of them
/// modify the data. Returns `std::nullopt` on failure.
Routine<std::optional<std::string>> GetTextToStore(std::shared_ptr<const ConfigData> data)
{
    // Missing data gives an empty text instead of `std::nullopt`, so `Download` carries on and the
    // setup reports the missing data. The lambda holds its own `shared_ptr`, which keeps the
    // document alive on the worker thread.
    try {
        co_return co_await RunOnWorkerThread([data] { return data ? data->ToStoredText() : std::string(); });
    } catch (const std::exception &error) {
        Log::Error(std::string("Error downloading data from the server: ") + error.what());
        co_return std::nullopt;
    }
}

Routine<bool> Download()
{
    const Stopwatch stopwatch;
    // Noted before the first `co_await`, because the active deployment can change during each of
    // the waits below.
    const auto target = ActiveDeployment()->Target;
    const auto data = co_await ConfigurationApiManager::FetchGameConfigDataAsync();
    auto text = co_await GetTextToStore(data);
    // This check has to follow the last wait before the setup. No `co_await` lies between it and
    // the filling of the databases.
    if (!text || !IsStillActive(target))
        co_return false;
    if (!FullReadonlyDatabase::SetupDatabasesFromConfigData(data)) {
        Log::Error("Failed to set up databases from config data.");
        co_return false;
    }
    currentData = data;
    Log::Info("Config data downloaded and set up. Saving it to file for local use. Active environment: " +
              EnumName(target));
    // The text was made before the setup, and `target` keeps the file in the right folder even
    // after a later switch. A failed write only omits the log message: the databases are already
    // filled, so the load still counts as successful.
    if (co_await RunOnWorkerThread(
            [target, text = std::move(*text)] { return PersistentData::Write(GetFile(target), text); }))
        Log::Info("Config data saved locally: " +
                  FullReadonlyDatabase::GetLocalDatabasePath(target).string());
    Log::Info("Config data all set up. That took " + stopwatch.Milliseconds() + " ms");
    co_return true;
}

/// Loads the cached copy of the game data. Returns false if this client version would write other fields,
/// because the copy may then be incomplete.
bool LoadFromCopy(const std::string &text)
{
    Log::Info("Data file exists locally - we will attempt to use that!");
    const auto data = ConfigData::FromStoredText(text);
    // Writing the parsed data again must give exactly the same text. If this client knows a field
    // that the writer of the copy did not, the texts can differ and the caller downloads instead.
    // The comparison must come before the setup, which may modify the data.
    if (!data || data->ToStoredText() != text || !FullReadonlyDatabase::SetupDatabasesFromConfigData(data))
        return false;
    currentData = data;
    Log::Info("Local data loaded and initialized");
    return true;
}
} // namespace

std::shared_ptr<const ConfigData> FullReadonlyDatabase::AllConfigData()
{
    return currentData;
}

std::optional<int> FullReadonlyDatabase::LoadedVersion()
{
    return builtVersion;
}

bool FullReadonlyDatabase::SetupDatabasesFromConfigData(std::shared_ptr<ConfigData> data)
{
    // All loaded documents stay in memory, because slots, tiles and popups can still point to their records.
    // Reloads are rare.
    static std::vector<std::shared_ptr<ConfigData>> documents;
    // Stored before the setup, so the document also survives a setup that fails halfway. The
    // databases filled until then may already refer to it.
    documents.push_back(data);
    try {
        if (!data)
            throw std::invalid_argument("there is no data");
        SetupDatabases(*data);
        return true;
    } catch (const std::exception &error) {
        Log::Error(std::string("Error setting up databases from config data! ") + error.what());
        return false;
    }
}

std::filesystem::path FullReadonlyDatabase::GetLocalDatabasePath(DeploymentTarget target)
{
    return PersistentData::Folder() / GetFile(target);
}

Routine<bool> FullReadonlyDatabase::InitializeReadonlyDatabases(bool forceUpdate)
{
    co_await WaitForOtherLoads();
    const LoadingGuard guard;
    if (!forceUpdate) {
        const auto target = ActiveDeployment()->Target;
        const auto copy =
            co_await RunOnWorkerThread([target] { return PersistentData::Read(GetFile(target)); });
        // After a switch the load ends here instead of going on to the download.
        if (!IsStillActive(target))
            co_return false;
        if (copy && LoadFromCopy(*copy))
            co_return true;
    }
    Log::Info("Config data was not set from local save. Downloading it.");
    co_return co_await Download();
}

Routine<bool> FullReadonlyDatabase::DownloadDataFromServerAndInitialize()
{
    co_await WaitForOtherLoads();
    const LoadingGuard guard;
    co_return co_await Download();
}

Routine<bool> FullReadonlyDatabase::ForceRedownloadData()
{
    co_await WaitForOtherLoads();
    const LoadingGuard guard;
    // Deleting only after the wait matters, because a load that is still running could write the
    // file again. If the download then fails, no cached copy remains for this deployment.
    PersistentData::Delete(GetFile(ActiveDeployment()->Target));
    co_return co_await Download();
}
