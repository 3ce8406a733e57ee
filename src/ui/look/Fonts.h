#pragma once

#include "engine/LocalizationManager.h"

/// The game's two type families, which it brings along.
namespace Fonts
{
/// Makes the families known to Qt. Once is enough; further calls do nothing.
void Load();

/// Our own families have no Japanese or Korean, which share characters but write them differently:
/// takes the system's fonts for the language.
void UseLanguage(Language language);
} // namespace Fonts
