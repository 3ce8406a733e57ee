#pragma once

/// An amount of an item, as part of a price or a reward. Used in game data and messages.
struct ItemIdWithCost {
    int Item = 0;
    int Amount = 0;
};
