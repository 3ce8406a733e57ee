#pragma once

#include "engine/LocalizationManager.h"

/// The two font families that are part of the game: Lato and Vollkorn.
namespace Fonts
{
/// Registers the fonts with Qt. Further calls do nothing.
void Load();

/// Selects the system fonts for Japanese and Korean text, which the game's own fonts do not contain. The two
/// languages share characters, but write them differently.
void UseLanguage(Language language);
} // namespace Fonts
