#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QScreen>
#include <QTest>
#include <QWindow>

#include "app/WindowGeometry.h"
#include "engine/Preferences.h"

TEST(WindowGeometry, AWindowOpensAsItWasLeft)
{
    const auto play = [](QWindow::Visibility asLeft) {
        QWindow window;
        WindowGeometry::Show(window);
        const auto asOpened = window.visibility();
        window.setVisibility(asLeft);
        window.showMinimized();
        window.close();
        return asOpened;
    };
    EXPECT_EQ(play(QWindow::Maximized), QWindow::Windowed);
    EXPECT_EQ(play(QWindow::Windowed), QWindow::Maximized);
    EXPECT_EQ(play(QWindow::Windowed), QWindow::Windowed);
    Preferences::DeleteAll();
}

TEST(WindowGeometry, AWindowHasTheSizeThatItWasGivenAlsoAfterAMaximisedOne)
{
    const auto play = [](QSize wanted, QWindow::Visibility asLeft) {
        QWindow window;
        window.resize(640, 360);
        WindowGeometry::Show(window);
        const auto asOpened = window.size();
        window.resize(wanted);
        EXPECT_TRUE(
            QTest::qWaitFor([&] { return Preferences::GetInt("windowWidth") == wanted.width(); }, 30'000));
        window.setVisibility(asLeft);
        QTest::qWait(250);
        return asOpened;
    };
    EXPECT_EQ(play({700, 400}, QWindow::Maximized), QSize(640, 360));
    Preferences::DeleteKey("windowIsMaximized");
    EXPECT_EQ(play({20'000, 20'000}, QWindow::Windowed), QSize(700, 400));
    const auto fitted = play({700, 400}, QWindow::Windowed);
    const auto screen = QGuiApplication::primaryScreen()->availableSize();
    EXPECT_LE(fitted.width(), screen.width()) << "It is smaller now.";
    EXPECT_LE(fitted.height(), screen.height() - 37) << "The title bar of a common desktop has room.";
    Preferences::DeleteAll();
}
