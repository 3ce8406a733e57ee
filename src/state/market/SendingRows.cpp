#include "state/Rows.h"

#include "base/NumberFormat.h"
#include "messages/MarketMessages.h"
#include "session/MessageRows.h"
#include "session/NetworkEvents.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/market/WithdrawalBox.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GetItem;
using MessageRows::Add;

namespace
{
/// It waits in the withdrawal box.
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
    Popups::ShowLocalized("succesfully_sent_item_to_player",
                          {NumberFormat::Grouped(gift.ItemAmount), item, gift.UserReceivingItem});
    PlayerItemSendSuggestions::Instance().OnSentItemToPlayer(gift.UserReceivingItem);
}

template<class Reply>
void AddReply()
{
    Add<Reply>([](const auto &) { WithdrawalBox::Instance().OnRequestCompleted(); });
}
} // namespace

void RegisterSendingRows()
{
    Add<SendItemToPlayerMessage>([](const auto &message) {
        // Sender and receiver are told the same.
        if (message.UserReceivingItem == PlayerData::Instance().Username)
            ReceiveItem(message);
        else
            ConfirmSending(message);
        NetworkEvents::OnSendItemToPlayer(message);
    });
    Add<ReceiveWithdrawableItemsFromPlayersMessage>([](const auto &message) {
        PlayerData::Instance().HasUnviewedReceivedItemsFromAnotherPlayer = false;
        WithdrawalBox::Instance().Setup({message.Items});
        NetworkEvents::OnReceiveWithdrawableItemsFromPlayers(message);
    });
    AddReply<ClaimedItemFromWithdrawalBoxMessage>();
    AddReply<ClaimedAllItemsByPlayerFromWithdrawalBoxMessage>();
    AddReply<ClaimedAllItemsFromWithdrawalBoxMessage>();
    AddReply<DiscardedItemFromWithdrawalBoxMessage>();
}
