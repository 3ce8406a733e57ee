#pragma once

#include <functional>

#include "data/market/ReceivedItems.h"
#include "state/SceneSingleton.h"

struct SendItemToPlayerMessage;

/// The player's withdrawal box: a copy of what other players have sent him, and his requests to take it or to
/// throw it away. What the server answers is booked whatever he is looking at by then.
class WithdrawalBox : public SceneSingleton<WithdrawalBox>
{
public:
    static inline Event<> OnChanged;

    WithdrawalBox();

    /// The server has told what is in it, since the player signed in.
    bool HasBeenOpened() const { return hasBeenOpened; }
    /// Empty until then.
    const ReceivedItems &Items() const { return items; }
    bool HasClaimableItems() const;

    // Requests. One waits for its answer before the next is sent.
    /// The answer opens the box.
    static void RequestItems();
    /// Ask first whether there is room for all of it.
    void Claim(const ReceivedItems::Choice &choice);
    void Discard(int itemId, const std::string &sender);

    // What the server tells
    void Setup(ReceivedItems received);
    void OnItemReceivedFromPlayer(const SendItemToPlayerMessage &gift);
    void OnRequestCompleted();

private:
    void Request(const auto &message, std::function<void()> onCompleted);

    ReceivedItems items;
    bool hasBeenOpened = false;
    bool awaitsAnswer = false;
    std::function<void()> pendingAction;
};
