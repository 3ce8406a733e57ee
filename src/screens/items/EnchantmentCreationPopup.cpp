#include "screens/items/EnchantmentCreationPopup.h"

#include "data/items/Enchanting.h"
#include "data/skilling/JobTask.h"
#include "data/skilling/SkillManager.h"
#include "state/player/PlayerData.h"
#include "ui/look/ItemAppearance.h"
#include "ui/popups/Popups.h"

namespace
{
int WholeExperience(const JobTask &task)
{
    return int(task.ApplyModifiersToExperience(true));
}
} // namespace

EnchantmentCreationPopup::EnchantmentCreationPopup()
{
    WhileActive(read.OnClick, [this] { OnReadButtonPressed(); });
    WhileActive(enchant.OnClick, [this] { OnEnchantButtonPressed(); });
    KeepFresh([this] { Refresh(); }, PlayerInventory::OnInventoryUpdated);
}

void EnchantmentCreationPopup::Setup(const JobTask &task, const Item &scrollItem)
{
    this->task = &task;
    this->scrollItem = &scrollItem;
    selectedItem = nullptr;
    Log::Info("Results: " + std::to_string(FindCandidates().size()));
    Refresh();
    Show();
}

std::vector<const Item *> EnchantmentCreationPopup::FindCandidates() const
{
    auto enchantable = PlayerData::Instance().Inventory.GetInventoryItems();
    std::erase_if(enchantable,
                  [this](const Item *item) { return !Enchanting::CanEnchant(*item, *scrollItem); });
    return enchantable;
}

void EnchantmentCreationPopup::Refresh()
{
    if (!scrollItem || !PlayerData::Exists())
        return;
    const auto candidates = FindCandidates();
    if (std::ranges::find(candidates, selectedItem) == candidates.end())
        selectedItem = nullptr; // a task may have used up the item
    title.SetText(Markup::Localized("apply_item", {*scrollItem}));
    readDescription.SetMarkup(Markup::Localized("read_enchantment_scroll", {WholeExperience(*task)}));
    noJewellery.SetVisible(candidates.empty());
    target.SetVisible(!candidates.empty());
    items.Fill(candidates, [this](EnchantableItemEntry &row, const Item *item) {
        row.Setup(item, [this](const Item &chosen) { OnSelectItem(chosen); });
    });
    ShowSelection();
}

void EnchantmentCreationPopup::OnSelectItem(const Item &item)
{
    selectedItem = &item;
    ShowSelection();
}

void EnchantmentCreationPopup::ShowSelection()
{
    ItemAppearance::ShowInSlot(target, selectedItem);
    if (selectedItem)
        targetName.SetMarkup(selectedItem->GetLocalizedName(true));
    else
        targetName.SetText(Markup::Localized("choose_item_to_enchant"));
    enchant.SetInteractable(selectedItem);
}

void EnchantmentCreationPopup::OnReadButtonPressed()
{
    if (!IsOpen())
        return;
    Popups::Ask("are_you_sure_you_want_to_read_enchantment_scroll", {*scrollItem, WholeExperience(*task)},
                [task = task, scroll = scrollItem] {
                    PlayerData::Instance().Enchantments.SendEnchantmentRequestToServer(*task, *scroll,
                                                                                       nullptr, true);
                },
                {.actionKey = "read_scroll", .popupBeneath = this});
}

void EnchantmentCreationPopup::OnEnchantButtonPressed()
{
    if (!IsOpen())
        return;
    if (!selectedItem)
        return Popups::ShowLocalized("you_havent_selected_item_to_enchant");
    const auto send = [task = task, scroll = scrollItem, item = selectedItem] {
        PlayerData::Instance().Enchantments.SendEnchantmentRequestToServer(*task, *scroll, item, false);
    };
    if (selectedItem->EnchantedVersionItemId > 0)
        Popups::Ask("apply_enchantment_scroll_are_you_sure", send,
                    {.actionKey = "enchant", .popupBeneath = this});
    else
        Popups::Ask("you_are_about_to_enchant_are_you_sure",
                    {SkillManager::GetLocalizedName(scrollItem->EnchantingSkillType), *selectedItem}, send,
                    {.actionKey = "enchant", .popupBeneath = this});
}
