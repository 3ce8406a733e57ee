/*
 * Leads the player from a list of refinable weapons to a refinement request. `Open` collects the
 * candidates and passes them to `Setup`, which resets the popup. A press on an entry stores the
 * weapon in `selected` and enables the confirm button, which sends the request, either directly or
 * after a question. The popup hides when `WeaponRefinement::OnRefined` fires.
 */
#include "screens/skilling/WeaponUpgradePopup.h"

#include "base/EnumKey.h"
#include "data/skilling/Refinement.h"
#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "state/player/PlayerData.h"
#include "state/skilling/WeaponRefinement.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
std::string GetGradeName(WeaponType grade)
{
    return GetLocalizedValue(EnumKey(grade));
}

std::vector<const Item *> FindCandidates(const JobTask &task)
{
    auto candidates = PlayerData::Instance().Inventory.GetInventoryItems();
    std::erase_if(candidates, [&](const Item *item) { return !Refinement::Of(task, *item); });
    return candidates;
}

// An amount of 1 counts as a slot that the refinement frees. With a full inventory, 2 weapons and
// 5 gemstones, neither slot becomes free, so the result fits only if the player already has such
// an item. With a single weapon, the check passes.
bool LacksSpaceForResult(const JobTask &task, const Item &weapon)
{
    const auto &inventory = PlayerData::Instance().Inventory;
    return inventory.IsFull() && inventory.GetItemAmount(weapon.ItemId) > 1 &&
           inventory.GetItemAmount(task.Costs[0].Item) > 1 &&
           !inventory.ContainsItem(*Refinement::GetRefinedItem(weapon));
}

void SendRefinementRequestToServer(const JobTask &task, const Item &weapon)
{
    if (LacksSpaceForResult(task, weapon))
        return Popups::ShowError("inventory_is_full2", {}, {.HidePopupOnTop = true});
    WeaponRefinement::Request(task, weapon);
}
} // namespace

WeaponUpgradePopup::WeaponUpgradePopup()
{
    WhileActive(confirm.OnClick, [this] { OnCompleteButtonPressed(); });
    WhileActive(WeaponRefinement::OnRefined, [this] { Hide(); });
}

void WeaponUpgradePopup::Open(const JobTask &task)
{
    // `LacksSpaceForResult` reads `Costs[0]` later, so a task without costs must not get any
    // further.
    if (task.Costs.empty())
        return Log::Error("The refinement " + task.Name + " names no gemstone");
    const auto candidates = FindCandidates(task);
    if (candidates.empty())
        return Popups::ShowError("no_upgradable_weapons",
                                 {GetGradeName(Refinement::GetGradeBelow(task.WeaponType))},
                                 {.HidePopupOnTop = true});
    Popups::Prepare<WeaponUpgradePopup>().Setup(task, candidates);
}

void WeaponUpgradePopup::Setup(const JobTask &task, const std::vector<const Item *> &candidates)
{
    // Only the address is kept, so the task must outlive its use in the popup.
    this->task = &task;
    selected = nullptr;
    description.SetText(GetLocalizedValue("weapon_upgrade_desc",
                                          GetGradeName(Refinement::GetGradeBelow(task.WeaponType)),
                                          GetGradeName(task.WeaponType)));
    weapons.Fill(candidates, [this](WeaponUpgradeEntry &entry, const Item *weapon) {
        entry.Setup(*weapon, [this](const Item &item) { OnItemToUpgradeSelected(item); });
    });
    ItemAppearance::ShowInSlot(selectedWeapon, nullptr);
    newRequirement.SetText({});
    // Stays disabled until a weapon is selected, because `OnCompleteButtonPressed` dereferences
    // `selected`.
    confirm.SetInteractable(false);
    Show();
}

void WeaponUpgradePopup::OnItemToUpgradeSelected(const Item &item)
{
    selected = &item;
    // Comparing addresses is enough, because an entry passes on the same object that `GetItem`
    // returns. This also deselects the previous entry.
    for (WeaponUpgradeEntry &entry : weapons)
        entry.SetSelected(&entry.GetItem() == &item);
    const auto &refined = *Refinement::GetRefinedItem(item);
    ItemAppearance::ShowInSlot(selectedWeapon, &item);
    confirm.SetInteractable(true);
    // Cleared first, so that the requirement of the previous selection does not remain if the new
    // result has none.
    newRequirement.SetText({});
    if (const auto &requirement = refined.LevelRequirement)
        newRequirement.SetMarkup(Markup::Localized(
            "item_will_have_requirement",
            {refined, SkillManager::GetLocalizedName(requirement->Skill), requirement->Level}));
}

void WeaponUpgradePopup::OnCompleteButtonPressed() const
{
    const auto &requirement = Refinement::GetRefinedItem(*selected)->LevelRequirement;
    // With a requirement of 40, a player at level 40 sends the request at once, and one at level
    // 39 is asked first.
    if (!requirement || PlayerFacts::Local().GetLevel(requirement->Skill) >= requirement->Level)
        return SendRefinementRequestToServer(*task, *selected);
    // The callback copies both pointers instead of reading the members later, so the answer
    // applies to the weapon that the question was about.
    Popups::Ask("wont_be_able_to_equip_item_after_refinement",
                {SkillManager::GetLocalizedName(requirement->Skill), requirement->Level},
                [task = task, weapon = selected] { SendRefinementRequestToServer(*task, *weapon); },
                {.actionKey = "refine"});
}
