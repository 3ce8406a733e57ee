#pragma once

#include <string>

#include "base/Event.h"
#include "engine/DeploymentInfo.h"

/// Opens web pages in the player's browser.
namespace WebLink
{
/// Raised with the URL if no browser could be opened, so that it can be shown to the player.
inline Event<const std::string &> OnNotOpened;

/// Opens the URL. Only http and https are accepted, because other URLs could start programs.
void Open(const std::string &address);
/// Opens a page from the active deployment: `Open(&DeploymentInfo::StoreUrl)`.
void Open(std::string DeploymentInfo::*page);
/// Returns the URL of a page from the active deployment, or an empty text if the deployment does not have
/// this page.
std::string AddressOf(std::string DeploymentInfo::*page);
} // namespace WebLink
