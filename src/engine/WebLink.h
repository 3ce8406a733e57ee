#pragma once

#include <string>

#include "base/Event.h"
#include "engine/DeploymentInfo.h"

/// Opens pages of the web in the player's own browser.
namespace WebLink
{
/// No browser took the address, so the player has to be told it.
inline Event<const std::string &> OnNotOpened;

/// Only http and https: anything else could start a program.
void Open(const std::string &address);
/// A page that the environment in use names: `Open(&DeploymentInfo::StoreUrl)`.
void Open(std::string DeploymentInfo::*page);
/// Empty when the environment names none.
std::string AddressOf(std::string DeploymentInfo::*page);
} // namespace WebLink
