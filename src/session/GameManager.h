#pragma once

#include "base/Event.h"
#include "base/Singleton.h"
#include "engine/DeploymentInfo.h"
#include "engine/Routine.h"

/// Gets the game data ready, at the start and after a switch of deployment, and tells the player when
/// that fails. It lives as long as the game.
class GameManager : public Singleton<GameManager>
{
public:
    /// Nobody signs in before this. A later load that fails leaves it true.
    static inline bool DatabasesFullyInitialized = false;

    static inline Event<> OnDataDownloaded;
    /// A popup says so. When the player closes it, the next try begins.
    static inline Event<> OnDataInitFailed;
    /// Raised before the new deployment's data is loaded.
    static inline Event<> OnChangeDeployment;

    ~GameManager() { DatabasesFullyInitialized = false; }

    /// Takes this device's copy or downloads. Ends without a word when the deployment changes meanwhile.
    Routine<> DownloadDataAsync();
    /// The last attempt: deletes this device's copy and downloads.
    Routine<> ForceResetAndDownloadEverything();
    /// Switches to that deployment and loads its data. The load goes on when whoever waits is stopped.
    Routine<> ForceSetDeploymentTargetAndResetData(DeploymentTarget target);

private:
    enum class Result { Loaded, Failed, Threw, Superseded };

    Routine<Result> Attempt(Routine<bool> load, std::string_view errorPrefix = {});
    Routine<> CheckBuild();
    Routine<> LoadAndTell(std::function<void()> done);
    void Fail(std::string_view textKey);

    Routines routines;
    Subscription failureClosed;
};
