#pragma once

#include "data/items/Item.h"

/// What a combat pet adds to its owner's fights, in the way of fighting that it is for.
struct PetBonuses {
    int Strength = 0;
    int Accuracy = 0;

    static PetBonuses Of(const Item &pet);
};
