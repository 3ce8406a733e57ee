#include "screens/market/shops/ShopItemSelectionPopup.h"

#include <algorithm>

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "base/Utf8.h"
#include "data/inventory/InventoryLimits.h"
#include "data/settings/SettingsDatabase.h"
#include "screens/items/ItemActions.h"
#include "state/account/AccountAge.h"
#include "state/account/Achievements.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

using Markup::Localized;
using NumberFormat::Grouped;

namespace
{
constexpr int MaxPrice = 2'000'000'000;
} // namespace

ShopItemSelectionPopup::ShopItemSelectionPopup()
{
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated, filter.OnEdit);
    WhileActive(PlayerInventory::OnInventoryUpdated, [this] { OnInventoryUpdated(); });
    WhileActive(price.OnSubmit, [this] { OnContinueButtonPressed(); });
    WhileActive(proceed.OnClick, [this] { OnContinueButtonPressed(); });
}

void ShopItemSelectionPopup::Setup(Callback itemSelectedCallback)
{
    this->itemSelectedCallback = std::move(itemSelectedCallback);
    chosen = nullptr;
    filter.SetText("");
    price.SetText("");
    amount.SetVisible(false);
    Refresh();
    Show();
}

void ShopItemSelectionPopup::OnContinueButtonPressed()
{
    if (!IsOpen())
        return;
    if (!chosen)
        return Popups::ShowLocalized("you_havent_selected_an_item_to_sell");
    if (!AccountAge::CheckCanGiveAway(*chosen))
        return;
    const int wanted = std::min(NumberFormat::ReadInt(price.Text()).value_or(0), MaxPrice);
    if (wanted <= 0) {
        price.SetFocused(true); // Lets the player correct the price after closing the message.
        return Popups::ShowLocalized("please_select_valid_price");
    }
    if (!InventoryLimits::HasRoomForGold(PlayerData::Instance().Inventory.Gold(), wanted * amount.Amount()))
        return Popups::ShowError("reaching_max_gold_warning",
                                 {NumericExtensions::ToKMB(InventoryLimits::MaxGold())});
    Ask(wanted);
}

void ShopItemSelectionPopup::Refresh()
{
    std::vector<InventoryItem> shown;
    const auto &inventory = PlayerData::Instance().Inventory;
    for (int slot = 0; slot < PlayerInventory::GetSlotCount(); ++slot)
        if (const auto stack = inventory.GetSlot(slot); stack.Item && MatchesFilter(*stack.Item))
            shown.push_back(stack);
    items.Fill(shown, [this](ShopPseudoInventoryItem &entry, const InventoryItem &stack) {
        entry.Setup(stack, chosen && stack.Item->ItemId == chosen->ItemId,
                    [this, item = stack.Item] { Choose(*item); });
    });
    selectedItem.SetMarkup(chosen ? "<b>" + Markup::Value(*chosen).Text + "</b>"
                                  : Localized("selected_item") + ' ' + Localized("none"));
    tax.SetMarkup(
        Localized("player_shop_tax_notice",
                  {NumberFormat::Plain(SettingsDatabase::SharedSettings().PlayerShopTaxPercentage)}));
}

void ShopItemSelectionPopup::Choose(const Item &item)
{
    if (chosen && chosen->ItemId == item.ItemId)
        return;
    chosen = &item;
    const auto owned = PlayerData::Instance().GetItemAmount(item.ItemId);
    amount.Setup({AmountPicker::SliderScale::Amount, AmountPicker::InvalidInput::KeepsAmount},
                 {.Max = owned});
    amount.SetVisible(owned > 1);
    price.SetText("");
    Refresh();
}

/// Updates the maximum amount. Closes the popup if the selected item has been used up, for example by a
/// running task.
void ShopItemSelectionPopup::OnInventoryUpdated()
{
    if (!chosen)
        return;
    const auto owned = PlayerData::Instance().GetItemAmount(chosen->ItemId);
    if (owned <= 0)
        return Hide();
    amount.SetLimits({.Max = owned});
}

bool ShopItemSelectionPopup::MatchesFilter(const Item &item) const
{
    return !item.CanNotBeTraded &&
           Utf8::ToSearchText(item.GetLocalizedName(false)).find(Utf8::ToSearchText(filter.Text())) !=
               std::string::npos;
}

void ShopItemSelectionPopup::Ask(int price)
{
    const int number = int(amount.Amount());
    Popups::Ask("list_shop_item_confirmation", {Grouped(number), *chosen, Grouped(price)},
                [this, item = chosen, number, price] {
                    Hide();
                    if (const int left = ItemActions::LimitToOwned(*item, number)) {
                        itemSelectedCallback(*item, left, price);
                        Achievements::Unlock(AchievementType::ListItemForSale);
                    }
                },
                {.actionKey = "list_for_sale"});
}
