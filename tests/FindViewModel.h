#pragma once

#include <stdexcept>

#include "app/Game.h"

/// Finds the screen of that class among the active scene's layers and their child screens.
template<class T>
T &FindViewModel(Game &game)
{
    for (ViewModel &layer : game.stage.layers) {
        if (auto *found = dynamic_cast<T *>(&layer))
            return *found;
        for (auto *part : layer.ChildViewModels())
            if (auto *found = dynamic_cast<T *>(part))
                return *found;
    }
    throw std::logic_error("There is no such layer");
}
