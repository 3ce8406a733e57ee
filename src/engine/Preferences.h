#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Small values that this device remembers, each under a fixed key. A value that is absent or cannot be
/// read as the wanted type gives the fallback.
///
/// All windows of the game share them. Each knows them as they were when it last wrote, or asked again.
namespace Preferences
{
bool HasKey(std::string_view key);

int GetInt(std::string_view key, int fallback = 0);
std::string GetString(std::string_view key, std::string_view fallback = {});

/// Reads what other windows have written since. Whoever adds to a value that is there does so first, or the
/// other's part is lost.
void Refresh();

void SetInt(std::string_view key, int value);
void SetString(std::string_view key, std::string_view value);

/// Writes them to the device at once rather than in a moment. False when that fails; they are still known
/// until the game ends, and written as soon as that is possible again.
bool Save();

void DeleteKey(std::string_view key);
void DeleteAll();
} // namespace Preferences
