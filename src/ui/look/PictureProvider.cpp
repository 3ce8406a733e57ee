#include "ui/look/PictureProvider.h"

#include <QThread>

#include "ui/look/BackdropPainter.h"
#include "ui/look/IconPainter.h"
#include "ui/look/IconTable.h"
#include "ui/look/SurfacePainter.h"

namespace
{
QImage Icon(const QString &name, int pixels, const QString &color)
{
    const auto [icon, iconPalette] = IconTable::Find(name);
    if (color.startsWith('#'))
        return IconPainter::Flat(icon, pixels, QColor(color));
    return IconPainter::Painted(icon, pixels, color.isEmpty() ? iconPalette : color);
}

/// Lets the current thread, which loads pictures for the QML engine, end 50 ms later. When the engine is
/// destroyed, Qt asks this thread to end, and then wakes it. If the thread ends in between, Qt can crash.
void DelayEndOfThread()
{
    thread_local const auto delay =
        QObject::connect(QThread::currentThread(), &QThread::finished, [] { QThread::msleep(50); });
}
} // namespace

QImage PictureProvider::Get(const QString &address)
{
    {
        const QMutexLocker lock(&mutex);
        if (const auto *cached = cache.object(address))
            return *cached;
    }
    const auto picture = Paint(address).copy(); // the copy does not keep the painter's memory
    const QMutexLocker lock(&mutex);
    cache.insert(address, new QImage(picture), picture.sizeInBytes() >> 10);
    return picture;
}

QImage PictureProvider::requestImage(const QString &address, QSize *size, const QSize &requestedSize)
{
    // Large pictures are not cached. They take as much memory as all others together, and their view keeps
    // them while they are visible.
    const bool isLarge = address.startsWith("backdrop/") || address.startsWith("scene/");
    if (isLarge) // loaded asynchronously
        DelayEndOfThread();
    auto picture = isLarge ? Paint(address) : Get(address);
    if (requestedSize.isValid()) // texts request their icons without a size
        picture = picture.scaled(requestedSize, Qt::KeepAspectRatio, Qt::SmoothTransformation);
    if (size)
        *size = picture.size();
    return picture;
}

QImage PictureProvider::Paint(const QString &address)
{
    const auto kind = address.section('/', 0, 0);
    if (kind == "plank")
        return SurfacePainter::Paint(address.section('/', 1));
    const auto pixelSize = address.section('/', 1, 1);
    const auto name = address.section('/', 2).section('?', 0, 0);
    const auto argument = address.section('?', 1);
    if (kind == "icon")
        return Icon(name, std::clamp(pixelSize.toInt(), 1, 2048), argument);
    const QSize size(std::clamp(pixelSize.section('x', 0, 0).toInt(), 1, 8192),
                     std::clamp(pixelSize.section('x', 1).toInt(), 1, 8192));
    return kind == "strip"   ? BackdropPainter::PaintStrip(name, size, argument.toDouble())
           : kind == "scene" ? BackdropPainter::PaintHorizon(name, size, argument.toDouble())
                             : BackdropPainter::Paint(name, size);
}
