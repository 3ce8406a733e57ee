#pragma once

#include <string>
#include <vector>

/// The regions where monsters live. Client and server identify a region by its index.
namespace CombatZones
{
/// The translation keys of the regions' names, by index.
std::vector<std::string> GetNameKeys();
} // namespace CombatZones
