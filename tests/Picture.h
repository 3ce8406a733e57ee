#pragma once

#include <QImage>
#include <QUrl>
#include <QVariantMap>

/// Shows a view once in a window drawn in memory and saves what it looks like as pictures/NAME.png.
/// Fails the test at any warning of the view engine.
QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties = {},
                   QSize size = {1280, 720});
