#include "state/market/WithdrawalBox.h"

#include "base/Log.h"
#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "session/ServerErrors.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

WithdrawalBox::WithdrawalBox()
{
    // It may be about another request. So what this one is to do stays until the next one is sent.
    Follow(ServerErrors::OnReceived, [this] { awaitsAnswer = false; });
}

bool WithdrawalBox::HasClaimableItems() const
{
    return hasBeenOpened ? !items.BySender.IsEmpty() : NetworkClient::SessionLoginData->ItemsInWithdrawalBox;
}

void WithdrawalBox::RequestItems()
{
    NetworkClient::SendAndWait(RequestWithdrawableItemsFromPlayersMessage());
}

void WithdrawalBox::Claim(const ReceivedItems::Choice &choice)
{
    const auto take = [this, choice] {
        for (const auto &[itemId, amount] : items.Take(choice))
            PlayerData::Instance().Inventory.AddItem(ItemDatabase::GetItem(itemId), amount, true);
    };
    if (!choice.Sender)
        Request(ClaimAllItemsFromWithdrawalBoxMessage(), take);
    else if (!choice.ItemId)
        Request(ClaimAllItemsByPlayerFromWithdrawalBoxMessage{.Sender = *choice.Sender}, take);
    else
        Request(ClaimItemFromWithdrawalBoxMessage{.ItemId = *choice.ItemId, .Sender = *choice.Sender}, take);
}

void WithdrawalBox::Discard(int itemId, const std::string &sender)
{
    Request(DiscardItemFromWithdrawalBoxMessage{.ItemId = itemId, .Sender = sender},
            [this, itemId, sender] { items.Take({.Sender = sender, .ItemId = itemId}); });
}

void WithdrawalBox::Setup(ReceivedItems received)
{
    items = std::move(received);
    hasBeenOpened = true;
    awaitsAnswer = false;
    for (const auto &[itemId, amount] : items.Find())
        if (!ItemDatabase::FindItem(itemId))
            Log::Error("There is an unknown item in the withdrawal box: " + std::to_string(itemId));
    OnChanged();
}

void WithdrawalBox::OnItemReceivedFromPlayer(const SendItemToPlayerMessage &gift)
{
    if (!hasBeenOpened)
        return; // it will be among the others when he asks
    items.Add(gift.ItemId, gift.ItemAmount, gift.UserSendingItem.value_or(""));
    OnChanged();
}

void WithdrawalBox::OnRequestCompleted()
{
    Popups::HideLoading();
    awaitsAnswer = false;
    const auto complete = std::exchange(pendingAction, nullptr);
    if (!complete)
        return Log::Error("The withdrawal box has answered something that nobody has asked for.");
    complete();
    OnChanged();
}

void WithdrawalBox::Request(const auto &message, std::function<void()> onCompleted)
{
    if (awaitsAnswer)
        return Popups::ShowLoading();
    awaitsAnswer = true;
    pendingAction = std::move(onCompleted);
    NetworkClient::SendAndWait(message);
}
