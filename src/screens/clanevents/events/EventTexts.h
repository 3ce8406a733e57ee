#pragma once

#include <string>

#include "data/Enums.h"

/// Titles and descriptions of the clan events.
namespace EventTexts
{
std::string Title(ClanEventType type);
/// In a party, the text explains how to start the event instead of describing it.
std::string Description(ClanEventType type, bool isInParty);
} // namespace EventTexts
