#include "state/inventory/SharedBelongings.h"

#include <algorithm>
#include <set>
#include <utility>

#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"

using ItemDatabase::GOLD_ITEM_ID;

SharedBelongings::SharedBelongings(std::function<void(const ItemChange &)> onDeed)
    : onDeed(std::move(onDeed)),
      handlerStarted(NetworkEvents::OnNetworkMessageReceived.Subscribe([this](auto, auto &) { BeginRow(); })),
      handlerFinished(MessageHandlers::OnEnd.Subscribe([this] { EndRow(); }))
{
}

bool SharedBelongings::IsOnlyExpected(int itemId) const
{
    return Expected().Inventory.Contains(itemId) && !told.Inventory.Contains(itemId);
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
    Requests::FindUnanswered(deed.Type); // throws for an unknown kind, or each later message would fail by it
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

bool SharedBelongings::IsRead(const UnreadDeed &oldest) const
{
    const auto isSame = [&](const Json *request) { return *request == oldest.Request; };
    return std::ranges::count(deeds, oldest.Request, &UnreadDeed::Request) >
           std::ranges::count_if(Requests::FindUnanswered(oldest.Type), isSame);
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
    for (const auto &slots : {before.Inventory, expected.Inventory})
        for (const auto *item : slots.Items())
            itemIds.insert(item->ItemId);
    for (const int itemId : itemIds) {
        const auto change = expected.AmountOf(itemId) - before.AmountOf(itemId);
        const auto ownChange = change - (known.AmountOf(itemId) - toldBefore.AmountOf(itemId));
        if (change != 0 && ownChange != 0)
            onDeed({itemId, ownChange});
    }
}
