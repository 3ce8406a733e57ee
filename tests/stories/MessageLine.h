#pragma once

#include <QRectF>

class QQuickView;

/// Where in the window toasts and banners are shown.
QRectF MessageLine(const QQuickView &window);

/// Fails for each thing in the window that a message would cover: whatever can be pressed or read there. That
/// all messages stay in their line is up to `MessagesStory`. Every picture of a story asks for it.
void ExpectMessagesToCoverNothing(const QQuickView &window);
