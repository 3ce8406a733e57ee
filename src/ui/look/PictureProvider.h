#pragma once

#include <QCache>
#include <QMutex>
#include <QQuickImageProvider>

/// Paints whatever the game's look needs, at the size in real pixels, and keeps what is small: icons, planks
/// with their shadows, backdrops. The address says what:
///   icon/PIXELS/NAME?COLOUR                    flat in a colour or painted in a pigment
///   plank/…                                    see PlankPainter
///   backdrop/WIDTHxHEIGHT/NAME                 the coast
///   strip/WIDTHxHEIGHT/NAME?PIXELS_PER_UNIT    a part of it, for the head of a page
///   scene/WIDTHxHEIGHT/NAME?PIXELS_PER_UNIT    a part of it, for the foot of a page
/// Views and texts find them behind "image://look/".
class PictureProvider : public QQuickImageProvider
{
public:
    PictureProvider() : QQuickImageProvider(Image) {}

    static QImage Of(const QString &address);

    QImage requestImage(const QString &address, QSize *size, const QSize &wanted) override;

private:
    static QImage Paint(const QString &address);

    static inline QMutex mutex;                              ///< some are painted on threads of their own
    static inline QCache<QString, QImage> painted{48 << 10}; ///< by kilobytes
};
