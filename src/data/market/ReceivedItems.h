#pragma once

#include <optional>
#include <string>
#include <vector>

#include "base/OrderedMap.h"

struct ItemStack;

/// A line of a player's withdrawal box, as it travels inside messages.
struct ItemIdItemAmountNoSender {
    int ItemId = 0;
    int ItemAmount = 0;

    bool operator==(const ItemIdItemAmountNoSender &) const = default;
};

/// A player's withdrawal box: what others have sent him, until he takes it or throws it away. Each item of
/// each sender has one line. Client and server both keep it in this, and so hand out the same lines in turn.
struct ReceivedItems {
    /// Some of the lines: what is not named stands for any.
    struct Choice {
        std::optional<std::string> Sender;
        std::optional<int> ItemId;
    };

    OrderedMap<std::string, std::vector<ItemIdItemAmountNoSender>> BySender;

    std::vector<ItemStack> Find(const Choice &choice = {}) const;
    /// The same, and they leave the box.
    std::vector<ItemStack> Take(const Choice &choice);
    void Add(int itemId, int amount, const std::string &sender);
};
