#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QTimer>

#include "engine/Application.h"
#include "engine/Clock.h"

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    Application::ApplyNumberFormat();
    QQmlApplicationEngine engine;
    engine.addImportPath("qrc:/");
    engine.setInitialProperties({{"screens", QVariantList{}}});
    engine.load(QUrl("qrc:/Game/app/GameWindow.qml"));

    QTimer frames;
    QObject::connect(&frames, &QTimer::timeout, [] { Clock::Step(0.016); });
    frames.start(16);
    return app.exec();
}
