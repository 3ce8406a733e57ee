#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemUse.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/ItemMessages.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/market/PlayerMarketPage.h"
#include "screens/market/sending/SendItemToPlayerPopup.h"
#include "session/NetworkClient.h"
#include "state/account/AccountAge.h"
#include "state/account/AccountLimits.h"
#include "state/clan/ClanVault.h"
#include "state/clan/GuildManager.h"
#include "state/market/PlayerMarket.h"
#include "state/player/PlayerData.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using ItemDatabase::GOLD_ITEM_ID;
using NumberFormat::Grouped;

/// The item actions that sell items or give them to other players.
namespace
{
void SendSale(const Item &item, int amount)
{
    if (const int left = ItemActions::LimitToOwned(item, amount))
        NetworkClient::SendAndWait(SellItemMessage{.ItemId = item.ItemId, .ItemAmount = left});
}

void ConfirmTwiceAndSell(const Item &item, int amount)
{
    const auto sell = [&item, amount] { SendSale(item, amount); };
    Popups::Ask("no_value_item_sell_confirmation_1",
                [sell] {
                    Popups::Ask("no_value_item_sell_confirmation_2", sell,
                                {.actionKey = "sell", .dangerous = true});
                },
                {.actionKey = "sell"});
}

void ConfirmAndSell(const Item &item, int amount)
{
    if (!item.ShouldShowConfirmationPopupWhenSelling(amount))
        return SendSale(item, amount);
    PopupManager::Instance().GetPopup(HardPopup::InventoryItemInteractionPopup)->Hide();
    Popups::Ask("shop_item_sell_confirmation", {Grouped(amount), item, ItemUse::GetPrice(item, amount)},
                [&item, amount] { SendSale(item, amount); }, {.actionKey = "sell"});
}

/// Returns true if the player still has the items. Otherwise closes the item's popup and shows an error.
bool CheckOwned(const ItemActions::Selection &goods)
{
    const bool ownsItems = PlayerData::Instance().GetItemAmount(goods.Item.ItemId) >= goods.Amount;
    if (!ownsItems)
        ItemActions::ShowErrorInstead("item_no_longer_owned");
    return ownsItems;
}

/// Puts the items into the clan vault. Asks for a confirmation if the player has no permission to take items
/// out again.
void SendToVault(const Item &item, int amount)
{
    const auto &clan = GuildManager::GetOurGuild();
    if (clan.PlayerHasVaultAccess(PlayerData::Instance().Username))
        return ClanVault::AddItem(item, amount);
    Popups::Ask("send_to_clan_confirmation", {Grouped(amount), item},
                [&item, amount] {
                    if (ItemActions::CheckStillOwned(item, amount))
                        ClanVault::AddItem(item, amount);
                },
                {.actionKey = "send_to_clan_vault"});
}

void OpenMarketForm(const ItemActions::Selection &goods)
{
    PopupManager::Instance().GetPopup(HardPopup::InventoryItemInteractionPopup)->Hide();
    auto &navigation = NavigationManager::Instance();
    navigation.SelectTab(Content::PlayerMarket);
    if (auto *page = dynamic_cast<PlayerMarketPage *>(navigation.ActivePage()))
        page->CreateSellOfferWithPreselectedItem(goods.Item, goods.Amount, 0);
    else
        Log::Error("Player market page not found.");
}
} // namespace

void ItemActions::Sell(const Selection &goods)
{
    if (!TutorialState::IsCompleted())
        return;
    if (goods.Item.ItemId == GOLD_ITEM_ID)
        return PopupManager::Instance().GetPopup<InventoryItemInteractionPopup>()->Shake();
    if (goods.Item.BaseValue <= 0)
        return ConfirmTwiceAndSell(goods.Item, goods.Amount);
    switch (ItemUse::CheckSale(goods.Item, goods.Amount)) {
    case ItemUse::SaleError::NotForSale:
        return;
    case ItemUse::SaleError::ValueTooHigh:
        return ShowErrorInstead("cant_sell_item_value_too_high");
    case ItemUse::SaleError::TooMuchGold:
        return ShowErrorInstead("reaching_max_gold_warning",
                                {NumericExtensions::ToKMB(SettingsDatabase::SharedSettings().MaxPlayerGold)});
    case ItemUse::SaleError::None:
        ConfirmAndSell(goods.Item, goods.Amount);
    }
}

void ItemActions::SendToClan(const Selection &goods)
{
    const auto &item = goods.Item;
    if (!TutorialState::IsCompleted())
        return;
    if (!GuildManager::FindOurGuild())
        Popups::ShowError("join_guild_to_complete_action");
    else if (!ItemUse::FitsIntoClanVault(item))
        ShowErrorInstead("this_item_cant_be_traded");
    else if (!CheckOwned(goods))
        return;
    else if (ClanVault::CanAddItem(item, goods.Amount))
        SendToVault(item, goods.Amount);
    else
        Popups::ShowError("clan_vault_cant_fit_item", {}, {.HidePopupOnTop = true});
}

void ItemActions::SendToPlayer(const Selection &goods)
{
    if (TutorialState::IsCompleted() && CheckOwned(goods) &&
        !AccountLimits::RejectIfGuest("you_need_to_be_registered") &&
        AccountAge::CheckCanGiveAway(goods.Item))
        Popups::Prepare<SendItemToPlayerPopup>(true).Setup(goods.Item.ItemId, goods.Amount);
}

void ItemActions::ListForSale(const Selection &goods)
{
    if (PlayerData::Instance().GameMode != GameMode::Default)
        Popups::ShowError("cant_do_that_in_ironman");
    else if (AccountLimits::RejectIfGuest("you_need_to_be_registered"))
        return;
    else if (!PlayerMarket::Instance().InitialOfferQueryDone())
        Popups::ShowError("open_player_market_page_first");
    else
        OpenMarketForm(goods);
}
