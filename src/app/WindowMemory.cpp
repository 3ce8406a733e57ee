#include "app/WindowMemory.h"

#include <QWindow>

#include "engine/Preferences.h"

namespace
{
constexpr std::string_view IsMaximized = "windowIsMaximized";
}

void WindowMemory::Show(QWindow &window)
{
    Preferences::GetInt(IsMaximized) ? window.showMaximized() : window.show();
    // A window that is minimised, or closes, will come back as it was.
    QObject::connect(&window, &QWindow::visibilityChanged, [](QWindow::Visibility visibility) {
        if (visibility == QWindow::Maximized || visibility == QWindow::Windowed)
            Preferences::SetInt(IsMaximized, visibility == QWindow::Maximized);
    });
}
