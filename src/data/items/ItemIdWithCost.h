#pragma once

/// An item id with an amount, for costs and rewards. Used in game data and messages.
struct ItemIdWithCost {
    int Item = 0;
    int Amount = 0;
};
