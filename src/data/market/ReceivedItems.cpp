#include "data/market/ReceivedItems.h"

#include <algorithm>

#include "base/NumericExtensions.h"
#include "data/inventory/ItemSlots.h"

namespace
{
bool Names(const ReceivedItems::Choice &choice, const std::string &sender, int itemId)
{
    return choice.Sender.value_or(sender) == sender && choice.ItemId.value_or(itemId) == itemId;
}
} // namespace

std::vector<ItemStack> ReceivedItems::Find(const Choice &choice) const
{
    std::vector<ItemStack> found;
    for (const auto &[sender, lines] : BySender)
        for (const auto &[itemId, amount] : lines)
            if (Names(choice, sender, itemId))
                found.push_back({itemId, amount});
    return found;
}

std::vector<ItemStack> ReceivedItems::Take(const Choice &choice)
{
    auto taken = Find(choice);
    decltype(BySender) rest;
    for (auto &[sender, lines] : BySender) {
        std::erase_if(lines, [&](const auto &line) { return Names(choice, sender, line.ItemId); });
        if (!lines.empty())
            rest.Add(sender, std::move(lines));
    }
    BySender = std::move(rest);
    return taken;
}

void ReceivedItems::Add(int itemId, int amount, const std::string &sender)
{
    auto *lines = BySender.Find(sender);
    if (!lines)
        lines = &BySender.Add(sender, {});
    const auto line = std::ranges::find(*lines, itemId, &ItemIdItemAmountNoSender::ItemId);
    if (line == lines->end())
        lines->push_back({itemId, amount});
    else
        line->ItemAmount = NumericExtensions::ToInt(double(line->ItemAmount) + amount);
}
