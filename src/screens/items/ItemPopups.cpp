#include "screens/items/ItemPopups.h"

#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/EnchantmentCreationPopup.h"
#include "screens/items/InventoryItemHoverPopup.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemImagePopup.h"
#include "screens/items/ItemInfoPopup.h"
#include "screens/items/ItemMultiPresentationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "screens/items/PlayerUpgradedItemPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterItemPopups(PopupManager &popups)
{
    popups.Register<CosmeticItemCreationPopup>();
    popups.Register<EnchantmentCreationPopup>();
    popups.Register<InventoryItemHoverPopup>();
    popups.Register<InventoryItemInteractionPopup>();
    popups.Register<ItemImagePopup>();
    popups.Register<ItemInfoPopup>();
    popups.Register<ItemMultiPresentationPopup>();
    popups.Register<ItemPresentationPopup>();
    popups.Register<PlayerUpgradedItemPopup>();
}
