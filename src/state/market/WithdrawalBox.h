#pragma once

#include "data/market/ReceivedItems.h"
#include "state/SceneSingleton.h"

struct SendItemToPlayerMessage;

/// The player's withdrawal box: a copy of what other players have sent him, and his requests to take it or to
/// throw it away. What the server answers is booked whatever he is looking at by then.
class WithdrawalBox : public SceneSingleton<WithdrawalBox>
{
public:
    static inline Event<> OnChanged;

    /// Empty until then.
    const ReceivedItems &Items() const { return items; }
    bool HasClaimableItems() const;

    // Requests
    /// The answer opens the box.
    static void RequestItems();
    /// Ask first whether there is room for all of it.
    static void Claim(const ReceivedItems::Choice &choice);
    static void Discard(int itemId, const std::string &sender);

    // What the server tells
    void Setup(ReceivedItems received);
    void OnItemReceivedFromPlayer(const SendItemToPlayerMessage &gift);
    /// It is the player's now.
    void OnClaimed(const ReceivedItems::Choice &choice);
    void OnDiscarded(const ReceivedItems::Choice &choice);

    // Without a caller in the game.
    /// The server has told what is in it, since the player signed in.
    bool HasBeenOpened() const { return hasBeenOpened; }

private:
    ReceivedItems items;
    bool hasBeenOpened = false;
};
