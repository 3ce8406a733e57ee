#include "screens/skilling/SkillingOfflineProgressPanel.h"

#include <ranges>

#include "data/items/ItemDatabase.h"
#include "messages/PayloadRecords.h"

namespace
{
constexpr size_t MaxSkills = 20;

void ShowItems(Widget &header, Rows<ItemTile> &tiles, const std::vector<int> &ids,
               const std::vector<int> &amounts)
{
    std::vector<ItemStack> knownItems;
    for (size_t i = 0; i < std::min(ids.size(), amounts.size()); ++i)
        if (amounts[i] > 0 && ItemDatabase::FindItem(ids[i]))
            knownItems.push_back({ids[i], amounts[i]});
    tiles.Fill(knownItems);
    header.SetVisible(tiles.Size() > 0);
}
} // namespace

void SkillingOfflineProgressPanel::Setup(const std::optional<SkillingOfflineProgressNetwork> &record)
{
    const auto progress = record.value_or(SkillingOfflineProgressNetwork());
    ShowItems(receivedHeader, received, progress.ReceivedItemIds, progress.ReceivedItemAmounts);
    ShowItems(lostHeader, lost, progress.ItemsLost, progress.ItemsLostAmounts);
    const auto count =
        std::min({progress.OfflineProgressSkills.size(), progress.OfflineExperiences.size(), MaxSkills});
    skills.Fill(std::views::iota(size_t(0), count), [&](LoginPopupSkill &row, size_t i) {
        row.Setup(progress.OfflineProgressSkills[i], progress.OfflineExperiences[i]);
    });
    SetActive(skills.Size() + received.Size() + lost.Size() > 0);
}
