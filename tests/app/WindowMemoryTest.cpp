/*
 * Tests that WindowMemory::Show restores the maximised or normal state through Preferences: each
 * call of the helper returns how its window opened, which depends on how the call before left its
 * own.
 */
#include <gtest/gtest.h>

#include <QWindow>

#include "app/WindowMemory.h"
#include "engine/Preferences.h"

TEST(WindowMemory, AWindowOpensAsItWasLeft)
{
    const auto play = [](QWindow::Visibility asLeft) {
        QWindow window;
        WindowMemory::Show(window);
        const auto asOpened = window.visibility();
        window.setVisibility(asLeft);
        // The second call still expects Maximized, so minimising must not be remembered.
        window.showMinimized();
        window.close();
        return asOpened;
    };
    EXPECT_EQ(play(QWindow::Maximized), QWindow::Windowed);
    EXPECT_EQ(play(QWindow::Windowed), QWindow::Maximized);
    EXPECT_EQ(play(QWindow::Windowed), QWindow::Windowed);
    Preferences::DeleteAll();
}
