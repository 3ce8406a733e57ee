#include "state/market/WithdrawalBox.h"

#include "base/Log.h"
#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"

bool WithdrawalBox::HasClaimableItems() const
{
    return hasBeenOpened ? !items.BySender.IsEmpty() : NetworkClient::SessionLoginData->ItemsInWithdrawalBox;
}

void WithdrawalBox::RequestItems()
{
    NetworkClient::SendAndWait(RequestWithdrawableItemsFromPlayersMessage());
}

void WithdrawalBox::Claim(const ReceivedItems::Filter &choice)
{
    if (!choice.Sender)
        NetworkClient::SendAndWait(ClaimAllItemsFromWithdrawalBoxMessage());
    else if (!choice.ItemId)
        NetworkClient::SendAndWait(ClaimAllItemsByPlayerFromWithdrawalBoxMessage{.Sender = *choice.Sender});
    else
        NetworkClient::SendAndWait(
            ClaimItemFromWithdrawalBoxMessage{.ItemId = *choice.ItemId, .Sender = *choice.Sender});
}

void WithdrawalBox::Discard(int itemId, const std::string &sender)
{
    NetworkClient::SendAndWait(DiscardItemFromWithdrawalBoxMessage{.ItemId = itemId, .Sender = sender});
}

void WithdrawalBox::Setup(ReceivedItems received)
{
    items = std::move(received);
    hasBeenOpened = true;
    for (const auto &[itemId, amount] : items.Find())
        if (!ItemDatabase::FindItem(itemId))
            Log::Error("There is an unknown item in the withdrawal box: " + std::to_string(itemId));
    OnChanged();
}

void WithdrawalBox::OnItemReceivedFromPlayer(const SendItemToPlayerMessage &sentItem)
{
    if (!hasBeenOpened)
        return; // The server's list will include this item when the player opens the box.
    items.Add(sentItem.ItemId, sentItem.ItemAmount, sentItem.UserSendingItem.value_or(""));
    OnChanged();
}

void WithdrawalBox::OnClaimed(const ReceivedItems::Filter &choice)
{
    for (const auto &[itemId, amount] : items.Take(choice))
        PlayerData::Instance().Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, true);
    OnChanged();
}

void WithdrawalBox::OnDiscarded(const ReceivedItems::Filter &choice)
{
    items.Take(choice);
    OnChanged();
}
