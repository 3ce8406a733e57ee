#include "app/WindowGeometry.h"

#include <QScreen>
#include <QTimer>
#include <QWindow>

#include "engine/Preferences.h"

namespace
{
constexpr std::string_view IsMaximized = "windowIsMaximized", Width = "windowWidth", Height = "windowHeight";

/// Estimated size of the window's border and title bar. The actual size is known only after the window has
/// been opened.
constexpr QSize Frame(16, 40);

void Restore(QWindow &window)
{
    const QSize size(Preferences::GetInt(Width, window.width()),
                     Preferences::GetInt(Height, window.height()));
    window.resize(size.boundedTo(window.screen()->availableSize() - Frame));
    Preferences::GetInt(IsMaximized) ? window.showMaximized() : window.show();
}

void FollowSize(QWindow &window)
{
    auto *rest = new QTimer(&window);
    rest->setSingleShot(true);
    // Waits 200 ms, because while a window is being maximised, its size changes before its state.
    rest->setInterval(200);
    const auto wait = [rest] { rest->start(); };
    QObject::connect(&window, &QWindow::widthChanged, rest, wait);
    QObject::connect(&window, &QWindow::heightChanged, rest, wait);
    QObject::connect(rest, &QTimer::timeout, [&window] {
        if (window.visibility() != QWindow::Windowed)
            return;
        Preferences::SetInt(Width, window.width());
        Preferences::SetInt(Height, window.height());
    });
}
} // namespace

void WindowGeometry::Show(QWindow &window)
{
    Restore(window);
    // Other states, such as minimised, are not saved, so that the window opens in its previous state.
    QObject::connect(&window, &QWindow::visibilityChanged, [](QWindow::Visibility visibility) {
        if (visibility == QWindow::Maximized || visibility == QWindow::Windowed)
            Preferences::SetInt(IsMaximized, visibility == QWindow::Maximized);
    });
    FollowSize(window);
}
