#include "state/inventory/Belongings.h"

#include <algorithm>
#include <set>
#include <utility>

#include "data/inventory/InventoryLimits.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"

using ItemDatabase::GOLD_ITEM_ID;

std::int64_t Belongings::AmountOf(int itemId) const
{
    return itemId == GOLD_ITEM_ID ? Gold : Slots.AmountOf(itemId);
}

bool Belongings::Add(int itemId, std::int64_t amount)
{
    if (itemId == GOLD_ITEM_ID) {
        const bool fits = InventoryLimits::HasRoomForGold(Gold, amount);
        Gold += fits ? amount : 0;
        return fits;
    }
    const bool fits = Slots.HasRoomFor(itemId, amount, InventoryLimits::UnlockedSlots());
    if (fits)
        Slots.Add(itemId, int(amount));
    return fits;
}

void Belongings::Apply(const ItemExchange &exchange)
{
    if (!ItemUse::IsPossible(exchange, Slots, Gold))
        return;
    for (const auto &[itemId, amount] : exchange.Items)
        if (amount > 0)
            Add(itemId, amount);
        else if (itemId == GOLD_ITEM_ID)
            Gold += amount;
        else
            Slots.Remove(itemId, -amount);
}

SharedBelongings::SharedBelongings(std::function<void(int, std::int64_t)> onDeed)
    : onDeed(std::move(onDeed)),
      rowBegins(NetworkEvents::OnNetworkMessageReceived.Subscribe([this](auto, auto &) { BeginRow(); })),
      rowEnds(MessageRows::OnEnd.Subscribe([this] { EndRow(); }))
{
}

bool SharedBelongings::IsOnlyExpected(int itemId) const
{
    return Expected().Slots.Contains(itemId) && !told.Slots.Contains(itemId);
}

void SharedBelongings::Reset()
{
    told = {};
    deeds.clear();
}

void SharedBelongings::Change(const Deed &change)
{
    change(told);
    if (!isInRow)
        DoAgain();
}

void SharedBelongings::DoUnread(UnreadDeed deed)
{
    if (deeds.empty())
        expected = known = told;
    deeds.push_back(std::move(deed));
    DoAgain();
}

void SharedBelongings::BeginRow()
{
    isInRow = true;
    for (; !deeds.empty() && IsRead(deeds.front()); deeds.pop_front()) {
        deeds.front().Do(told);
        known = told;
    }
}

void SharedBelongings::EndRow()
{
    isInRow = false;
    DoAgain();
}

bool SharedBelongings::IsRead(const UnreadDeed &deed) const
{
    const auto isSame = [&](const Json *request) { return *request == deed.Request; };
    return std::ranges::count(deeds, deed.Request, &UnreadDeed::Request) >
           std::ranges::count_if(Requests::FindUnanswered(deed.Type), isSame);
}

void SharedBelongings::DoAgain()
{
    if (deeds.empty())
        return;
    const auto before = std::exchange(expected, told);
    const auto toldBefore = std::exchange(known, told);
    for (const auto &deed : deeds)
        deed.Do(expected);

    std::set<int> itemIds{GOLD_ITEM_ID};
    for (const auto &slots : {before.Slots, expected.Slots})
        for (const auto *item : slots.Items())
            itemIds.insert(item->ItemId);
    for (const int itemId : itemIds) {
        const auto change = expected.AmountOf(itemId) - before.AmountOf(itemId);
        const auto ownChange = change - (known.AmountOf(itemId) - toldBefore.AmountOf(itemId));
        if (change != 0 && ownChange != 0)
            onDeed(itemId, ownChange);
    }
}
