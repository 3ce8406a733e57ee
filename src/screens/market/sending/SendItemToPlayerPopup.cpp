#include "screens/market/sending/SendItemToPlayerPopup.h"

#include "base/NumberFormat.h"
#include "base/Utf8.h"
#include "messages/MarketMessages.h"
#include "screens/items/ItemActions.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/market/PlayerItemSendSuggestions.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using NumberFormat::Grouped;

namespace
{
constexpr size_t MaxNameLength = 30;

PlayerItemSendSuggestions &Suggestions()
{
    return PlayerItemSendSuggestions::Instance();
}
} // namespace

SendItemToPlayerPopup::SendItemToPlayerPopup()
{
    KeepFresh([this] { ShowTitle(); }, amount.OnChange);
    WhileActive(PlayerInventory::OnInventoryUpdated, [this] { OnInventoryUpdated(); });
    WhileActive(username.OnEdit, [this] { OnNameChanged(); });
    WhileActive(username.OnSubmit, [this] { OnSendButtonPressed(); });
    WhileActive(removePlayer.OnClick, [this] { OnRemovePlayerButtonPressed(); });
    WhileActive(send.OnClick, [this] { OnSendButtonPressed(); });
}

void SendItemToPlayerPopup::Setup(int itemId, int itemAmount)
{
    item = &ItemDatabase::GetItem(itemId);
    ItemAppearance::ShowInSlot(picture, item);
    amount.Setup(AmountPicker::InventoryRules, {.Max = PlayerData::Instance().GetItemAmount(itemId)},
                 itemAmount);
    username.SetText("");
    OnNameChanged();
    ShowNames();
    Show();
}

void SendItemToPlayerPopup::OnSendButtonPressed()
{
    const auto name = username.TrimmedText();
    const auto &player = PlayerData::Instance();
    const auto number = int(amount.Amount());
    if (!IsOpen() || name.empty() || number <= 0)
        return;
    if (PlayerData::IsOwnNameAsTyped(name))
        return Popups::ShowError("cant_send_item_to_self");
    if (Utf8::ToCodePoints(name).size() > MaxNameLength)
        return;
    if (item->CanNotBeTraded && item->ItemId != ItemDatabase::GOLD_ITEM_ID)
        return Popups::ShowError("this_item_cant_be_traded");
    if (!player.Inventory.HasEnoughOfItem(*item, number, false, true))
        return Popups::ShowError("item_no_longer_owned", {}, {.HidePopupOnTop = true});
    // Ignores the click if the same item is already being sent, so that the player does not send it twice by
    // mistake.
    if (Requests::ShowLoadingIfUnanswered<SendItemToPlayerMessage>(
            [this](auto &earlier) { return earlier.ItemId == item->ItemId; }))
        return;
    Popups::Ask("send_item_to_player_confirmation", {Grouped(number), *item, name},
                [&item = *item, number, name] {
                    if (const int left = ItemActions::LimitToOwned(item, number))
                        NetworkClient::SendAndWait(SendItemToPlayerMessage{
                            .ItemId = item.ItemId, .ItemAmount = left, .UserReceivingItem = name});
                },
                {.actionKey = "send"});
}

void SendItemToPlayerPopup::OnRemovePlayerButtonPressed()
{
    const auto name = username.TrimmedText();
    if (!Suggestions().PlayerIsSaved(name))
        return Popups::ShowLocalized("invalid_username");
    Popups::Open<ConfirmationPopup>(
        Question{.actionKey = "forget_player", .confirmAction = [this, name] { RemoveSavedPlayer(name); }});
}

void SendItemToPlayerPopup::ShowTitle()
{
    title.SetMarkup(Markup::Localized("send_item_to_player_title", {Grouped(amount.Amount()), *item}));
}

void SendItemToPlayerPopup::ShowNames()
{
    const auto fill = [this](auto &rows, const auto &names) {
        rows.Fill(names, [this](PlayerNameEntry &row, const std::string &name) {
            row.Setup(name, [this](const std::string &chosen) { username.Change(chosen); });
        });
    };
    fill(previousPlayers, Suggestions().GetPlayersPreviouslySentItemsTo());
    fill(suggestions, Suggestions().GetPlayerSuggestionsBasedOnActivity());
}

void SendItemToPlayerPopup::OnNameChanged()
{
    removePlayer.SetInteractable(Suggestions().PlayerIsSaved(username.TrimmedText()));
    send.SetInteractable(!username.TrimmedText().empty());
}

void SendItemToPlayerPopup::RemoveSavedPlayer(const std::string &name)
{
    Suggestions().RemovePlayerEntirely(name);
    for (auto *rows : {&previousPlayers, &suggestions})
        for (size_t row = rows->Size(); row-- > 0;)
            if ((*rows)[row].button.Text() == name)
                rows->Remove(row);
    username.Change("");
}

void SendItemToPlayerPopup::OnInventoryUpdated()
{
    const auto owned = PlayerData::Instance().GetItemAmount(item->ItemId);
    if (owned <= 0)
        return Close();
    amount.SetLimits({.Max = owned});
}
