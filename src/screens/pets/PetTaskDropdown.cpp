#include "screens/pets/PetTaskDropdown.h"

#include <algorithm>

#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/inventory/PlayerInventory.h"
#include "state/pets/PetManager.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/look/ItemAppearance.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Returns the item whose picture is shown for the task, or `nullptr` if the task has no product.
const Item *GetPicturedItem(const JobTask &task)
{
    constexpr int commonScroll = 436;
    constexpr int rareScroll = 443;
    constexpr int exceptionalScroll = 450;
    switch (task.ScrollType) {
    case EnchantmentScrollType::Common:
        return ItemDatabase::FindItem(commonScroll);
    case EnchantmentScrollType::Rare:
        return ItemDatabase::FindItem(rareScroll);
    case EnchantmentScrollType::Exceptional:
        return ItemDatabase::FindItem(exceptionalScroll);
    default:
        return task.GetProduct();
    }
}

void ShowIcon(DropDownEntry &entry, const JobTask &task)
{
    if (task.Skill == Skill::Agility || task.Skill == Skill::Plundering)
        entry.SetIcon(SkillManager::GetIconName(task.Skill));
    else if (const auto *item = GetPicturedItem(task))
        ItemAppearance::ShowIcon(entry, *item);
}

/// Returns the reason why the pet cannot start the task, or an empty text if it can.
std::string GetReasonToLock(const JobTask &task)
{
    if (PetManager::Instance().GetPetLevel(task.Skill) < task.LevelRequirement)
        return GetLocalizedValue("level_requirement") + LocalizationManager::Colon() +
               std::to_string(task.LevelRequirement);
    return task.PetCanAfford(1) ? "" : GetLocalizedValue("missing_ingredients");
}
} // namespace

PetTaskDropdown::PetTaskDropdown(ViewModel *parent) : ViewModel(parent)
{
    tasks.SelectsOnClick = false;
    WhileActive(tasks.OnSelect, [this](int index) { OnItemSelected(*listed.at(size_t(index))); });
    WhileActive(PlayerInventory::OnItemReceived, [this](auto &item, auto, bool) { OnItemChanged(item); });
    WhileActive(PlayerInventory::OnItemRemoved, [this](auto &item, auto) { OnItemChanged(item); });
    KeepFresh([this] { Refresh(); }, onMaterialsChanged, PetManager::OnTaskCompletedAndPacketProcessed,
              PetManager::OnPetInfosInitialized);
}

void PetTaskDropdown::SetupDropdown(std::vector<const JobTask *> tasks)
{
    Hide();
    this->tasks.Clear();
    listed = std::move(tasks);
    for (const auto *task : listed)
        ShowIcon(this->tasks.Add(task->Name, ""), *task);
    Refresh();
}

void PetTaskDropdown::OnItemChanged(const Item &item)
{
    if (std::ranges::any_of(listed, [&](const JobTask *task) {
            return std::ranges::count(task->Costs, item.ItemId, &ItemIdWithCost::Item) > 0;
        }))
        onMaterialsChanged();
}

/// Updates the existing entries, because an open list would jump if they were replaced.
void PetTaskDropdown::Refresh()
{
    tasks.SetText(GetLocalizedValue("select_task"));
    for (size_t i = 0; i < listed.size(); ++i) {
        auto &entry = tasks[i];
        const auto reason = GetReasonToLock(*listed[i]);
        entry.SetText(GetLocalizedValue(listed[i]->Name));
        entry.SetInteractable(reason.empty());
        entry.SetLockedText(reason);
        entry.SetColor(reason.empty() ? GraphicalAssets::Orange : GraphicalAssets::NegativeColour);
    }
}
