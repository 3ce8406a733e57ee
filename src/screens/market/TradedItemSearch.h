#pragma once

#include <string>
#include <vector>

#include "base/Event.h"

struct Item;

/// Finds what the market trades by a part of its name in the player's language, in any letter case. Each key
/// press asks, so the names are kept.
class TradedItemSearch
{
public:
    TradedItemSearch();

    /// In the order of the game data. Nothing for an empty text.
    std::vector<const Item *> Find(std::string_view part, size_t most);
    /// The same among the player's own items.
    static std::vector<const Item *> FindOwned(std::string_view part, size_t most);

private:
    struct Candidate {
        const ::Item *Item;
        std::string Name; ///< as `Utf8::ForSearch` writes it
    };

    std::vector<Candidate> candidates;
    Subscription newLanguage;
};
