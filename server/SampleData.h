#pragma once

#include <functional>
#include <string>

#include "base/Json.h"

struct Item;

/// The practice server's game data: a small game that covers everything in the real one. Each file of
/// server/game-data/ is one member of the JSON document. `ConfigVersion` is a hash of the rest, so that
/// clients never use an outdated copy.
namespace SampleData
{
/// Returns the game data in the JSON format of the web API.
const std::string &Text();
/// Returns `text` with a test's changes, and with the `ConfigVersion` that results from them.
std::string TextWith(const std::function<void(Json &document)> &change, const std::string &text = Text());
/// Loads the game data into the databases. Throws std::logic_error if it does not fit them.
void Load(const std::string &text = Text());
/// Finds an item by its name or its ID. Throws std::invalid_argument if there is none.
const Item &ItemNamed(const std::string &nameOrId);
} // namespace SampleData
