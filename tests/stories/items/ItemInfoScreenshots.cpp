/*
 * Takes pictures of the item tooltips and popups in fixed states. Each scene signs in a player,
 * then opens its view by calling it directly instead of moving a pointer or waiting for a server's
 * answer.
 */
#include "screens/inventory/InventoryPage.h"
#include "screens/items/InventoryItemInteractionPopup.h"
#include "screens/items/ItemImagePopup.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

using namespace SampleItems;

SCREENSHOT(Story, InventoryItemHoverPopup)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(Spear, 1);
    Play(ann);
    Open(Content::Inventory);
    ActivePage<InventoryPage>().grid.tiles[0].inspect(true, false);
}

SCREENSHOT(Story, ItemInfoPopup, ItemOrMonsterDetails)
{
    auto &ann = AddPlayer("Ann");
    ann.Equipment.PutOn(ItemDatabase::GetItem(Greatsword));
    Play(ann);
    Open(Content::Inventory);
    // The same call on an equipment slot opens ItemInfoPopup, whereas an inventory tile opens
    // InventoryItemHoverPopup.
    ActivePage<InventoryPage>().equipment.UISlot(EquipmentSlot::RightHand).inspect(true, false);
}

SCREENSHOT(Story, InventoryItemPopupInfoPanel)
{
    Play(AddPlayer("Ann"));
    Alone<InventoryItemPopupInfoPanel>().Setup(ItemDatabase::GetItem(HasteDraught));
}

SCREENSHOT(Story, ItemImagePopup)
{
    Play(AddPlayer("Ann"));
    auto &popup = Popups::Prepare<ItemImagePopup>();
    popup.Initialize(ItemDatabase::GetItem(CookedFish), "14 / 20");
    popup.DoItemAnimationAsync(2, {600, 400, 60, 60});
}

SCREENSHOT(Story, InventoryItemInteractionPopup)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(HasteDraught, 12);
    Play(ann);
    Popups::Prepare<InventoryItemInteractionPopup>().Initialize(ItemDatabase::GetItem(HasteDraught), {});
}

SCREENSHOT(Story, ItemMultiPresentationPopup)
{
    Play(AddPlayer("Ann"));
    // Hands the client a made-up result, so the picture does not depend on what a chest happens to
    // contain. Gold is listed twice, as 180 and 77, to include a repeated item.
    PlayerData::OnChestsOpened(ItemDatabase::GetItem(Chest),
                               {{Gold, 180}, {HasteDraught, 2}, {225, 3}, {Gold, 77}, {436, 1}});
}
