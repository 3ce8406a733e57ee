#include "screens/items/CosmeticItemCreationPopup.h"

#include "data/items/CosmeticEffects.h"
#include "messages/ItemMessages.h"
#include "screens/items/ItemPresentationPopup.h"
#include "session/NetworkClient.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemLook.h"
#include "ui/popups/Popups.h"

CosmeticItemCreationPopup::CosmeticItemCreationPopup() : BaseHardPopup(HardPopup::CosmeticItemCreationPopup)
{
    WhileActive(proceed.OnClick, [this] { OnContinueButtonPressed(); });
}

void CosmeticItemCreationPopup::Setup(const Item &item, const Item &cosmeticScroll)
{
    const auto *variant = CosmeticEffects::GetResult(item, cosmeticScroll);
    if (!variant)
        throw std::invalid_argument(cosmeticScroll.Name + " does nothing for " + item.Name);
    scrollItem = &cosmeticScroll;
    baseItem = &item;
    cosmeticItemVariant = variant;
    description.SetMarkup(Markup::Localized("cosmetic_item_creation_items", {item, *variant}));
    ItemLook::ShowIcon(sourceImage, item);
    ItemLook::ShowIcon(variantImage, *variant);
    Show();
}

/// The server is only told: what it would refuse must not get that far.
void CosmeticItemCreationPopup::OnContinueButtonPressed()
{
    if (!IsOpen())
        return;
    auto &inventory = PlayerData::Instance().Inventory;
    // A task may have used them up, or filled the inventory, since the player chose.
    if (!inventory.ContainsItem(*baseItem) || !inventory.ContainsItem(*scrollItem))
        return Popups::ShowLocalized("item_no_longer_owned", {}, {.HidePopupOnTop = true});
    if (inventory.IsFull() || !inventory.CanAddItem(*cosmeticItemVariant, 1))
        return Popups::ShowLocalized("inventory_is_full2");

    inventory.RemoveItem(*baseItem, 1);
    inventory.RemoveItem(*scrollItem, 1);
    inventory.AddItem(*cosmeticItemVariant, 1, true);
    Popups::Prepare<ItemPresentationPopup>(true).SetupCosmeticItem(*cosmeticItemVariant);
    NetworkClient::SendData(ApplyCosmeticEffectToItemMessage{.OriginItemId = scrollItem->ItemId,
                                                             .TargetItemId = baseItem->ItemId});
}
