#pragma once

#include <functional>
#include <string>

#include "base/Json.h"

struct Item;

/// The practice server's game data: a small game in which everything that the real one has occurs. Each
/// file of server/game-data/ is one member of the document. Its `ConfigVersion` follows from the rest, so
/// that no client keeps a copy that is out of date.
namespace SampleData
{
/// In the form of the web API.
const std::string &Text();
/// The same, or such a text, with a test's changes, and therefore with another version.
std::string TextWith(const std::function<void(Json &document)> &change, const std::string &text = Text());
/// Fills the databases. Throws when the text does not fit them.
void Load(const std::string &text = Text());
/// By its name, or by its id as a text. Throws std::invalid_argument when there is none.
const Item &ItemNamed(const std::string &nameOrId);
} // namespace SampleData
