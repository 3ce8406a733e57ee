#pragma once

#include "data/market/ReceivedItems.h"
#include "state/SceneSingleton.h"

struct SendItemToPlayerMessage;

/// The player's withdrawal box, which holds items sent by other players. Stores a copy of its contents and
/// sends requests to claim or discard them. The server's responses are applied even if the player has opened
/// another page.
class WithdrawalBox : public SceneSingleton<WithdrawalBox>
{
public:
    static inline Event<> OnChanged;

    /// Empty until the player has opened the box.
    const ReceivedItems &Items() const { return items; }
    bool HasClaimableItems() const;

    // Requests

    /// Requests the contents of the box. The response opens its popup.
    static void RequestItems();
    /// Check first whether the inventory has space for all chosen items.
    static void Claim(const ReceivedItems::Choice &choice);
    static void Discard(int itemId, const std::string &sender);

    // Handlers for the server's messages
    void Setup(ReceivedItems received);
    void OnItemReceivedFromPlayer(const SendItemToPlayerMessage &sentItem);
    /// Moves the chosen items to the inventory.
    void OnClaimed(const ReceivedItems::Choice &choice);
    void OnDiscarded(const ReceivedItems::Choice &choice);

    // The game does not use this function.

    /// Whether the server has sent the contents of the box since the player signed in.
    bool HasBeenOpened() const { return hasBeenOpened; }

private:
    ReceivedItems items;
    bool hasBeenOpened = false;
};
