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

void WithdrawalBox::Claim(const ReceivedItems::Filter &filter)
{
    if (!filter.Sender)
        NetworkClient::SendAndWait(ClaimAllItemsFromWithdrawalBoxMessage());
    else if (!filter.ItemId)
        NetworkClient::SendAndWait(ClaimAllItemsByPlayerFromWithdrawalBoxMessage{.Sender = *filter.Sender});
    else
        NetworkClient::SendAndWait(
            ClaimItemFromWithdrawalBoxMessage{.ItemId = *filter.ItemId, .Sender = *filter.Sender});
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

void WithdrawalBox::OnClaimed(const ReceivedItems::Filter &filter)
{
    for (const auto &[itemId, amount] : items.Take(filter))
        PlayerData::Instance().Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, true);
    OnChanged();
}

void WithdrawalBox::OnDiscarded(const ReceivedItems::Filter &filter)
{
    items.Take(filter);
    OnChanged();
}
