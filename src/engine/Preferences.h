#pragma once

#include <optional>
#include <string>
#include <string_view>

/// Small values that are saved on this device, each with a fixed key. The getters return `fallback` if there
/// is no value or it has another type.
///
/// All running instances of the game share the same file. Changes by other instances are visible after a call
/// of Save or Refresh.
namespace Preferences
{
bool HasKey(std::string_view key);

int GetInt(std::string_view key, int fallback = 0);
std::string GetString(std::string_view key, std::string_view fallback = {});

/// Loads what other instances of the game have saved. Call it before adding to a saved list or number.
void Refresh();

void SetInt(std::string_view key, int value);
void SetString(std::string_view key, std::string_view value);

/// Writes all values to disk immediately instead of shortly afterwards. Returns false if that fails. The
/// values then stay in memory, and saving is retried until it succeeds.
bool Save();

void DeleteKey(std::string_view key);
void DeleteAll();
} // namespace Preferences
