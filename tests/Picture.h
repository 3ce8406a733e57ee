#pragma once

#include <QImage>
#include <QQuickView>
#include <QVariantMap>

#include <memory>

/// Shows a view in a window drawn in memory. Any warning of the view engine fails the test.
std::unique_ptr<QQuickView> ShowView(const QUrl &view, const QVariantMap &properties = {},
                                     QSize size = {1280, 720});

/// Saves what the window shows as pictures/NAME.png.
///
/// `GAME_LANGUAGE=German ./test stories --gtest_filter='*Screenshot*'` plays in that language, saves the
/// pictures in pictures/German/ and names the texts that are cut off or drawn over one another. `All` plays
/// in English and looks at each picture in every language.
QImage TakePicture(const QString &name, QQuickView &window);

/// Shows a view once and saves what it looks like as pictures/NAME.png.
QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties = {},
                   QSize size = {1280, 720});

/// Names the texts that are cut off or drawn over one another.
void ReportTextProblems(const QString &name, const QQuickView &window);

/// The pairs of texts that are drawn over one another.
QStringList OverlappingTexts(const QQuickView &window);

/// Whether the item is made by that file, or by one that builds on it.
bool IsView(const QQuickItem &item, QByteArrayView file);

/// The buttons that cannot be pressed where they are seen, each with what lies over it.
QStringList CoveredButtons(const QQuickView &window);
