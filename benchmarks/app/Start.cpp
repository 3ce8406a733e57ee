// Measures the time until the game's first frame, the memory with a hundred additional popups, and the
// processor usage while the game is idle. Each start runs in a separate process and is rendered in software,
// without a graphics card. An empty window is measured for comparison.

#include <QEventLoop>
#include <QGuiApplication>
#include <QProcess>
#include <QQmlApplicationEngine>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTimer>

#include <sys/resource.h>

#include <chrono>
#include <cstdio>

#include "app/Game.h"
#include "engine/DeploymentConfig.h"
#include "engine/FrameDriver.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "tests/ReservedPort.h"
#include "ui/popups/ConfirmationPopup.h"

namespace
{
using namespace std::chrono;

// Without arguments, the program acts as a launcher: it runs a practice server and starts itself
// up to three times, one after another. Each child process receives its launch time and the
// server's address, shows a window and prints its measurements, which the launcher puts behind the
// row's name. An empty address selects the empty window. The first child that fails ends the
// series.
constexpr auto SettlingTime = 2s;
constexpr auto IdleTime = 3s;

/// Returns a time that can be compared between processes.
double TimeInMilliseconds()
{
    return duration<double, std::milli>(steady_clock::now().time_since_epoch()).count();
}

// Adds up the time of all threads since the process began, so it can grow faster than real time.
double ProcessorMilliseconds()
{
    return 1000.0 * double(std::clock()) / CLOCKS_PER_SEC;
}

double PeakMegabytes()
{
    // Linux reports the peak in kilobytes, so 102400 becomes 100 MB. The value never falls, even
    // if memory is released later.
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return double(usage.ru_maxrss) / 1024;
}

void Wait(milliseconds time)
{
    QEventLoop loop;
    QTimer::singleShot(time, &loop, &QEventLoop::quit);
    loop.exec();
}

void Measure(QQmlApplicationEngine &engine, double launchTime)
{
    auto *window = qobject_cast<QQuickWindow *>(engine.rootObjects().value(0));
    if (!window)
        std::exit(EXIT_FAILURE);
    int frames = 0;
    QEventLoop first;
    // Connected before show() and the event loop, so that the first frame is not missed. The
    // connection ends with the loop object, before the captured counter goes out of scope.
    QObject::connect(window, &QQuickWindow::frameSwapped, &first, [&] {
        ++frames;
        first.quit();
    });
    window->show();
    first.exec();
    std::printf("%8.0f ms %8.0f ms", TimeInMilliseconds() - launchTime, ProcessorMilliseconds());

    Wait(SettlingTime);
    // Drops the frames of the start and the settling time, so 0 means that nothing was redrawn
    // while idle.
    frames = 0;
    const double before = ProcessorMilliseconds();
    Wait(IdleTime);
    std::printf(" %6.0f MB %12d %10.1f ms\n", PeakMegabytes(), frames, ProcessorMilliseconds() - before);
}

void MeasureEmptyWindow(double launchTime)
{
    QQmlApplicationEngine engine;
    engine.loadData("import QtQuick; Window { width: 1280; height: 720; visible: true }");
    Measure(engine, launchTime);
}

void MeasureGame(double launchTime, const std::string &webApi)
{
    // The address must be replaced before the game is created, so that it uses the practice
    // server.
    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    deployment.ApiUrl = webApi;
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});

    const FrameDriver frames;
    Game game;
    for (int i = 0; i < 100; ++i)
        game.popups.Replace<ConfirmationPopup>();
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/");
    engine.setInitialProperties({{"game", QVariant::fromValue(&game)}});
    engine.load(QUrl("qrc:/Game/app/GameWindow.qml"));
    Measure(engine, launchTime);
    // The exit code tells the launcher that this start does not count, although its numbers are
    // already printed.
    if (!GameManager::DatabasesFullyInitialized)
        std::exit(EXIT_FAILURE);
}

/// Starts the game in a new process, or an empty window if `webApi` is empty.
bool Launch(const char *name, const std::string &webApi = {})
{
    QProcess start;
    QEventLoop loop; // the server handles requests in this loop
    QObject::connect(&start, &QProcess::finished, &loop, &QEventLoop::quit);
    // The format 'f' keeps the digits: by default, 123456789 would become 1.23457e+08, which is
    // 211 ms off.
    start.start(QCoreApplication::applicationFilePath(),
                {QString::number(TimeInMilliseconds(), 'f'), QString::fromStdString(webApi)});
    loop.exec();
    const bool ended = start.exitStatus() == QProcess::NormalExit && start.exitCode() == 0;
    std::printf("%-22s %s", name,
                (ended ? start.readAllStandardOutput() : start.readAllStandardError()).constData());
    return ended;
}

bool LaunchAll()
{
    const QTemporaryDir files;
    // The child processes inherit this folder, so the second start of the game finds what the
    // first one left there.
    qputenv("XDG_DATA_HOME", files.path().toLocal8Bit());
    SampleData::Load();
    const ReservedPort port;
    const PracticeServer server(port);
    std::printf("%-22s %11s %11s %9s %12s %13s\n", "", "first frame", "processor", "memory", "idle: frames",
                "processor");
    // printf returns the number of printed characters, which counts as true here.
    return Launch("empty window") && Launch("game, first start", server.WebApi.Url()) &&
           Launch("game, next start", server.WebApi.Url()) &&
           std::printf("%-22s %8d ms %11s %6d MB %12d\n", "at most", 400, "", 100, 0);
}
} // namespace

int main(int argc, char **argv)
{
    qputenv("QT_QPA_PLATFORM", "offscreen");
    qputenv("QT_QUICK_BACKEND", "software");
    const QGuiApplication app(argc, argv);
    if (argc < 3)
        return LaunchAll() ? EXIT_SUCCESS : EXIT_FAILURE;
    const double launchTime = QByteArray(argv[1]).toDouble();
    const std::string webApi = argv[2];
    webApi.empty() ? MeasureEmptyWindow(launchTime) : MeasureGame(launchTime, webApi);
}
