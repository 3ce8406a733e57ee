/*
 * Checks whether a loot table may be shown, then fills a popup with one row per known item.
 * Initialize() filters and sorts its own copy, so the caller's list keeps its order.
 */
#include "screens/inventory/LootInfoPopup.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/OpenPopup.h"

void LootInfoPopup::Open(const std::string &taskName, const std::vector<EnemyLoot> &loot,
                         float itemHideWeightThreshold)
{
    if (!TutorialState::IsCompleted())
        return;
    if (loot.empty())
        return Log::Warning("Clicked loot button but " + taskName + " doesn't have loot!");
    Popups::Prepare<LootInfoPopup>().Initialize(taskName, loot, itemHideWeightThreshold);
}

void LootInfoPopup::Initialize(const std::string &taskName, std::vector<EnemyLoot> loot,
                               float itemHideWeightThreshold)
{
    nameText.SetText(LocalizationManager::GetLocalizedValue(taskName));
    // Must run before the rows are filled, because they look up each item by id and expect to find
    // it.
    std::erase_if(loot, [](const EnemyLoot &row) { return !ItemDatabase::FindItem(row.ItemId); });
    std::ranges::stable_sort(loot, {}, &EnemyLoot::Weight);
    items.Fill(loot, [&](LootInfoItem &row, const EnemyLoot &drop) {
        // With a threshold of 1, weights 0.5 and 1 are hidden and 2 is shown.
        row.Setup(drop, itemHideWeightThreshold >= drop.Weight);
    });
    Show();
}
