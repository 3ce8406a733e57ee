/*
 * Sends web links opened through `QDesktopServices` to this object's `open` for as long as the
 * object exists.
 */
#include "tests/Browser.h"

#include <QDesktopServices>

Browser::Browser()
{
    for (const auto *scheme : {"http", "https"})
        QDesktopServices::setUrlHandler(scheme, this, "open");
}

Browser::~Browser()
{
    for (const auto *scheme : {"http", "https"})
        QDesktopServices::unsetUrlHandler(scheme);
}
