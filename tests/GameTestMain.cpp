#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QTemporaryDir>

/// Runs tests that may show windows. The windows are rendered in memory, without a screen or a graphics card.
/// Preferences and files are stored in a temporary folder.
int main(int argc, char **argv)
{
    testing::InitGoogleTest(&argc, argv);
    const QTemporaryDir files;
    qputenv("XDG_DATA_HOME", files.path().toLocal8Bit());
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND"))
        qputenv("QT_QUICK_BACKEND", "software");
    // Makes Qt draw each frame immediately. Otherwise it waits for five milliseconds, in which a test may
    // simulate several seconds of the game.
    qputenv("QT_QPA_UPDATE_IDLE_TIME", "0");
    const QGuiApplication app(argc, argv);
    return RUN_ALL_TESTS();
}
