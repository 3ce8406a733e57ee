#pragma once

#include <string>
#include <vector>

#include "base/Event.h"

struct Item;

/// Finds tradable items by a part of their name, ignoring case. Caches the translated names, because it runs
/// on every key press.
class TradedItemSearch
{
public:
    TradedItemSearch();

    /// Returns the matches in the order of the game data. Empty if `part` is empty.
    std::vector<const Item *> Find(std::string_view part, size_t maxCount);
    /// Searches only the items that the player owns.
    static std::vector<const Item *> FindOwned(std::string_view part, size_t maxCount);

private:
    struct Candidate {
        const ::Item *Item;
        std::string Name; ///< Normalized by `Utf8::ToSearchText`.
    };

    std::vector<Candidate> candidates;
    Subscription newLanguage;
};
