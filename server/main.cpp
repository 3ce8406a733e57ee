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
/// Ctrl-C and its like end the event loop instead of the process, so that the world is saved. What ./play has
/// switched off stays so: another game may need the server when its terminal is left.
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

/// The practice server as a program, where a development build of the game looks for it.
int main(int argc, char **argv)
try {
    QCoreApplication app(argc, argv);
    QuitOnSignals(app);
    FrameDriver frames;
    SampleData::Load();
    const auto &deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    PracticeServer server(deployment.ServerPort, QUrl(QString::fromStdString(deployment.ApiUrl)).port(),
                          deployment.ChatServicePort);
    server.Bots.SwitchOnAll();
    const Terminal terminal(server.Console);
    Log::Info("The practice server is listening"); // ./play waits for this line
    return app.exec();
} catch (const std::exception &error) {
    Log::Error(error.what());
    return 1;
}
