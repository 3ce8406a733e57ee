#pragma once

#include <vector>

#include "data/skilling/TaskCompletion.h"

/// What the party of a raid has gathered and made together. There is no limit: an item that did not fit on
/// one side only would part client and server.
class RaidVault
{
public:
    RaidVault() = default;
    /// With what such a party finds there when it comes.
    RaidVault(RaidType type, size_t members);

    /// In the order in which they came.
    const std::vector<ItemChange> &Items() const { return items; }
    std::int64_t AmountOf(int itemId) const;
    bool HasItem(int itemId, std::int64_t amount) const { return AmountOf(itemId) >= amount; }

    /// An item that the game data lacks is only logged.
    void AddItem(int itemId, std::int64_t amount);
    /// What is not there stays away.
    void RemoveItem(int itemId, std::int64_t amount);

private:
    std::vector<ItemChange> items;
};
