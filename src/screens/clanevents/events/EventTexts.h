#pragma once

#include <string>

#include "data/Enums.h"

/// What the clan's page says of each kind of event.
namespace EventTexts
{
std::string Title(ClanEventType type);
/// Those who wait for its start know what it is; they are told what to do instead.
std::string Description(ClanEventType type, bool isInParty);
} // namespace EventTexts
