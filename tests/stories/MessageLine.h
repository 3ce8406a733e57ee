#pragma once

#include <QRectF>

class QQuickView;

/// Returns the area of the window in which toasts and banners are shown.
QRectF MessageLine(const QQuickView &window);

/// Fails for each visible text or control that a toast or banner would cover. `Story::Picture` calls this for
/// every picture. `MessagesStory` checks that all messages stay within `MessageLine`.
void ExpectMessagesToCoverNothing(const QQuickView &window);
