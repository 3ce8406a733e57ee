#include "app/WindowGeometry.h"

#include <QScreen>
#include <QTimer>
#include <QWindow>

#include "engine/Preferences.h"

namespace
{
constexpr std::string_view IsMaximized = "windowIsMaximized", Width = "windowWidth", Height = "windowHeight";

/// What the desktop draws around a window, with some to spare. It says how much that is only when the window
/// is there.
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
    rest->setInterval(200); // on its way to being maximised a window has the new size and still its old state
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
    // A window that is minimised, or closes, will come back as it was.
    QObject::connect(&window, &QWindow::visibilityChanged, [](QWindow::Visibility visibility) {
        if (visibility == QWindow::Maximized || visibility == QWindow::Windowed)
            Preferences::SetInt(IsMaximized, visibility == QWindow::Maximized);
    });
    FollowSize(window);
}
