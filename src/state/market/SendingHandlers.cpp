#include "state/RegisterMessageHandlers.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "messages/MarketMessages.h"
#include "session/MessageHandlers.h"
#include "session/NetworkEvents.h"
#include "session/Requests.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/market/WithdrawalBox.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;
using MessageHandlers::Add;
using MessageHandlers::AddResponseHandler;

namespace
{
/// Handles an item that another player has sent. It stays in the withdrawal box until the player claims it.
void ReceiveItem(const SendItemToPlayerMessage &gift)
{
    const auto sender = gift.UserSendingItem.value_or("");
    PlayerData::Instance().HasUnviewedReceivedItemsFromAnotherPlayer = true;
    PlayerItemSendSuggestions::Instance().AddPlayerSuggestion(sender);
    WithdrawalBox::Instance().OnItemReceivedFromPlayer(gift);
    Popups::ShowLocalizedToast("item_received", "received_item_from_player",
                               {gift.ItemAmount, GetItem(gift.ItemId), sender},
                               {.onClickAction = WithdrawalBox::RequestItems});
}

void ConfirmSending(const SendItemToPlayerMessage &gift)
{
    const auto &item = GetItem(gift.ItemId);
    PlayerData::Instance().Inventory.RemoveItem(item, gift.ItemAmount);
    Popups::CloseAll();
    Popups::ShowSuccess("succesfully_sent_item_to_player",
                        {NumberFormat::Grouped(gift.ItemAmount), item, gift.UserReceivingItem});
    PlayerItemSendSuggestions::Instance().OnSentItemToPlayer(gift.UserReceivingItem);
}

/// Registers a handler for a response to a request to claim or discard items in the withdrawal box. The
/// response does not name the items, so they are taken from the request.
template<class Response, class Request>
void AddBoxResponse(void (WithdrawalBox::*apply)(const ReceivedItems::Filter &))
{
    Add<Response>([apply](const auto &) {
        const auto request = Requests::GetAnsweredRequest<Request>();
        if (!request)
            return Log::Error("The withdrawal box has responded without a request.");
        ReceivedItems::Filter choice;
        if constexpr (requires { request->Sender; })
            choice.Sender = request->Sender;
        if constexpr (requires { request->ItemId; })
            choice.ItemId = request->ItemId;
        (WithdrawalBox::Instance().*apply)(choice);
    });
}
} // namespace

void RegisterSendingHandlers()
{
    Add<SendItemToPlayerMessage>([](const auto &message) {
        // Sender and receiver get the same message from the server.
        if (PlayerData::IsOwnName(message.UserReceivingItem))
            ReceiveItem(message);
        else
            ConfirmSending(message);
        NetworkEvents::OnSendItemToPlayer(message);
    });
    AddResponseHandler<ReceiveWithdrawableItemsFromPlayersMessage>([](const auto &message) {
        PlayerData::Instance().HasUnviewedReceivedItemsFromAnotherPlayer = false;
        WithdrawalBox::Instance().Setup({message.Items});
        NetworkEvents::OnReceiveWithdrawableItemsFromPlayers(message);
    });
    using Box = WithdrawalBox;
    AddBoxResponse<ClaimedItemFromWithdrawalBoxMessage, ClaimItemFromWithdrawalBoxMessage>(&Box::OnClaimed);
    AddBoxResponse<ClaimedAllItemsByPlayerFromWithdrawalBoxMessage,
                   ClaimAllItemsByPlayerFromWithdrawalBoxMessage>(&Box::OnClaimed);
    AddBoxResponse<ClaimedAllItemsFromWithdrawalBoxMessage, ClaimAllItemsFromWithdrawalBoxMessage>(
        &Box::OnClaimed);
    AddBoxResponse<DiscardedItemFromWithdrawalBoxMessage, DiscardItemFromWithdrawalBoxMessage>(
        &Box::OnDiscarded);
}
