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
constexpr QSize FrameSize(16, 40);

void Restore(QWindow &window)
{
    const QSize size(Preferences::GetInt(Width, window.width()),
                     Preferences::GetInt(Height, window.height()));
    window.resize(size.boundedTo(window.screen()->availableSize() - FrameSize));
    Preferences::GetInt(IsMaximized) ? window.showMaximized() : window.show();
}

void SaveSizeOnChange(QWindow &window)
{
    auto *delay = new QTimer(&window);
    delay->setSingleShot(true);
    // Waits 200 ms, because while a window is being maximised, its size changes before its state.
    delay->setInterval(200);
    const auto restartDelay = [delay] { delay->start(); };
    QObject::connect(&window, &QWindow::widthChanged, delay, restartDelay);
    QObject::connect(&window, &QWindow::heightChanged, delay, restartDelay);
    QObject::connect(delay, &QTimer::timeout, [&window] {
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
    // Saves whether the window is maximised, so that it opens in the same way at the next start. Other
    // states, such as minimised, do not change the saved value.
    QObject::connect(&window, &QWindow::visibilityChanged, [](QWindow::Visibility visibility) {
        if (visibility == QWindow::Maximized || visibility == QWindow::Windowed)
            Preferences::SetInt(IsMaximized, visibility == QWindow::Maximized);
    });
    SaveSizeOnChange(window);
}
