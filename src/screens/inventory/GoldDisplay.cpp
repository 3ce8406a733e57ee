#include "screens/inventory/GoldDisplay.h"

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "state/player/PlayerData.h"
#include "ui/motion/TweeningGlobals.h"
#include "ui/popups/OpenPopup.h"

GoldDisplay::GoldDisplay(ViewModel *parent, Digits digits)
    : ViewModel(parent), digits(digits),
      pulse([this] { Start(TweeningGlobals::ScaleUpAndDown(coin, 0.15, 1.15)); })
{
    WhileActive(goldButton.OnClick, [this] {
        Popups::Prepare<InventoryItemInteractionPopup>().Initialize(
            ItemDatabase::GetItem(ItemDatabase::GOLD_ITEM_ID), coin.Bounds());
    });
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated);
    WhileActive(PlayerInventory::OnItemReceived, [this](const Item &item, std::int64_t, bool) {
        if (item.ItemId == ItemDatabase::GOLD_ITEM_ID)
            pulse.Request();
    });
}

void GoldDisplay::Refresh()
{
    const auto gold = PlayerData::Instance().Inventory.Gold();
    amount.SetText(digits == Digits::All ? NumberFormat::Grouped(gold) : NumericExtensions::ToKMB(gold));
    goldButton.SetInteractable(gold > 0);
}
