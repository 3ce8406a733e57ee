#pragma once

#include <gtest/gtest.h>

#include <QQuickView>

#include "app/Game.h"
#include "engine/DeploymentConfig.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "session/NetworkClient.h"
#include "tests/InputSimulator.h"
#include "tests/LayerOf.h"
#include "tests/ReservedPort.h"
#include "tests/StepUntil.h"
#include "tests/SteppedAnimations.h"
#include "tests/server/BareClient.h"
#include "tests/stories/SyncCheck.h"
#include "ui/navigation/NavigationManager.h"

/// Plays the whole game against a practice server of its own. Client, server, the time of day and all that
/// moves in the window go by the frame clock.
///
/// A story begins in the main menu, with the game data loaded. One that ends in play ends with
/// `ExpectSynchronized`.
///
/// `NetworkSimulation::Delay = 2` lets every message take two seconds each way, and `DELAY=2` does so in all
/// stories.
class Story : public testing::Test
{
protected:
    Story();
    ~Story() override;

    void SetUp() override { StartGame(); }
    void TearDown() final;

    // The two programs
    /// Starts the client and waits for its game data. A running one quits first.
    void StartGame();
    /// The same without waiting.
    void Launch();
    void QuitGame();
    /// Starts the server again after `server.reset()`, with the players that it has saved.
    virtual void StartServer();
    /// From now on both play with the sample data changed in this way, too, also after a restart. Call it
    /// before anybody signs in.
    void ChangeGameData(const std::function<void(Json &document)> &change);

    // Players
    /// Makes a player, for whom the account service answers with a ticket.
    BackendLoginResult Register(const std::string &username);
    /// A player past the choice of mode and the tutorial, to be given whatever the story needs.
    Player &AddPlayer(const std::string &username);
    /// Signs in without the forms, and waits until play has begun. A slow line is quick meanwhile.
    void EnterGame(const Player &player);
    /// The same, and closes the welcome popup.
    void Play(const Player &player);
    /// Quits, stops the server, and comes back to both after that time.
    void StayOffline(const std::string &username, TimeSpan time);
    /// Signs in somebody else, who plays by messages alone and stays for as long as the answer lives.
    [[nodiscard]] BareClient Join(const Player &player);

    // Waiting for the link. The game's time stands meanwhile, so that a slow machine changes nothing.
    /// On a slow line the time goes on.
    [[nodiscard]] static bool WaitUntil(const std::function<bool()> &happened);
    /// Until each side has handled all that the other has sent, and has nothing more to say. What a slow line
    /// still holds is delivered at once.
    void Synchronize();
    /// The same where the link may end meanwhile; false then.
    static bool TrySynchronize();
    /// `BareClient::Synchronize`, which a slow line does not hold up.
    static void Synchronize(BareClient &other);

    /// Settles, and compares by every `SyncCheck` check.
    void ExpectSynchronized();
    /// For a story that leaves the two sides different in that subject of `SyncCheck`. Say why beside it.
    void AllowDifference(const std::string &subject) { drifting.insert(subject); }

    // Screens
    template<class T>
    T &Popup()
    {
        return *game->popups.GetPopup<T>();
    }
    /// What lies above or below the pages, such as a raid's screen, or is a part of that.
    template<class T>
    T &Layer()
    {
        return LayerOf<T>(*game);
    }
    /// Presses twice, on a line so slow that the loading popup gives up in between: only the first one may
    /// ask the server. The line stays slow.
    void ExpectToAskOnce(const std::function<void()> &press);
    /// What the message popup says; empty when it is not open.
    std::string Message() const;
    /// Waits for one.
    std::string NextMessage();
    void CloseMessage();
    static std::string Text(std::string_view key);

    /// Goes to a page, and lets it come to rest.
    void Open(Content content, int tabIndex = 0);
    template<class Page>
    static Page &ActivePage()
    {
        return dynamic_cast<Page &>(*NavigationManager::Instance().ActivePage());
    }
    static Widget &TabOf(Content content);

    // The window
    /// Opened when it is first asked for. From then on any warning of the view engine fails the story.
    QQuickView &Window();
    /// `PHONE=16:9` makes it a short one in all stories.
    void UsePhone();
    /// Saves what the window shows now as pictures/NAME.png, and fails for whatever a message would cover
    /// there.
    void Picture(const QString &name);
    /// Whether a visible text reads exactly so.
    bool Sees(const QString &text);
    /// For drags and single keys. Unlike the next four, it does not wait for the window to stop moving.
    InputSimulator &Input();

    void Click(const Widget &widget, Qt::MouseButton button = Qt::LeftButton);
    void Tap(const Widget &widget);
    /// Tab, line feed and escape are those keys.
    void Type(std::string_view keys);
    /// A `Picture`.
    void TakeScreenshot(const QString &name);

    const ReservedPort port, chatPort;
    std::unique_ptr<PracticeServer> server;
    std::unique_ptr<Game> game;

private:
    bool IsInPlay() const;
    InputSimulator &HandAtRest();

    const DeploymentConfig deploymentsBefore = DeploymentConfig::Instance();
    const ReservedPort webPort;
    std::string gameData = SampleData::Text();
    std::set<std::string> drifting;
    std::unique_ptr<SteppedAnimations> animations;
    std::unique_ptr<QQuickView> window;
    std::unique_ptr<InputSimulator> playersHand;
    Subscription mismatches;
};
