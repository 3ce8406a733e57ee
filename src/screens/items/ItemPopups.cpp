#include "screens/items/ItemPopups.h"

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
    popups.Register<InventoryItemHoverPopup, InventoryItemInteractionPopup, ItemImagePopup, ItemInfoPopup,
                    ItemMultiPresentationPopup>();
    popups.Register<EnchantmentCreationPopup, ItemPresentationPopup, PlayerUpgradedItemPopup>();
}
