#pragma once

#include <QRectF>

class QQuickView;

/// Returns the area of the window in which toasts and banners are shown.
QRectF MessageBar(const QQuickView &window);

/// Fails for each visible text or control that a toast or banner would cover. `Story::TakeScreenshotNow`
/// calls this for every picture. `MessagesStory` checks that all messages stay within `MessageBar`.
void ExpectNothingBehindMessages(const QQuickView &window);
