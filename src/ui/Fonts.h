#pragma once

#include <string>

/// The game's two type families, which it brings along.
namespace Fonts
{
/// Makes the families known to Qt. Once is enough; further calls do nothing.
void Load();

/// Chinese, Japanese and Korean share characters but write them differently, and our own families
/// have none of them: takes the system's fonts for the language ("ja", "ko", "zh", "zh-TW"…).
void UseLanguage(const std::string &code);
} // namespace Fonts
