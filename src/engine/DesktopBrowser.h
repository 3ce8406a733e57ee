#pragma once

#include <QObject>
#include <QUrl>

/// Handles http and https URLs for QDesktopServices and opens them in the default browser. Unlike Qt's own
/// handler, it notices if there is no browser.
class DesktopBrowser : public QObject
{
    Q_OBJECT

public:
    DesktopBrowser();
    ~DesktopBrowser() override;

    Q_INVOKABLE virtual void open(const QUrl &address);
};
