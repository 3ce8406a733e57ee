/*
 * Passes web addresses to the desktop's browser; an address that is refused or cannot be opened is
 * logged and raised through `OnNotOpened`.
 */
#include "engine/WebLink.h"

#include <QDesktopServices>
#include <QUrl>

#include "base/Log.h"
#include "engine/DeploymentConfig.h"

void WebLink::Open(const std::string &address)
{
    // Strict parsing leaves a malformed address without a scheme, so the check below refuses it.
    const QUrl url(QString::fromStdString(address), QUrl::StrictMode);
    const bool isWebPage = url.scheme() == "http" || url.scheme() == "https";
    if (isWebPage && !url.host().isEmpty() && QDesktopServices::openUrl(url))
        return;
    Log::Warning("No browser opened " + address);
    OnNotOpened(address);
}

void WebLink::Open(std::string DeploymentInfo::*page)
{
    Open(AddressOf(page));
}

std::string WebLink::AddressOf(std::string DeploymentInfo::*page)
{
    const auto *deployment = ActiveDeployment();
    // Without a deployment or page, `Open` receives an empty address and reports it as not opened.
    return deployment && page ? deployment->*page : "";
}
