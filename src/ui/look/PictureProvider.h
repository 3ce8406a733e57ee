#pragma once

#include <QCache>
#include <QMutex>
#include <QQuickImageProvider>

/// Paints all pictures of the interface in physical pixels, and caches the small ones. QML views and texts
/// use the address "image://look/" followed by:
/// - icon/PIXELS/NAME?COLOUR: an icon in a colour or material
/// - plank/…: the background of a button or panel, see SurfacePainter
/// - backdrop/WIDTHxHEIGHT/NAME: the landscape behind all screens
/// - strip/WIDTHxHEIGHT/NAME?PIXELS_PER_UNIT: a part of this landscape for the header of a page
/// - scene/WIDTHxHEIGHT/NAME?PIXELS_PER_UNIT: a part of this landscape for the bottom of a panel
class PictureProvider : public QQuickImageProvider
{
public:
    PictureProvider() : QQuickImageProvider(Image) {}

    static QImage Get(const QString &address);

    QImage requestImage(const QString &address, QSize *size, const QSize &requestedSize) override;

private:
    static QImage Paint(const QString &address);

    static inline QMutex mutex;                            ///< pictures may be painted on several threads
    static inline QCache<QString, QImage> cache{48 << 10}; ///< maximum size in kilobytes
};
