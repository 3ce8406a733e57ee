#include <QGuiApplication>
#include <QIcon>
#include <QQmlApplicationEngine>
#include <QWindow>

#include <cstdlib>

#include "app/Game.h"
#include "app/GraphicsBackend.h"
#include "app/WindowGeometry.h"
#include "engine/Application.h"
#include "engine/CommandLineArgsHandler.h"
#include "engine/DesktopBrowser.h"
#include "engine/FrameDriver.h"
#include "engine/notifications/DesktopNotifications.h"
#include "engine/notifications/Reminder.h"

int main(int argc, char **argv)
{
    if (argc > 1 && std::string_view(argv[1]) == "-remind")
        return Reminder::Run(argc, argv);
    const QGuiApplication app(argc, argv);
    // If the connection to the display is lost, Qt calls exit() while the game is running. Destroying the
    // game's objects is not possible then, so this ends the process immediately.
    std::atexit([] {
        if (QCoreApplication::instance())
            std::_Exit(EXIT_FAILURE);
    });
    QGuiApplication::setDesktopFileName("skarvelin");
    QGuiApplication::setWindowIcon(QIcon(":/skarvelin.svg"));
    GraphicsBackend::Choose();
    Application::ApplyNumberFormat();
    Application::WatchApplicationState();
    CommandLineArgsHandler::ParseCommandLineArguments({argv, argv + argc});

    const FrameDriver frames;
    const DesktopBrowser browser;
    const DesktopNotifications notifications;
    Game game;
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/");
    engine.setInitialProperties(
        {{"game", QVariant::fromValue(&game)}, {"phone", CommandLineArgsHandler::UsePhoneLayout}});
    engine.load(QUrl("qrc:/Game/app/GameWindow.qml"));
    if (engine.rootObjects().isEmpty())
        return EXIT_FAILURE;
    if (auto &window = *qobject_cast<QWindow *>(engine.rootObjects().first());
        CommandLineArgsHandler::UsePhoneLayout)
        window.show(); // in the size of a phone; the saved desktop size is not used
    else
        WindowGeometry::Show(window);
    return app.exec();
}
