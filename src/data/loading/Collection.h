#pragma once

#include <optional>
#include <stdexcept>
#include <vector>

#include "data/loading/ExtendedJson.h"

/// A document that holds all records of one kind: every item, every clan house and so on.
template<class T>
struct Collection {
    ObjectId _id;
    std::optional<std::vector<T>> Items;

    /// A document without its list is damaged, not empty: this throws, so that it fails the load.
    std::vector<T> &All()
    {
        if (!Items)
            throw std::invalid_argument("a document of the game data has no \"Items\"");
        return *Items;
    }
};
