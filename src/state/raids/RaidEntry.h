#pragma once

#include <string>

/// Why the player cannot go into a raid's lobby now: the key of a text, or nothing.
namespace RaidEntry
{
/// For one of his own.
std::string FindReasonNotToFound();
/// For another player's. A running fight is no reason: it ends.
std::string FindReasonNotToJoin();
} // namespace RaidEntry
