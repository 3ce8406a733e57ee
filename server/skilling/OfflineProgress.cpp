#include "server/skilling/OfflineProgress.h"

namespace
{
using Report = SkillingOfflineProgressNetwork;

/// Returns the items of which `player` has more than `other`, in the order of the player's slots.
std::vector<ItemChange> Surplus(const Player &player, const Player &other)
{
    std::vector<ItemChange> surplus;
    const auto compare = [&](int itemId) {
        if (const auto more = player.GetItemAmount(itemId) - other.GetItemAmount(itemId); more > 0)
            surplus.push_back({itemId, more});
    };
    for (const auto *item : player.Inventory.Items())
        compare(item->ItemId);
    compare(ItemDatabase::GOLD_ITEM_ID);
    return surplus;
}

void ReportItems(const Player &before, Player &player, Report &report, LoginDataMessage &snapshot)
{
    const auto lost = Surplus(before, player), received = Surplus(player, before);
    for (const auto &[itemId, amount] : lost) {
        report.ItemsLost.push_back(itemId);
        report.ItemsLostAmounts.push_back(int(amount));
    }
    for (const auto &[itemId, amount] : received) {
        report.ReceivedItemIds.push_back(itemId);
        report.ReceivedItemAmounts.push_back(int(amount));
    }
    if (received.empty()) { // the client assumes that the snapshot already contains a report without gains
        const auto now = Snapshot(player);
        snapshot.InventoryJson = now.InventoryJson;
        snapshot.Gold = now.Gold;
        return;
    }
    player.Inventory = before.Inventory;
    player.Gold = before.Gold;
    for (const auto &[itemId, amount] : lost)
        player.RemoveItem(itemId, amount);
    for (const auto &[itemId, amount] : received)
        player.AddItem(itemId, amount);
}
} // namespace

void ReportOfflineProgress(const Player &before, Player &player, LoginDataMessage &snapshot)
{
    auto &report = snapshot.SkillingOfflineProgress.emplace();
    for (const auto &[skill, experience] : player.Experiences)
        if (const double learned = experience - before.Experiences.At(skill); learned > 0) {
            report.OfflineProgressSkills.push_back(skill);
            report.OfflineExperiences.push_back(float(learned));
        }
    ReportItems(before, player, report, snapshot);
}
