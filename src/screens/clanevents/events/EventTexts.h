#pragma once

#include <string>

#include "data/Enums.h"

/// Titles and descriptions of the clan events.
namespace EventTexts
{
std::string Title(ClanEventType type);
/// Returns the description of an event. If the player is in a party, the text explains how to start the
/// event.
std::string Description(ClanEventType type, bool isInParty);
} // namespace EventTexts
