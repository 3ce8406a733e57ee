#include "state/inventory/PredictedBelongings.h"

#include <algorithm>
#include <set>
#include <utility>

#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"

using ItemDatabase::GOLD_ITEM_ID;

PredictedBelongings::PredictedBelongings(std::function<void(const ItemChange &)> onDeed)
    : onDeed(std::move(onDeed)),
      handlerStarted(NetworkEvents::OnNetworkMessageReceived.Subscribe([this](auto, auto &) { BeginRow(); })),
      handlerFinished(MessageHandlers::OnEnd.Subscribe([this] { EndRow(); }))
{
}

bool PredictedBelongings::IsPredicted(int itemId) const
{
    return Expected().Inventory.Contains(itemId) && !told.Inventory.Contains(itemId);
}

void PredictedBelongings::Reset()
{
    told = {};
    deeds.clear();
}

void PredictedBelongings::Change(const Action &change)
{
    change(told);
    if (!isInRow)
        Replay();
}

void PredictedBelongings::AddPending(PendingAction deed)
{
    // Throws for a message type that is not tracked. Without this check, every later server message would
    // throw.
    Requests::FindUnanswered(deed.Type);
    if (deeds.empty())
        expected = known = told;
    deeds.push_back(std::move(deed));
    Replay();
}

void PredictedBelongings::BeginRow()
{
    isInRow = true;
    for (; !deeds.empty() && IsRead(deeds.front()); deeds.pop_front()) {
        deeds.front().Do(told);
        known = told;
    }
}

void PredictedBelongings::EndRow()
{
    isInRow = false;
    Replay();
}

bool PredictedBelongings::IsRead(const PendingAction &oldest) const
{
    const auto isSame = [&](const Json *request) { return *request == oldest.Request; };
    return std::ranges::count(deeds, oldest.Request, &PendingAction::Request) >
           std::ranges::count_if(Requests::FindUnanswered(oldest.Type), isSame);
}

void PredictedBelongings::Replay()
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
