#include "tests/Picture.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDir>
#include <QQmlEngine>
#include <QQuickView>

QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties, QSize size)
{
    QQuickView window;
    QObject::connect(window.engine(), &QQmlEngine::warnings, [](const QList<QQmlError> &warnings) {
        for (const auto &warning : warnings)
            ADD_FAILURE() << warning.toString().toStdString();
    });
    window.engine()->addImportPath("qrc:/");
    window.setInitialProperties(properties);
    window.setResizeMode(QQuickView::SizeRootObjectToView);
    window.resize(size);
    window.setColor(Qt::black);
    window.setSource(view);
    EXPECT_EQ(window.status(), QQuickView::Ready);
    window.show();
    QCoreApplication::processEvents();
    const auto picture = window.grabWindow();
    const QDir folder(PICTURES);
    folder.mkpath(".");
    EXPECT_TRUE(picture.save(folder.filePath(name + ".png")));
    return picture;
}
