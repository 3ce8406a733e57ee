#pragma once

#include <QCache>
#include <QMutex>
#include <QQuickImageProvider>

/// Paints whatever the game's look needs, at the size in real pixels, and keeps it: icons, planks
/// with their shadows, backdrops. The address says what:
///   image://look/icon/PIXELS/NAME?COLOUR                    flat in a colour or painted in a pigment
///   image://look/plank/…                                    see PlankPainter
///   image://look/backdrop/WIDTHxHEIGHT/NAME                 the coast
///   image://look/strip/WIDTHxHEIGHT/NAME?PIXELS_PER_UNIT    a part of it, for the head of a page
class Pictures : public QQuickImageProvider
{
public:
    Pictures() : QQuickImageProvider(Image) {}

    QImage requestImage(const QString &address, QSize *size, const QSize &wanted) override;

private:
    static QImage Paint(const QString &address);

    QMutex mutex;                              ///< large pictures are painted on a thread of their own
    QCache<QString, QImage> painted{48 << 10}; ///< by kilobytes
};
