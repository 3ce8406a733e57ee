#pragma once

#include "data/market/ReceivedItems.h"
#include "state/SceneSingleton.h"

struct SendItemToPlayerMessage;

/// The player's withdrawal box, which holds items that other players have sent. The player can claim or
/// discard them. The client's copy changes when the server has confirmed a request.
class WithdrawalBox : public SceneSingleton<WithdrawalBox>
{
public:
    static inline Event<> OnChanged;

    /// The contents of the box. Empty until the player opens the box for the first time.
    const ReceivedItems &Items() const { return items; }
    bool HasClaimableItems() const;

    // Functions that send requests

    /// Requests the contents of the box. When they arrive, the box opens in a popup.
    static void RequestItems();
    /// Requests to move the items that match `filter` to the inventory. The caller has to check that all of
    /// them fit.
    static void Claim(const ReceivedItems::Filter &filter);
    static void Discard(int itemId, const std::string &sender);

    // Handlers for the server's messages
    void Setup(ReceivedItems received);
    void OnItemReceivedFromPlayer(const SendItemToPlayerMessage &sentItem);
    /// Moves the claimed items to the inventory.
    void OnClaimed(const ReceivedItems::Filter &filter);
    void OnDiscarded(const ReceivedItems::Filter &filter);

    /// Whether the player has opened the box since signing in, and the server has sent its contents.
    /// Currently unused.
    bool HasBeenOpened() const { return hasBeenOpened; }

private:
    ReceivedItems items;
    bool hasBeenOpened = false;
};
