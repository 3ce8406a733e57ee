#include "screens/items/ItemPopups.h"

#include "screens/items/EnchantmentCreationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "screens/items/PlayerUpgradedItemPopup.h"
#include "ui/popups/PopupManager.h"

void RegisterItemPopups(PopupManager &popups)
{
    popups.Register<EnchantmentCreationPopup, ItemPresentationPopup, PlayerUpgradedItemPopup>();
}
