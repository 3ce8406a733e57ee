#include "app/GraphicsBackend.h"

#include <QDir>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QQuickWindow>
#include <QRegularExpression>

#include "base/Log.h"

namespace
{
bool IsConfiguredByUser()
{
    return std::ranges::any_of(std::array{"QT_QUICK_BACKEND", "QSG_RHI_BACKEND", "QMLSCENE_DEVICE"},
                               [](const char *name) { return !qEnvironmentVariableIsEmpty(name); });
}

bool HasGraphicsCard()
{
    return !QDir("/dev/dri").entryList({"renderD*"}, QDir::System).isEmpty() ||
           !QDir("/dev").entryList({"nvidia0", "dxg"}, QDir::System).isEmpty();
}

/// Returns whether OpenGL uses a graphics card. On remote and virtual displays it may not, even if there is
/// one.
bool OpenGlUsesGraphicsCard()
{
    QOffscreenSurface surface;
    surface.create();
    QOpenGLContext context;
    if (!context.create() || !context.makeCurrent(&surface))
        return false;
    const QString renderer = reinterpret_cast<const char *>(context.functions()->glGetString(GL_RENDERER));
    return !renderer.contains(QRegularExpression("llvmpipe|softpipe|swrast|Software Rasterizer"));
}
} // namespace

void GraphicsBackend::Choose()
{
    // Disables vertical synchronisation, because the game limits the frame rate itself.
    auto format = QSurfaceFormat::defaultFormat();
    format.setSwapInterval(0);
    QSurfaceFormat::setDefaultFormat(format);

    // Checks for devices first, because creating an OpenGL context would load the software emulation, which
    // then stays in memory.
    if (IsConfiguredByUser() || (HasGraphicsCard() && OpenGlUsesGraphicsCard()))
        return;
    Log::Info("No graphics card would draw the window: drawing in software.");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::Software);
}
