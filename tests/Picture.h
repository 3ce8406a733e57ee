#pragma once

#include <QImage>
#include <QQuickView>
#include <QVariantMap>

#include <memory>

/// Shows a view in a window that is rendered in memory. Warnings from the QML engine fail the test.
std::unique_ptr<QQuickView> ShowView(const QUrl &view, const QVariantMap &properties = {},
                                     QSize size = {1280, 720});

/// Saves a screenshot of the window as pictures/NAME.png.
///
/// `GAME_LANGUAGE=German ./test stories --gtest_filter='*Screenshot*'` runs the tests in German, saves the
/// screenshots in pictures/German/, and reports texts that are cut off or overlap. `GAME_LANGUAGE=All` runs
/// them in English, but switches through all languages at each screenshot, and reports these problems for
/// each language.
QImage TakePicture(const QString &name, QQuickView &window);

/// Shows a view and saves a screenshot of it as pictures/NAME.png.
QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties = {},
                   QSize size = {1280, 720});

/// Logs the texts that are cut off or overlap.
void ReportTextProblems(const QString &name, const QQuickView &window);

/// Returns the pairs of texts that overlap.
QStringList OverlappingTexts(const QQuickView &window);

/// True if the item's type is defined in that QML file, or if it is derived from such a type.
bool IsView(const QQuickItem &item, QByteArrayView file);

/// Returns the buttons that a click cannot reach, each with the item that covers it.
QStringList CoveredButtons(const QQuickView &window);
