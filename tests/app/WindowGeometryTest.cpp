/*
 * Tests that WindowGeometry::Show opens a window with the size and the maximised state in which
 * the last one was left. Each call of a helper opens a new window, notes how it opened and then
 * changes it, so its result shows what the call before has saved. The state passes from window to
 * window through Preferences, which each test deletes at the end.
 */
#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QScreen>
#include <QTest>
#include <QWindow>

#include "app/WindowGeometry.h"
#include "engine/Preferences.h"

TEST(WindowGeometry, RestoresWhetherTheWindowWasMaximised)
{
    const auto openAndClose = [](QWindow::Visibility finalState) {
        QWindow window;
        WindowGeometry::Show(window);
        const auto opened = window.visibility();
        window.setVisibility(finalState);
        // Minimising before closing must not replace the remembered state.
        window.showMinimized();
        window.close();
        return opened;
    };
    EXPECT_EQ(openAndClose(QWindow::Maximized), QWindow::Windowed);
    EXPECT_EQ(openAndClose(QWindow::Windowed), QWindow::Maximized);
    EXPECT_EQ(openAndClose(QWindow::Windowed), QWindow::Windowed);
    Preferences::DeleteAll();
}

TEST(WindowGeometry, RestoresTheSizeThatTheWindowHadBeforeMaximising)
{
    const auto openAndClose = [](QSize newSize, QWindow::Visibility finalState) {
        QWindow window;
        // The size for a first start. Show replaces it if a size was saved.
        window.resize(640, 360);
        WindowGeometry::Show(window);
        const auto opened = window.size();
        window.resize(newSize);
        // The size is saved with a delay. Maximising before that would leave the normal size
        // unsaved.
        EXPECT_TRUE(
            QTest::qWaitFor([&] { return Preferences::GetInt("windowWidth") == newSize.width(); }, 30'000));
        window.setVisibility(finalState);
        // Leaves time in which a wrong save of the maximised size would happen and spoil the next
        // result.
        QTest::qWait(250);
        return opened;
    };
    EXPECT_EQ(openAndClose({700, 400}, QWindow::Maximized), QSize(640, 360));
    // Without this, the next window would open maximised and not show the saved 700 x 400.
    Preferences::DeleteKey("windowIsMaximized");
    EXPECT_EQ(openAndClose({20'000, 20'000}, QWindow::Windowed), QSize(700, 400));
    // The call before left 20,000 x 20,000, which must be reduced to fit the screen.
    const auto fitted = openAndClose({700, 400}, QWindow::Windowed);
    const auto viewModel = QGuiApplication::primaryScreen()->availableSize();
    EXPECT_LE(fitted.width(), viewModel.width()) << "It is smaller now.";
    EXPECT_LE(fitted.height(), viewModel.height() - 37) << "The title bar of a common desktop has room.";
    Preferences::DeleteAll();
}
