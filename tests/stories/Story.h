#pragma once

#include <gtest/gtest.h>

#include <QQuickView>

#include "app/Game.h"
#include "engine/DeploymentConfig.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "session/NetworkClient.h"
#include "tests/FreePort.h"
#include "tests/StepUntil.h"
#include "tests/SteppedAnimations.h"

/// Plays the whole game against a practice server of its own. Client, server, the time of day and all that
/// moves in the window go by the frame clock.
///
/// A story begins in the main menu, with the game data loaded.
class Story : public testing::Test
{
protected:
    Story();
    ~Story() override;

    void SetUp() override { StartGame(); }

    /// Starts the client and waits for its game data. A running one quits first.
    void StartGame();
    /// The same without waiting.
    void Launch();
    void QuitGame();
    /// Starts the server again after `server.reset()`, with the players that it has saved.
    void StartServer();
    /// From now on both play with the sample data changed in this way, also after a restart. Call it before
    /// anybody signs in.
    void ChangeGameData(const std::function<void(Json &document)> &change);

    /// Makes a player, for whom the account service answers with a ticket.
    BackendLoginResult Register(const std::string &username);
    /// A player past the choice of mode and the tutorial, to be given whatever the story needs.
    Player &AddPlayer(const std::string &username);
    /// Signs in without the forms, and waits until play has begun.
    void Arrive(const Player &player);
    /// The same, and closes the welcome popup.
    void Play(const Player &player);

    template<class T>
    T &Popup()
    {
        return *game->popups.GetPopup<T>();
    }
    /// What the message popup says; empty when it is not open.
    std::string Message() const;

    /// Opened when it is first asked for. From then on any warning of the view engine fails the story.
    QQuickView &Window();
    void UsePhone();
    /// Saves what the window shows now as pictures/NAME.png.
    void Picture(const QString &name);

    const int port = FreePort();
    std::unique_ptr<PracticeServer> server;
    std::unique_ptr<Game> game;

private:
    std::string gameData = SampleData::Text();
    const DeploymentConfig deploymentsBefore = DeploymentConfig::Instance();
    int webPort = 0;
    std::unique_ptr<SteppedAnimations> animations;
    std::unique_ptr<QQuickView> window;
};
