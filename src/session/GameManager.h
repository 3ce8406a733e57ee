#pragma once

#include "base/Event.h"
#include "base/Singleton.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Loads the game data at startup and after the client has switched to other servers (another deployment).
/// Shows an error if that fails. Exists as long as the game runs.
class GameManager : public Singleton<GameManager>
{
public:
    /// True once the game data has been loaded. Players cannot sign in before that. Stays true if a later
    /// load fails.
    static inline bool DatabasesFullyInitialized = false;

    static inline Event<> OnDataDownloaded;
    /// Raised if the game data could not be loaded, after a popup with the error has been opened. Loading is
    /// retried when the player closes the popup.
    static inline Event<> OnDataInitFailed;
    /// Raised when the client switches to other servers, before their game data is loaded.
    static inline Event<> OnChangeDeployment;

    ~GameManager() { DatabasesFullyInitialized = false; }

    /// Downloads the game data, or loads it from this device's copy if there is one. Ends without an error if
    /// the client switches to other servers in the meantime.
    Routine<> DownloadDataAsync();
    /// Deletes this device's copy of the game data and downloads it again. Used if everything else has
    /// failed.
    Routine<> ForceResetAndDownloadEverything();
    /// Switches to the servers of the given deployment and loads their game data. Loading continues even if
    /// the calling routine is stopped.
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
