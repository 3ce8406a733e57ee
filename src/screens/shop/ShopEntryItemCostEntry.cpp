/*
 * Checks the cost against the player's inventory and hands the result to the row along with the
 * item.
 */
#include "screens/shop/ShopEntryItemCostEntry.h"

#include "state/player/PlayerData.h"

void ShopEntryItemCostEntry::Setup(const Item &item, std::int64_t cost)
{
    ShowByPicture(item, cost, PlayerData::Instance().Inventory.HasEnoughOfItem(item, cost, false, true));
}
