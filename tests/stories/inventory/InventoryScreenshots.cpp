#include "data/skilling/TaskDatabase.h"
#include "screens/inventory/InventoryItemActivationView.h"
#include "screens/inventory/InventoryManagementPopup.h"
#include "screens/inventory/LootInfoPopup.h"
#include "screens/player/ProfilePanel.h"
#include "tests/SampleItems.h"
#include "tests/stories/Screenshot.h"

SCREENSHOT(Story, ShortHoverInfoPopup, EquipmentSkillBoostEntry)
{
    auto &ann = AddPlayer("Ann");
    ann.Equipment.PutOn(ItemDatabase::GetItem(SampleItems::Pickaxe));
    Play(ann);
    Tap(ActivePage<ProfilePanel>().boosts[0].boost);
}

SCREENSHOT(Story, LootInfoPopup, LootInfoItem)
{
    Play(AddPlayer("Ann"));
    const auto &caravan = *TaskDatabase::FindTask(TaskType::Plundering, 2);
    LootInfoPopup::Open(caravan.Name, caravan.PlunderingLoot, 3);
}

SCREENSHOT(Story, InventoryManagementPopup)
{
    Play(AddPlayer("Ann"));
    Popups::Prepare<InventoryManagementPopup>().SetupForPlayerInventory();
}

SCREENSHOT(Story, InventoryItemActivationView)
{
    auto &ann = AddPlayer("Ann");
    ann.AddItem(SampleItems::Spear, 1);
    Play(ann);
    InventoryItemActivationView::Instance().ActivateCosmeticScroll(ItemDatabase::GetItem(801), {});
}
