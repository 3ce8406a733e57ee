#pragma once

#include <gtest/gtest.h>

#include <QQuickView>

#include "app/Game.h"
#include "engine/DeploymentConfig.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "session/NetworkClient.h"
#include "tests/FindViewModel.h"
#include "tests/InputSimulator.h"
#include "tests/ReservedPort.h"
#include "tests/StepUntil.h"
#include "tests/SteppedAnimations.h"
#include "tests/server/BareClient.h"
#include "tests/stories/SyncCheck.h"
#include "ui/navigation/NavigationManager.h"

/// Base class of the end-to-end tests ("stories"): runs the whole game against its own practice server.
/// Client, server, time of day and animations run on the frame clock, which the test advances.
///
/// A test begins in the main menu, with the game data loaded. If it ends while a player is signed in,
/// `TearDown` checks that client and server are in sync.
///
/// `NetworkSimulation::Delay = 2` delays every message by two seconds in each direction. The environment
/// variable `DELAY=2` does so in all stories.
class Story : public testing::Test
{
protected:
    Story();
    ~Story() override;

    void SetUp() override { StartGame(); }
    void TearDown() final;

    // Client and server
    /// Starts the client and waits until the game data is loaded. Quits a running client first.
    void StartGame();
    /// Starts the client without waiting for the game data. Quits a running client first.
    void Launch();
    void QuitGame();
    /// Starts the server, with the players saved by the previous one. Call `server.reset()` first if one is
    /// running.
    virtual void StartServer();
    /// Changes the sample game data for client and server, also after a restart. Call it before a player
    /// signs in.
    void ChangeGameData(const std::function<void(Json &document)> &change);

    // Players
    /// Creates a player who has not begun the tutorial. Returns what the account service returns at sign-in.
    BackendLoginResult Register(const std::string &username);
    /// Creates a player who has chosen a game mode and completed the tutorial. Tests can then add items,
    /// levels and so on.
    Player &AddPlayer(const std::string &username);
    /// Signs in without the sign-in form and waits until the game scene is open. Ignores the simulated
    /// network delay.
    void EnterGame(const Player &player);
    /// Signs in without the sign-in form, waits until the game scene is open, and closes the welcome popup.
    void Play(const Player &player);
    /// Quits the client, restarts the server, and signs the player in again. `time` has passed since the
    /// server last saw the player.
    void StayOffline(const std::string &username, TimeSpan time);
    /// Signs in another player, through a client that only sends and receives messages. The player is signed
    /// in as long as the returned object lives.
    [[nodiscard]] BareClient Join(const Player &player);

    // Waiting for the network
    /// Returns false on timeout. The game clock is paused while waiting, unless a network delay is simulated.
    [[nodiscard]] static bool WaitUntil(const std::function<bool()> &happened);
    /// Waits until client and server have processed all messages from each other. Messages held back by the
    /// simulated network delay are delivered immediately.
    void Synchronize();
    /// Waits until client and server have processed all messages from each other. Returns false if the
    /// connection is lost.
    static bool TrySynchronize();
    /// Calls `BareClient::Synchronize` without the simulated network delay.
    static void Synchronize(BareClient &other);

    /// Waits until all messages are processed, then runs every `SyncCheck`.
    void ExpectSynchronized();
    /// Skips the `SyncCheck` with that subject, for a test that leaves client and server different. State the
    /// reason at the call. Fails if no check has that subject.
    void SkipSyncCheck(const std::string &subject);

    // Screens
    template<class T>
    T &Popup()
    {
        return *game->popups.GetPopup<T>();
    }
    /// Returns the view model of type `T` in the active scene, such as `RaidScreen`.
    template<class T>
    T &GetViewModel()
    {
        return FindViewModel<T>(*game);
    }
    /// Clicks twice, with a network delay so long that the loading popup closes in between. Expects that only
    /// the first click sends a request. The delay stays on afterwards.
    void ExpectOneRequest(const std::function<void()> &press);
    /// Returns the text of the message popup, or an empty string if it is closed.
    std::string Message() const;
    /// Waits until the message popup opens, and returns its text.
    std::string NextMessage();
    void CloseMessage();
    static std::string Text(std::string_view key);

    /// Opens a page and waits until its animations have ended.
    void Open(Content content, int tabIndex = 0);
    template<class Page>
    static Page &ActivePage()
    {
        return dynamic_cast<Page &>(*NavigationManager::Instance().ActivePage());
    }
    static Widget &TabOf(Content content);

    // The window
    /// Returns the window. The first call opens it. From then on, each warning of the QML engine fails the
    /// test.
    QQuickView &Window();
    /// Gives the window the size of a phone. The environment variable `PHONE=16:9` selects a shorter phone
    /// for all stories.
    void UsePhone();
    /// Saves the window as pictures/NAME.png. Fails if a toast or banner would cover a text or control.
    void TakeScreenshotNow(const QString &name);
    /// Returns whether a visible text is equal to `text`.
    bool Sees(const QString &text);
    /// Simulates drags and single keys. Does not wait for animations to end, unlike the functions below.
    InputSimulator &Input();

    void Click(const Widget &widget, Qt::MouseButton button = Qt::LeftButton);
    void Tap(const Widget &widget);
    /// Types the text. Tab, line feed and escape press those keys.
    void Type(std::string_view keys);
    /// Waits until animations have ended, then saves the window as pictures/NAME.png.
    void TakeScreenshot(const QString &name);

    const ReservedPort port, chatPort;
    std::unique_ptr<PracticeServer> server;
    std::unique_ptr<Game> game;

private:
    bool IsSignedIn() const;
    InputSimulator &InputAfterAnimations();

    const DeploymentConfig previousDeployments = DeploymentConfig::Instance();
    const ReservedPort webPort;
    std::string gameData = SampleData::Text();
    std::set<std::string> skippedSyncChecks;
    std::unique_ptr<SteppedAnimations> animations;
    std::unique_ptr<QQuickView> window;
    std::unique_ptr<InputSimulator> inputSimulator;
    Subscription inventoryErrors;
};
