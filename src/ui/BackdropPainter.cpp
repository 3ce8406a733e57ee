/*
 * Returns a null QImage whatever name and size are passed.
 */
#include "ui/BackdropPainter.h"

QImage BackdropPainter::Paint(const QString &, const QString &)
{
    return {};
}
