#include "state/inventory/PredictedBelongings.h"

#include <algorithm>
#include <set>
#include <utility>

#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"

using ItemDatabase::GOLD_ITEM_ID;

PredictedBelongings::PredictedBelongings(std::function<void(const ItemChange &)> onPredictedChange)
    : onPredictedChange(std::move(onPredictedChange)),
      handlerStarted(
          NetworkEvents::OnNetworkMessageReceived.Subscribe([this](auto, auto &) { OnHandlerStarted(); })),
      handlerFinished(MessageHandlers::OnHandlerFinished.Subscribe([this] { OnHandlerFinished(); }))
{
}

bool PredictedBelongings::IsPredicted(int itemId) const
{
    return Expected().Inventory.Contains(itemId) && !confirmed.Inventory.Contains(itemId);
}

void PredictedBelongings::Reset()
{
    confirmed = {};
    pendingActions.clear();
}

void PredictedBelongings::ApplyServerChange(const Action &change)
{
    change(confirmed);
    if (!isHandlingMessage)
        Replay();
}

void PredictedBelongings::AddPending(PendingAction action)
{
    // Throws if `Requests` does not track this message type. Otherwise the error would occur later, for every
    // message from the server.
    Requests::FindUnanswered(action.Type);
    if (pendingActions.empty())
        expected = confirmedAtLastReplay = confirmed;
    pendingActions.push_back(std::move(action));
    Replay();
}

void PredictedBelongings::OnHandlerStarted()
{
    isHandlingMessage = true;
    for (; !pendingActions.empty() && IsProcessed(pendingActions.front()); pendingActions.pop_front()) {
        pendingActions.front().Apply(confirmed);
        confirmedAtLastReplay = confirmed;
    }
}

void PredictedBelongings::OnHandlerFinished()
{
    isHandlingMessage = false;
    Replay();
}

bool PredictedBelongings::IsProcessed(const PendingAction &oldest) const
{
    const auto isSame = [&](const Json *request) { return *request == oldest.Request; };
    return std::ranges::count(pendingActions, oldest.Request, &PendingAction::Request) >
           std::ranges::count_if(Requests::FindUnanswered(oldest.Type), isSame);
}

void PredictedBelongings::Replay()
{
    if (pendingActions.empty())
        return;
    const auto before = std::exchange(expected, confirmed);
    const auto confirmedBefore = std::exchange(confirmedAtLastReplay, confirmed);
    for (const auto &action : pendingActions)
        action.Apply(expected);

    std::set<int> itemIds{GOLD_ITEM_ID};
    for (const auto &slots : {before.Inventory, expected.Inventory})
        for (const auto *item : slots.Items())
            itemIds.insert(item->ItemId);
    for (const int itemId : itemIds) {
        const auto change = expected.AmountOf(itemId) - before.AmountOf(itemId);
        const auto predictedChange =
            change - (confirmedAtLastReplay.AmountOf(itemId) - confirmedBefore.AmountOf(itemId));
        if (change != 0 && predictedChange != 0)
            onPredictedChange({itemId, predictedChange});
    }
}
