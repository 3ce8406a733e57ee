#pragma once

#include <optional>

#include "data/settings/GameSettings.h"

/// The game's constants as loaded last. Features read them where they need them and keep no copy, so a
/// reload takes effect at once.
namespace SettingsDatabase
{
/// Throws before the first load.
const ::SharedSettings &SharedSettings();
const ::ClientSettings &ClientSettings();
bool IsLoaded();

void Initialize(const std::optional<::SharedSettings> &shared, const std::optional<::ClientSettings> &client);
} // namespace SettingsDatabase
