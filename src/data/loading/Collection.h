#pragma once

#include <optional>
#include <stdexcept>
#include <vector>

#include "data/loading/ExtendedJson.h"

/// A document of the game data that contains all records of one type, for example all items.
template<class T>
struct Collection {
    ObjectId _id;
    std::optional<std::vector<T>> Items;

    /// Throws if the list is missing, because the document is damaged then and loading must fail.
    std::vector<T> &All()
    {
        if (!Items)
            throw std::invalid_argument("a document of the game data has no \"Items\"");
        return *Items;
    }
};
