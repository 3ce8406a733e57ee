#pragma once

/// An amount of an item: a line of what something costs or gives, in the game data and in messages.
struct ItemIdWithCost {
    int Item = 0;
    int Amount = 0;
};
