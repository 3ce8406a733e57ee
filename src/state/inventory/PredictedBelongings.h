#pragma once

#include <deque>
#include <functional>

#include "base/Event.h"
#include "base/Json.h"
#include "data/inventory/Belongings.h"
#include "session/NetworkClient.h"

/// The player's items, gold and loot bag, with client-side prediction. The server sends no response to some
/// actions, such as eating and looting. These are applied immediately and stored as pending. Each server
/// update is applied to the confirmed state, and the pending actions are replayed on top. So client and
/// server apply everything in the same order, and items get the same slots.
class PredictedBelongings
{
public:
    using Action = std::function<void(Belongings &)>;

    /// `onPredictedChange` is called with each amount that a pending action has added or, if negative,
    /// removed.
    explicit PredictedBelongings(std::function<void(const ItemChange &)> onPredictedChange);

    /// The confirmed state while a server message is being handled, otherwise the expected state: the
    /// confirmed state with the pending actions applied.
    const Belongings &Now() const { return isHandlingMessage ? confirmed : Expected(); }
    const Belongings &Expected() const { return pendingActions.empty() ? confirmed : expected; }
    /// True while a server message is being handled and actions are pending. `Now` does not include those
    /// actions then.
    bool ExcludesPendingActions() const { return isHandlingMessage && !pendingActions.empty(); }
    /// Whether the item is in the inventory only because of a pending action. The server may not have had
    /// space for it.
    bool IsPredicted(int itemId) const;

    void Reset();
    /// Applies a change that the server has made.
    void Change(const Action &change);
    /// Sends the request and applies `action` immediately. The server makes the same change when it processes
    /// the request.
    template<AnyMessage Message>
    void Predict(const Message &request, Action action)
    {
        NetworkClient::SendData(request);
        AddPending({Message::Type, ParseJson(ToJson(request)), std::move(action)});
    }
    template<AnyMessage Message>
    void Predict(const Message &request, const ItemExchange &exchange)
    {
        Predict(request, [exchange](Belongings &belongings) {
            belongings.TryApplyAll(exchange, PlayerFacts::Local());
        });
    }

private:
    struct PendingAction {
        MessageType Type;
        Json Request;
        Action Apply;
    };

    void AddPending(PendingAction action);
    void OnHandlerStarted();
    void OnHandlerFinished();
    /// Whether the server has processed the oldest pending action. Identical requests, such as for eating two
    /// loaves, cannot be distinguished, but the server processes them in order. So the oldest one is
    /// processed as soon as fewer identical requests are unanswered than pending.
    bool IsProcessed(const PendingAction &oldest) const;
    void Replay();

    const std::function<void(const ItemChange &)> onPredictedChange;
    Belongings confirmed;
    std::deque<PendingAction> pendingActions; ///< Pending actions, oldest first.
    Belongings expected;                      ///< The confirmed state with the pending actions applied.
    Belongings confirmedAtLastReplay;         ///< The confirmed state at the last replay.
    bool isHandlingMessage = false;
    Subscription handlerStarted, handlerFinished;
};
