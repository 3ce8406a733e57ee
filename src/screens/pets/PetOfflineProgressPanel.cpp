#include "screens/pets/PetOfflineProgressPanel.h"

#include "base/NumberFormat.h"
#include "data/pets/PetDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/PayloadRecords.h"
#include "ui/look/ItemLook.h"
#include "ui/text/Markup.h"

namespace
{
std::string DescribeExperience(const PetOfflineProgression &progress)
{
    auto text = NumberFormat::Grouped(progress.ExperienceReceived) + " xp";
    if (progress.OldLevel != progress.NewLevel)
        text += " (" + std::to_string(progress.OldLevel) + " - " + std::to_string(progress.NewLevel) + ")";
    return text;
}

void ShowItems(Rows<ItemTile> &tiles, const OrderedMap<int, int> &amounts)
{
    std::vector<std::pair<const Item *, int>> known;
    for (const auto &[itemId, amount] : amounts)
        if (const auto *item = ItemDatabase::FindItem(itemId))
            known.emplace_back(item, amount);
    tiles.Fill(known,
               [](ItemTile &tile, const auto &entry) { tile.SetupItem(entry.first, entry.second, false); });
}
} // namespace

void PetOfflineProgressPanel::Setup(const std::optional<PetOfflineProgression> &progress)
{
    const auto *item = progress ? PetDatabase::GetBasePetItemForSkill(progress->Skill) : nullptr;
    SetActive(item != nullptr);
    if (!item)
        return;
    ItemLook::ShowIcon(pet, *item);
    pet.SetMarkup(Markup::Localized("pet_offline_text", {*item}));
    experience.SetIcon(SkillManager::GetIconName(item->AssociatedSkill));
    experience.SetText(DescribeExperience(*progress));
    ShowItems(received, progress->ItemsReceived);
    ShowItems(lost, progress->ItemsLost);
}
