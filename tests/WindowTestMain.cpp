#include <gtest/gtest.h>

#include <QGuiApplication>

/// Runs tests that may show windows: drawn in memory, without a screen or a graphics card.
int main(int argc, char **argv)
{
    testing::InitGoogleTest(&argc, argv);
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    if (!qEnvironmentVariableIsSet("QT_QUICK_BACKEND"))
        qputenv("QT_QUICK_BACKEND", "software");
    const QGuiApplication app(argc, argv);
    return RUN_ALL_TESTS();
}
