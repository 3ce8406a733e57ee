#pragma once

#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTimer>

#include <cstdio>

#include "app/Game.h"
#include "benchmarks/Trial.h"
#include "benchmarks/app/Surroundings.h"
#include "engine/Application.h"
#include "engine/FrameDriver.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "tests/FindViewModel.h"

/// Runs the whole game in its window and in real time. All measurements are processor times.
class GameInWindow
{
public:
    GameInWindow()
    {
        engine.addImportPath("qrc:/");
        engine.setInitialProperties({{"game", QVariant::fromValue(&game)}});
        engine.load(QUrl("qrc:/Game/app/GameWindow.qml"));
        QObject::connect(&Window(), &QQuickWindow::frameSwapped, [this] { ++FramesDrawn; });
        Window().show();
    }

    QQuickWindow &Window() { return *qobject_cast<QQuickWindow *>(engine.rootObjects().at(0)); }

    template<class T>
    T &Layer()
    {
        return FindViewModel<T>(game);
    }

    int FramesDrawn = 0;

    template<class Work>
    static double Milliseconds(Work work)
    {
        const auto before = std::clock();
        work();
        return 1000.0 * double(std::clock() - before) / CLOCKS_PER_SEC;
    }

    static void Wait(double seconds)
    {
        QEventLoop loop;
        if (IsTrial())
            seconds = std::min(seconds, 0.3);
        QTimer::singleShot(int(seconds * 1000), Qt::PreciseTimer, &loop, &QEventLoop::quit);
        loop.exec();
    }

    /// Waits until the condition is true. Throws after 30 seconds.
    static void WaitUntil(const std::function<bool()> &condition)
    {
        for (int tries = 0; !condition(); ++tries) {
            if (tries == 3000)
                throw std::runtime_error("The expected event has not happened");
            Wait(0.01);
        }
    }

    static void SignIn(const std::string &ticket)
    {
        WaitUntil([] { return GameManager::DatabasesFullyInitialized && !Scenes::IsChanging(); });
        NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = ticket});
        WaitUntil([] { return PlayerData::LoginDataInitialized && !Scenes::IsChanging(); });
        PopupManager::Instance().CloseAllActivePopups();
        Wait(3); // until the background has been faded in
    }

    /// Measures the processor usage, in percent of one core.
    void MeasureProcessorUsage(const char *label, double seconds, int maxPercent) const
    {
        const int before = FramesDrawn;
        const double percent = Milliseconds([&] { Wait(seconds); }) / seconds / 10;
        std::printf("%-31s %6.1f %% of a core (at most %d), %.0f frames a second\n", label, percent,
                    maxPercent, (FramesDrawn - before) / seconds);
    }

    /// Measures the processor time from a click until the first frame that shows its result.
    void MeasureUntilDrawn(const char *label, int maxMilliseconds, const std::function<void()> &click,
                           const std::function<bool()> &isShown) const
    {
        const int before = FramesDrawn;
        const double time = Milliseconds([&] {
            click();
            WaitUntil([&] { return isShown() && FramesDrawn > before; });
        });
        std::printf("%-17s %6.1f ms (at most %d), frames drawn meanwhile: %d\n", label, time, maxMilliseconds,
                    FramesDrawn - before);
        Wait(0.5);
    }

    /// Measures how long it takes to handle a message that the server sends repeatedly, and to draw the
    /// result.
    void MeasureMessages(const char *label, const std::function<void()> &handleMessage) const
    {
        constexpr int rounds = 50;
        double handlingTime = 0, drawingTime = 0;
        for (int i = 0; i < rounds; ++i) {
            handlingTime += Milliseconds(handleMessage);
            const int before = FramesDrawn;
            drawingTime += Milliseconds([&] { WaitUntil([&] { return FramesDrawn > before; }); });
        }
        std::printf("%s is applied in %.2f ms (at most 1), and drawn in %.1f ms (at most 16)\n", label,
                    handlingTime / rounds, drawingTime / rounds);
        DiscardGainAnimations();
    }

    void CountFrames(const char *label, int seconds, int max) const
    {
        const int before = FramesDrawn;
        Wait(seconds);
        std::printf("%-17s %d frames in %d s (at most %d)\n", label, FramesDrawn - before, seconds, max);
    }

private:
    /// Hides the game and shows it again, which discards the queued animations for received items and
    /// experience. Otherwise they would run for up to a minute and affect the next measurement.
    static void DiscardGainAnimations()
    {
        for (const bool paused : {true, false})
            Application::OnApplicationPause(paused);
        Wait(10); // until such animations are shown again
    }

    const FrameDriver frames;
    Game game;
    QQmlApplicationEngine engine;
};

/// Runs the game and a local server (`PracticeServer`) in the same process. So measured processor times
/// include the server's work.
class LiveGame : public GameInWindow
{
public:
    explicit LiveGame(PracticeServer &server) : server(server) {}

    /// Sets all skills to level 90. At low levels, each hit would visibly move the progress bars, and drawing
    /// them would distort the measurements. Can be passed to `BeginPlay`.
    static void MakeExperienced(Player &player)
    {
        for (const auto &[skill, experience] : player.Experiences)
            player.SetLevel(skill, 90);
    }

    void BeginPlay(const std::function<void(Player &)> &preparePlayer = [](Player &) {})
    {
        auto &player = server.Players.Add("Ann");
        player.GameMode = GameMode::Default;
        player.TutorialStage = FTUEStage::Completed;
        player.IsVerified = true;
        preparePlayer(player);
        SignIn(server.Players.IssueTicket(player));
    }

private:
    PracticeServer &server;
};
