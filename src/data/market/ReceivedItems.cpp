/*
 * Stores received items by sender and hands them out by filter. `Add` merges amounts of the same
 * item from the same sender, while `Take` returns what `Find` lists and removes exactly those
 * entries.
 */
#include "data/market/ReceivedItems.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/inventory/ItemSlots.h"

namespace
{
bool Matches(const ReceivedItems::Filter &filter, const std::string &sender, int itemId)
{
    // An unset field is replaced by the entry's own value and therefore matches. An empty filter
    // matches everything.
    return filter.Sender.value_or(sender) == sender && filter.ItemId.value_or(itemId) == itemId;
}
} // namespace

std::vector<ItemStack> ReceivedItems::Find(const Filter &filter) const
{
    std::vector<ItemStack> found;
    for (const auto &[sender, entries] : BySender)
        for (const auto &[itemId, amount] : entries)
            if (Matches(filter, sender, itemId))
                found.push_back({itemId, amount});
    return found;
}

std::vector<ItemStack> ReceivedItems::Take(const Filter &filter)
{
    // Must run before the loop, which erases the same entries.
    auto taken = Find(filter);
    decltype(BySender) remaining;
    for (auto &[sender, entries] : BySender) {
        std::erase_if(entries, [&](const auto &entry) { return Matches(filter, sender, entry.ItemId); });
        // Senders with nothing left are dropped.
        if (!entries.empty())
            remaining.Add(sender, std::move(entries));
    }
    BySender = std::move(remaining);
    return taken;
}

void ReceivedItems::Add(int itemId, int amount, const std::string &sender)
{
    auto *entries = BySender.Find(sender);
    if (!entries)
        entries = &BySender.Add(sender, {});
    const auto entry = std::ranges::find(*entries, itemId, &ItemIdItemAmountNoSender::ItemId);
    if (entry == entries->end())
        entries->push_back({itemId, amount});
    else
        entry->ItemAmount = NumericExtensions::ToInt(double(entry->ItemAmount) + amount);
}
