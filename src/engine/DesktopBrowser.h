#pragma once

#include <QObject>
#include <QUrl>

/// Opens the web's pages as long as it lives, with the browser that the desktop prefers. Qt would do the
/// same, but does not hear of it when there is no browser.
class DesktopBrowser : public QObject
{
    Q_OBJECT

public:
    DesktopBrowser();
    ~DesktopBrowser() override;

    Q_INVOKABLE virtual void open(const QUrl &address);
};
