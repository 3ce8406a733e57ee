#pragma once

#include "base/Event.h"
#include "base/Singleton.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Loads the game data at startup and after a switch of the deployment, and shows an error if that fails.
/// Exists as long as the game runs.
class GameManager : public Singleton<GameManager>
{
public:
    /// True once the game data has been loaded. Players cannot sign in before that. Stays true if a later
    /// load fails.
    static inline bool DatabasesFullyInitialized = false;

    static inline Event<> OnDataDownloaded;
    /// Raised after an error popup has been opened. Loading is retried when the player closes the popup.
    static inline Event<> OnDataInitFailed;
    /// Raised before the data of the new deployment is loaded.
    static inline Event<> OnChangeDeployment;

    ~GameManager() { DatabasesFullyInitialized = false; }

    /// Loads the game data from this device's copy, or downloads it. Ends without an error if the deployment
    /// is switched in the meantime.
    Routine<> DownloadDataAsync();
    /// Deletes this device's copy of the game data and downloads it again. Used if everything else has
    /// failed.
    Routine<> ForceResetAndDownloadEverything();
    /// Switches to the given deployment and loads its data. Loading continues even if the calling routine is
    /// stopped.
    Routine<> ForceSetDeploymentTargetAndResetData(DeploymentTarget target);

private:
    enum class Result { Loaded, Failed, Threw, Superseded };

    Routine<Result> TryToLoad(Routine<bool> load, std::string_view errorPrefix = {});
    Routine<> CheckBuild();
    Routine<> LoadAndNotify(std::function<void()> done);
    void ShowFailure(std::string_view textKey);

    Routines routines;
    Subscription retryOnClose;
};
