#include "screens/market/shops/PurchasePlayerShopItemPopup.h"

#include "base/Log.h"
#include "base/NumberFormat.h"
#include "data/market/TradeRules.h"
#include "data/settings/SettingsDatabase.h"
#include "messages/MarketMessages.h"
#include "session/NetworkClient.h"
#include "state/account/AccountLimits.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;

PurchasePlayerShopItemPopup::PurchasePlayerShopItemPopup()
{
    for (auto *buy : {&purchase.OnClick, &amount.field.OnSubmit})
        WhileActive(*buy, [this] {
            if (IsOpen())
                OnPurchaseButtonPressed();
        });
    KeepFresh([this] { cost.SetMarkup(Localized("total_cost_shop_item", {Grouped(TotalCost())})); },
              amount.OnChange);
}

void PurchasePlayerShopItemPopup::Setup(const std::string &playerName, const ShopListingItem &listing)
{
    shopOwnerName = playerName;
    this->listing = listing;
    item = &ItemDatabase::GetItem(listing.ItemId);
    title.SetMarkup(Localized("purchasing_player_shop_item", {playerName, *item}));
    ItemAppearance::ShowInSlot(picture, item);
    info.Setup(true, picture, item, this);
    offered.SetMarkup(Localized("amount_value", {Grouped(listing.Amount)}));
    price.SetMarkup(Localized("price_value_shop", {Grouped(listing.Price)}));
    const auto affordable = PlayerData::Instance().Inventory.Gold() / std::max(listing.Price, 1);
    amount.Setup({AmountPicker::SliderScale::Amount, AmountPicker::InvalidInput::KeepsAmount},
                 {.Max = listing.Amount, .SuggestedMax = affordable});
    amount.SetVisible(listing.Amount > 1);
    Show();
}

void PurchasePlayerShopItemPopup::OnPurchaseButtonPressed()
{
    if (AccountLimits::RejectIfIronman() || AccountLimits::RejectIfGuest("you_need_to_be_registered"))
        return;
    if (item->ItemId == SettingsDatabase::SharedSettings().PremiumPermanentItemId)
        Popups::Ask("premium_player_shop_purchase_confirmation", [this] { ProcessPurchase(); },
                    {.actionKey = "buy"});
    else
        ProcessPurchase();
}

void PurchasePlayerShopItemPopup::ProcessPurchase()
{
    const auto number = int(amount.Amount());
    const auto &inventory = PlayerData::Instance().Inventory;
    if (number <= 0)
        return;
    if (inventory.Gold() < TotalCost())
        return Popups::ShowError("not_enough_gold");
    if (!inventory.CanAddItem(ItemDatabase::GetItem(TradeRules::GetReceivedItemId(item->ItemId)), number))
        return Popups::ShowError("inventory_is_full3");
    Log::Info("Purchasing item from player shop: " + item->GetLocalizedName(false) + " for " +
              std::to_string(TotalCost()) + " gold.");
    NetworkClient::SendAndWait(PurchasePlayerShopItemMessage{.ShopOwnerName = shopOwnerName,
                                                             .ItemAmount = number,
                                                             .ItemId = item->ItemId,
                                                             .ItemPrice = listing.Price});
}
