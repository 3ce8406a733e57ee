#pragma once

#include "data/items/Item.h"

/// The bonuses that a combat pet adds to the player's attacks of its combat style.
struct PetBonuses {
    int Strength = 0;
    int Accuracy = 0;

    static PetBonuses Of(const Item &pet);
};
