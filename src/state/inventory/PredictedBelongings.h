#pragma once

#include <deque>
#include <functional>

#include "base/Event.h"
#include "base/Json.h"
#include "data/inventory/Belongings.h"
#include "session/NetworkClient.h"

/// The player's items, gold and loot bag, with client-side prediction. The server does not confirm some
/// actions, such as eating and looting. The client applies them immediately and stores them as pending. When
/// the server changes the items, the pending actions are replayed on top of the new state. So client and
/// server apply everything in the same order, and items get the same slots.
class PredictedBelongings
{
public:
    using Action = std::function<void(Belongings &)>;

    /// `onPredictedChange` is called for each item whose amount a pending action has changed.
    explicit PredictedBelongings(std::function<void(const ItemChange &)> onPredictedChange);

    /// While a server message is being handled, returns only what the server has confirmed. At any other
    /// time, the result also includes the player's unconfirmed actions.
    const Belongings &Current() const { return isHandlingMessage ? confirmed : Expected(); }
    const Belongings &Expected() const { return pendingActions.empty() ? confirmed : expected; }
    /// Whether `Current()` returns the state before the player's unconfirmed actions.
    bool ExcludesPendingActions() const { return isHandlingMessage && !pendingActions.empty(); }
    /// Whether the item is in the inventory only because of a pending action. The server can still reject
    /// such an item, because its copy of the inventory can be full.
    bool IsPredicted(int itemId) const;

    void Reset();
    /// Applies a change that the server has made. Pending actions are replayed afterwards.
    void ApplyServerChange(const Action &change);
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
    /// Whether the server has processed the oldest pending action. For example, if the player has eaten three
    /// loaves of bread, and only two of the identical requests are unanswered, the server has processed the
    /// first one.
    bool IsProcessed(const PendingAction &oldest) const;
    void Replay();

    const std::function<void(const ItemChange &)> onPredictedChange;
    Belongings confirmed;
    std::deque<PendingAction> pendingActions; ///< Oldest first.
    Belongings expected;                      ///< `confirmed` with the pending actions applied.
    Belongings confirmedAtLastReplay;         ///< The value of `confirmed` when `Replay` was last called.
    bool isHandlingMessage = false;
    Subscription handlerStarted, handlerFinished;
};
