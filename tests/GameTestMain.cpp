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
    // The tests expect English texts and decimal points, whatever the language of the desktop is.
    // `TwoGames` sets TEST_LOCALE for its second process.
    qputenv("LC_ALL", qEnvironmentVariable("TEST_LOCALE", "C.UTF-8").toLocal8Bit());
    qunsetenv("LANGUAGE"); // Qt would prefer it to LC_ALL.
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
