#include "tests/Picture.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QDir>
#include <QQmlEngine>
#include <QQuickItem>

#include <algorithm>

#include "tests/Project.h"

namespace
{
bool IsLoading(const QQuickItem &item)
{
    const auto children = item.childItems();
    return (item.inherits("QQuickImageBase") && item.property("status").toInt() == 2 /* Image.Loading */) ||
           std::ranges::any_of(children, [](const auto *child) { return IsLoading(*child); });
}

/// Waits for the pictures that are painted on another thread.
bool HasLoaded(const QQuickItem &all)
{
    const QDeadlineTimer deadline(10'000);
    while (IsLoading(all) && !deadline.hasExpired())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 50);
    return !IsLoading(all);
}
/// The texts that do not fit into their places.
void CollectCutOff(const QQuickItem &item, QStringList &texts)
{
    if (!item.isVisible())
        return;
    const auto text = item.property("text").toString();
    if (!text.isEmpty() &&
        (item.property("truncated").toBool() || item.property("contentWidth").toDouble() > item.width() + 1))
        texts << text;
    for (const auto *child : item.childItems())
        CollectCutOff(*child, texts);
}
} // namespace

std::unique_ptr<QQuickView> ShowView(const QUrl &view, const QVariantMap &properties, QSize size)
{
    auto window = std::make_unique<QQuickView>();
    QObject::connect(window->engine(), &QQmlEngine::warnings, [](const QList<QQmlError> &warnings) {
        for (const auto &warning : warnings)
            ADD_FAILURE() << warning.toString().toStdString();
    });
    window->engine()->addImportPath("qrc:/");
    window->setInitialProperties(properties);
    window->setResizeMode(QQuickView::SizeRootObjectToView);
    window->resize(size);
    window->setColor(Qt::black);
    window->setSource(view);
    EXPECT_EQ(window->status(), QQuickView::Ready);
    window->show();
    QCoreApplication::processEvents();
    EXPECT_TRUE(HasLoaded(*window->contentItem()));
    return window;
}

QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties, QSize size)
{
    return TakePicture(name, *ShowView(view, properties, size));
}

QImage TakePicture(const QString &name, QQuickView &window)
{
    QCoreApplication::processEvents();
    EXPECT_TRUE(HasLoaded(*window.contentItem()));
    const auto picture = window.grabWindow();
    const auto language = qEnvironmentVariable("GAME_LANGUAGE");
    if (!language.isEmpty()) {
        QStringList cutOff;
        CollectCutOff(*window.contentItem(), cutOff);
        for (const auto &text : cutOff)
            qInfo().noquote() << "Cut off in" << name + ":" << text;
    }
    const QFileInfo file(Project::Path("pictures/" + language + '/' + name + ".png"));
    file.dir().mkpath(".");
    EXPECT_TRUE(picture.save(file.filePath()));
    return picture;
}
