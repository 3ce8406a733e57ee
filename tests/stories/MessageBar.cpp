#include "tests/stories/MessageBar.h"

#include <gtest/gtest.h>

#include <QQuickItem>
#include <QQuickView>

#include "tests/Picture.h"
#include "ui/look/Theme.h"

namespace
{
bool IsTextOrControl(const QQuickItem &item)
{
    if (item.inherits("QQuickText"))
        return !item.property("text").toString().isEmpty();
    return item.inherits("QQuickControl") || item.inherits("QQuickTextInput") ||
           item.inherits("QQuickTextEdit") || IsView(item, "GBar");
}

/// Lists the texts and controls of the item that overlap the rectangle `line`. `inSight` is the part of the
/// window that clipping parents leave visible.
QStringList FindCovered(const QRectF &line, const QQuickItem &item, QRectF inSight)
{
    QStringList needed;
    if (!item.isVisible() || item.opacity() < 0.1 || IsView(item, "SoftPopupManagerView"))
        return needed;
    const auto place = item.mapRectToScene(item.boundingRect());
    if (item.clip())
        inSight &= place;
    const auto covered = place & inSight & line;
    // Excludes views that take the whole window, such as a single row shown for its picture.
    const bool fillsWindow = place.height() > 0.9 * item.window()->height();
    if (covered.width() > 2 && covered.height() > 2 && !fillsWindow && IsTextOrControl(item))
        needed << QString(item.metaObject()->className()).section('_', 0, 0) + ' ' +
                      item.property("text").toString();
    for (const auto *child : item.childItems())
        needed << FindCovered(line, *child, inSight);
    return needed;
}
} // namespace

QRectF MessageBar(const QQuickView &window)
{
    const auto *stage = window.rootObject()->findChild<QQuickItem *>("stage");
    const int height = Theme::Of(*stage).Messages();
    return stage->mapRectToScene({0, stage->height() - height, stage->width(), double(height)});
}

void ExpectNothingBehindMessages(const QQuickView &window)
{
    const auto covered = FindCovered(MessageBar(window), *window.contentItem(), QRectF({}, window.size()));
    EXPECT_TRUE(covered.isEmpty()) << "A message would cover " << qPrintable(covered.join(", "));
}
