/*
 * Holds the current settings in two optionals that start empty. Initialize replaces both, and the
 * accessors return references to the contents or throw if there are none. Code that may run before
 * loading should ask IsLoaded first.
 */
#include "data/settings/SettingsDatabase.h"

#include <stdexcept>

#include "base/Log.h"

namespace
{
std::optional<SharedSettings> sharedSettings;
std::optional<ClientSettings> clientSettings;

template<class T>
const T &Loaded(const std::optional<T> &settings)
{
    if (!settings)
        throw std::logic_error("The game's settings are not loaded");
    return *settings;
}
} // namespace

const SharedSettings &SettingsDatabase::SharedSettings()
{
    return Loaded(sharedSettings);
}

const ClientSettings &SettingsDatabase::ClientSettings()
{
    return Loaded(clientSettings);
}

bool SettingsDatabase::IsLoaded()
{
    return sharedSettings && clientSettings;
}

void SettingsDatabase::Initialize(const std::optional<::SharedSettings> &shared,
                                  const std::optional<::ClientSettings> &client)
{
    sharedSettings = shared;
    clientSettings = client;
    // Reading the version goes through the throwing accessor, so empty shared settings raise an
    // exception here, after both values have been replaced. Empty client settings pass, but
    // IsLoaded then returns false.
    Log::Info("Settings loaded. Config version: " + std::to_string(SharedSettings().ConfigVersion));
}
