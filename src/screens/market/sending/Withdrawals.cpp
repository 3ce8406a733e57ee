#include "screens/market/sending/Withdrawals.h"

#include <algorithm>
#include <set>

#include "state/market/WithdrawalBox.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

namespace
{
using ItemIds = std::set<int>;

std::vector<ItemStack> Find(const ReceivedItems::Filter &choice)
{
    return WithdrawalBox::Instance().Items().Find(choice);
}

ItemIds ItemIdsOf(const std::vector<ItemStack> &stacks)
{
    ItemIds itemIds;
    for (const auto &stack : stacks)
        itemIds.insert(stack.ItemId);
    return itemIds;
}

/// Returns how many of the items need a free inventory slot.
std::ptrdiff_t CountNewSlots(const ItemIds &itemIds)
{
    return std::ranges::count_if(itemIds, [](int itemId) {
        return itemId != ItemDatabase::GOLD_ITEM_ID && !Inventory().ContainsItem(itemId);
    });
}

/// Returns true if all items fit into the inventory, otherwise shows an error.
bool CheckItemsFit(const std::vector<ItemStack> &stacks, std::string_view errorIfFull)
{
    if (stacks.empty() || std::ranges::count(ItemIdsOf(stacks), nullptr, ItemDatabase::FindItem) > 0)
        Popups::ShowError("operation_couldnt_be_completed");
    else if (!Inventory().Prediction.Current().CanAddItems(stacks, PlayerFacts::Local()))
        Popups::ShowError(errorIfFull);
    else
        return true;
    return false;
}

void Send(const ReceivedItems::Filter &choice)
{
    WithdrawalBox::Instance().Claim(choice);
}
} // namespace

void Withdrawals::Claim(int itemId, const std::string &sender)
{
    const ReceivedItems::Filter line{.Sender = sender, .ItemId = itemId};
    if (CheckItemsFit(Find(line), "inventory_is_full2"))
        Send(line);
}

void Withdrawals::ClaimAllByPlayer(const std::string &sender)
{
    const ReceivedItems::Filter lines{.Sender = sender};
    const auto stacks = Find(lines);
    if (!CheckItemsFit(stacks, "inventory_is_full2"))
        return;
    const auto added = CountNewSlots(ItemIdsOf(stacks));
    Popups::Ask(added > 0 ? "claim_all_confirmation" : "claim_all_confirmation2",
                {stacks.size(), sender, added}, [lines] { Send(lines); },
                {.actionKey = "claim_all_of_sender"});
}

void Withdrawals::ClaimAll()
{
    const auto stacks = Find({});
    if (!CheckItemsFit(stacks, "inventory_cant_fit_items"))
        return;
    const auto itemIds = ItemIdsOf(stacks);
    const auto added = CountNewSlots(itemIds);
    Popups::Ask(added > 0 ? "claim_all_received_items_confirmation"
                          : "claim_all_received_items_confirmation2",
                {itemIds.size(), added}, [] { Send({}); }, {.actionKey = "claim"});
}

void Withdrawals::Discard(const ItemIdItemAmountNoSender &stack, const std::string &sender)
{
    const auto *item = ItemDatabase::FindItem(stack.ItemId);
    Popups::Ask("discard_confirmation", {stack.ItemAmount, item ? Markup::Value(*item) : "", sender},
                [stack, sender] {
                    const auto now = Find({.Sender = sender, .ItemId = stack.ItemId});
                    if (now.empty())
                        return;
                    if (now[0].Amount != stack.ItemAmount) // The sender has sent more since.
                        return Discard({stack.ItemId, int(now[0].Amount)}, sender);
                    WithdrawalBox::Instance().Discard(stack.ItemId, sender);
                },
                {.actionKey = "throw_away", .dangerous = true});
}
