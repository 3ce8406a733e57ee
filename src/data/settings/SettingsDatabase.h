#pragma once

#include <optional>

#include "data/settings/GameSettings.h"

/// The game constants that were loaded last. Do not store copies of them, so that a reload takes effect
/// immediately.
namespace SettingsDatabase
{
/// Throws if the settings are not loaded yet.
const ::SharedSettings &SharedSettings();
const ::ClientSettings &ClientSettings();
bool IsLoaded();

void Initialize(const std::optional<::SharedSettings> &shared, const std::optional<::ClientSettings> &client);
} // namespace SettingsDatabase
