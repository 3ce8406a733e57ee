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

/// Lists the texts and controls of the item that overlap the rectangle `messageBar`. `visibleArea` is the
/// part of the window that clipping parents leave visible.
QStringList FindCovered(const QRectF &messageBar, const QQuickItem &item, QRectF visibleArea)
{
    QStringList coveredItems;
    if (!item.isVisible() || item.opacity() < 0.1 || IsView(item, "SoftPopupManagerView"))
        return coveredItems;
    const auto bounds = item.mapRectToScene(item.boundingRect());
    if (item.clip())
        visibleArea &= bounds;
    const auto overlap = bounds & visibleArea & messageBar;
    // Skips items that fill the window, because some tests enlarge a single list row to the size of the
    // window for a picture.
    const bool fillsWindow = bounds.height() > 0.9 * item.window()->height();
    if (overlap.width() > 2 && overlap.height() > 2 && !fillsWindow && IsTextOrControl(item))
        coveredItems << QString(item.metaObject()->className()).section('_', 0, 0) + ' ' +
                            item.property("text").toString();
    for (const auto *child : item.childItems())
        coveredItems << FindCovered(messageBar, *child, visibleArea);
    return coveredItems;
}
} // namespace

QRectF MessageBar(const QQuickView &window)
{
    const auto *stage = window.rootObject()->findChild<QQuickItem *>("stage");
    const int height = Theme::Of(*stage).MessageBarHeight();
    return stage->mapRectToScene({0, stage->height() - height, stage->width(), double(height)});
}

void ExpectNothingBehindMessages(const QQuickView &window)
{
    const auto covered = FindCovered(MessageBar(window), *window.contentItem(), QRectF({}, window.size()));
    EXPECT_TRUE(covered.isEmpty()) << "A message would cover " << qPrintable(covered.join(", "));
}
