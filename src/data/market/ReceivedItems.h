#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"

struct ItemStack;

/// An item that another player has sent, without the sender's name. Messages group these items by sender.
struct ItemIdItemAmountNoSender {
    int ItemId = 0;
    int ItemAmount = 0;

    bool operator==(const ItemIdItemAmountNoSender &) const = default;
};

/// A player's withdrawal box. It stores items from other players until the player withdraws or discards them,
/// with one entry for each sender and item. Shared by client and server, so that both withdraw the entries in
/// the same order.
struct ReceivedItems {
    /// Selects entries of the withdrawal box by sender and item. An empty member matches everything.
    struct Filter {
        std::optional<std::string> Sender;
        std::optional<int> ItemId;
    };

    OrderedMap<std::string, std::vector<ItemIdItemAmountNoSender>> BySender;

    std::vector<ItemStack> Find(const Filter &filter = {}) const;
    /// Removes the entries that match the filter, and returns their items.
    std::vector<ItemStack> Take(const Filter &filter);
    void Add(int itemId, int amount, const std::string &sender);
};
