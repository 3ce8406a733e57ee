#pragma once

#include <functional>
#include <string>

#include "base/Json.h"

struct Item;

/// The server's game data: a small world that uses all features of the client. Each file of server/game-data/
/// is one member of the JSON document. `ConfigVersion` is a hash of the other data, so that clients never use
/// an outdated copy.
namespace SampleData
{
/// Returns the game data as JSON, as the web API sends it.
const std::string &Text();
/// Applies a change to a copy of the game data, for tests. Returns it as JSON, with a new `ConfigVersion`.
std::string TextWithChange(const std::function<void(Json &document)> &change,
                           const std::string &text = Text());
/// Loads the game data into the databases. Throws std::logic_error if the data is invalid.
void Load(const std::string &text = Text());
/// Finds an item by its name or its ID. Throws std::invalid_argument if there is none.
const Item &ItemNamed(const std::string &nameOrId);
} // namespace SampleData
