#include <QCoreApplication>
#include <QSocketNotifier>
#include <QUrl>

#include <csignal>
#include <sys/eventfd.h>

#include "base/Log.h"
#include "engine/DeploymentConfig.h"
#include "engine/FrameDriver.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "server/console/Terminal.h"

namespace
{
/// Makes SIGINT, SIGTERM and SIGHUP end the event loop instead of the process, so that the world is saved.
/// Signals that the process already ignores stay ignored: the script `./play` uses this to keep the server
/// running when its terminal is closed.
void QuitOnSignals(QCoreApplication &app)
{
    static const int signalled = eventfd(0, EFD_CLOEXEC);
    for (const int signal : {SIGINT, SIGTERM, SIGHUP})
        if (std::signal(signal, SIG_IGN) != SIG_IGN)
            std::signal(signal, [](int) { eventfd_write(signalled, 1); });
    QObject::connect(new QSocketNotifier(signalled, QSocketNotifier::Read, &app), &QSocketNotifier::activated,
                     &app, &QCoreApplication::quit);
}
} // namespace

/// Runs the practice server on the ports that a development build of the game connects to.
int main(int argc, char **argv)
try {
    QCoreApplication app(argc, argv);
    QuitOnSignals(app);
    FrameDriver frames;
    SampleData::Load();
    const auto &deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    PracticeServer server(deployment.ServerPort, QUrl(QString::fromStdString(deployment.ApiUrl)).port(),
                          deployment.ChatServicePort);
    server.Bots.EnableAllHabits();
    const Terminal terminal(server.Console);
    Log::Info("The practice server is listening"); // ./play waits for this log message
    return app.exec();
} catch (const std::exception &error) {
    Log::Error(error.what());
    return 1;
}
