#include "ui/Pictures.h"

#include "ui/BackdropPainter.h"
#include "ui/IconPainter.h"
#include "ui/IconTable.h"
#include "ui/PlankPainter.h"

QImage Pictures::requestImage(const QString &address, QSize *size, const QSize &)
{
    QImage picture;
    {
        const QMutexLocker lock(&mutex);
        if (const auto *known = painted.object(address))
            picture = *known;
    }
    if (picture.isNull()) {
        picture = Paint(address);
        const QMutexLocker lock(&mutex);
        painted.insert(address, new QImage(picture), picture.sizeInBytes() >> 10);
    }
    if (size)
        *size = picture.size();
    return picture;
}

QImage Pictures::Paint(const QString &address)
{
    const auto kind = address.section('/', 0, 0);
    if (kind == "plank")
        return PlankPainter::Paint(address.section('/', 1));
    const auto measure = address.section('/', 1, 1);
    const auto name = address.section('/', 2).section('?', 0, 0);
    const auto color = address.section('?', 1);
    if (kind == "backdrop")
        return BackdropPainter::Paint(name, measure);
    const auto [icon, pigment] = IconTable::Find(name);
    const int pixels = std::clamp(measure.toInt(), 1, 2048);
    if (color.startsWith('#'))
        return IconPainter::Flat(icon, pixels, QColor(color));
    return IconPainter::Painted(icon, pixels, color.isEmpty() ? pigment : color);
}
