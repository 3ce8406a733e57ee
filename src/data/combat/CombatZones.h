#pragma once

#include <string>
#include <vector>

/// The regions in which the monsters live. Client and server number them the same way.
namespace CombatZones
{
/// The key of each zone's name, in the order of their numbers.
std::vector<std::string> Names();
} // namespace CombatZones
