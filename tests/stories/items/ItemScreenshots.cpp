/*
 * Takes pictures of the popups for enchanting, changing an item's look and announcing a new item.
 * The scenes pass the items straight to the popups, so apart from the enchantment scene the player
 * needs nothing in the inventory.
 */
#include "data/items/Enchanting.h"
#include "screens/items/CosmeticItemCreationPopup.h"
#include "screens/items/EnchantmentCreationPopup.h"
#include "screens/items/ItemPresentationPopup.h"
#include "screens/items/PlayerUpgradedItemPopup.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

using namespace SampleItems;
using ItemDatabase::GetItem;

SCREENSHOT(Story, EnchantmentCreationPopup, EnchantableItemEntry)
{
    auto &ann = AddPlayer("Ann");
    // The cast gives the list one element type, int, which a braced list in a loop needs. The
    // first two items can be enchanted with the third, the scroll.
    for (const int item : {int(Ring), 46, 436})
        ann.AddItem(item, 1);
    Play(ann);
    const auto &scroll = GetItem(436);
    auto &popup = Popups::Open<EnchantmentCreationPopup>(*Enchanting::GetTask(scroll), scroll);
    Click(popup.items[0].button);
}

SCREENSHOT(Story, CosmeticItemCreationPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<CosmeticItemCreationPopup>(GetItem(Spear), GetItem(801));
}

SCREENSHOT(Story, ItemPresentationPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Prepare<ItemPresentationPopup>().SetupEnchantItem(GetItem(436), GetItem(EnchantedRing));
}

SCREENSHOT(Story, PlayerUpgradedItemPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Open<PlayerUpgradedItemPopup>("Brannoc Teel", GetItem(Spear));
}
