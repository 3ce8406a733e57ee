#include <QCommandLineParser>
#include <QCoreApplication>
#include <QSocketNotifier>
#include <QUrl>

#include <csignal>
#include <iostream>
#include <sys/eventfd.h>

#include "base/Log.h"
#include "engine/DeploymentConfig.h"
#include "engine/FrameDriver.h"
#include "server/PracticeServer.h"
#include "server/SampleData.h"
#include "server/WhenUnlocked.h"
#include "server/console/Terminal.h"

namespace
{
/// Makes SIGINT, SIGTERM and SIGHUP end the event loop instead of the process, so that the world is saved.
/// Signals that the process already ignores stay ignored, because background jobs of a shell script ignore
/// Ctrl+C.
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

/// Runs the practice server on the ports that development builds of the game connect to.
int main(int argc, char **argv)
try {
    QCoreApplication app(argc, argv);
    QCommandLineParser options;
    options.addHelpOption();
    options.addOption({"while-locked", "End when no other process holds a lock on FILE.", "FILE"});
    options.process(app);
    QuitOnSignals(app);
    if (options.isSet("while-locked")) {
        std::signal(SIGHUP, SIG_IGN); // other games may still be open when the terminal is closed
        WhenUnlocked(options.value("while-locked").toStdString(), &QCoreApplication::quit);
    }
    FrameDriver frames;
    SampleData::Load();
    const auto &deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    PracticeServer server(deployment.ServerPort, QUrl(QString::fromStdString(deployment.ApiUrl)).port(),
                          deployment.ChatServicePort);
    server.Bots.EnableAllHabits();
    const Terminal terminal(server.Console);
    Log::Info("The practice server is listening");
    return app.exec();
} catch (const std::exception &error) {
    std::cout << error.what() << std::endl; // ./play writes the standard error to a log file
    return EXIT_FAILURE;
}
