#include "server/skilling/OfflineProgress.h"

namespace
{
/// Returns the items of which `player` has more than `other`, in the order of the player's slots.
std::vector<ItemChange> FindSurplus(const Player &player, const Player &other)
{
    std::vector<ItemChange> surplus;
    const auto compare = [&](int itemId) {
        if (const auto difference = player.GetItemAmount(itemId) - other.GetItemAmount(itemId);
            difference > 0)
            surplus.push_back({itemId, difference});
    };
    for (const auto *item : player.Inventory.Items())
        compare(item->ItemId);
    compare(ItemDatabase::GOLD_ITEM_ID);
    return surplus;
}

void ReportItems(const Player &before, Player &player, SkillingOfflineProgressNetwork &report,
                 LoginDataMessage &snapshot)
{
    const auto lostItems = FindSurplus(before, player), receivedItems = FindSurplus(player, before);
    for (const auto &[itemId, amount] : lostItems) {
        report.ItemsLost.push_back(itemId);
        report.ItemsLostAmounts.push_back(int(amount));
    }
    for (const auto &[itemId, amount] : receivedItems) {
        report.ReceivedItemIds.push_back(itemId);
        report.ReceivedItemAmounts.push_back(int(amount));
    }
    // Without received items, the client ignores the lost items in the report. Sends the current inventory
    // instead.
    if (receivedItems.empty()) {
        const auto newSnapshot = Snapshot(player);
        snapshot.InventoryJson = newSnapshot.InventoryJson;
        snapshot.Gold = newSnapshot.Gold;
        return;
    }
    player.Inventory = before.Inventory;
    player.Gold = before.Gold;
    for (const auto &[itemId, amount] : lostItems)
        player.RemoveItem(itemId, amount);
    for (const auto &[itemId, amount] : receivedItems)
        player.AddItem(itemId, amount);
}
} // namespace

void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot)
{
    auto &report = snapshot.SkillingOfflineProgress.emplace();
    for (const auto &[skill, experience] : player.Experiences)
        if (const double gained = experience - before.Experiences.At(skill); gained > 0) {
            report.OfflineProgressSkills.push_back(skill);
            report.OfflineExperiences.push_back(float(gained));
        }
    ReportItems(before, player, report, snapshot);
}
