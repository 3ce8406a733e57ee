/*
 * Fills the enchantment tile from the task's data and the player's inventory. `UpdateText` writes
 * its own texts without calling the base version, colours the tile by `IsUsable` and ends with
 * `ShowScrolls`, which refills the scroll rows. A row passes its scroll to
 * `OnEnchantmentScrollPressed`, which checks the magic level before it opens the popup.
 */
#include "screens/skilling/UITaskEnchantment.h"

#include <algorithm>

#include "base/EnumKey.h"
#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/items/EnchantmentCreationPopup.h"
#include "state/player/PlayerData.h"
#include "ui/look/GraphicalAssets.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Returns the material of the jewellery that accepts this type of scroll.
std::string GetMaterial(EnchantmentScrollType type)
{
    switch (type) {
    case EnchantmentScrollType::Common:
        return GetLocalizedValue("silver");
    case EnchantmentScrollType::Rare:
        return GetLocalizedValue("gold_metal");
    case EnchantmentScrollType::Exceptional:
        return GetLocalizedValue("diamond");
    default:
        return "undefined";
    }
}
} // namespace

void UITaskEnchantment::UpdateText()
{
    button.SetText(GetLocalizedValue(Task.Name));
    itemRequirement.SetText(GetLocalizedValue("requires_scroll_of_type", GetLocalizedValue(Task.Name),
                                              GetMaterial(Task.ScrollType)));
    enchantmentLevelRequirement.SetText(
        GetLocalizedValue("level_colon", std::to_string(Task.LevelRequirement)));
    magicLevelRequirement.SetText(
        GetLocalizedValue("level_colon", std::to_string(Task.MagicLevelRequirement)));
    // The cast drops the fraction, so 12.9 experience is shown as 12.
    info.SetText(GetLocalizedValue("experience_per_enchantment",
                                   std::to_string(int(Task.ApplyModifiersToExperience(true)))));
    noEnchantmentScrolls.SetText(GetLocalizedValue("no_enchantment_scrolls_in_inventory",
                                                   GetLocalizedValue(EnumKey(Task.ScrollType))));
    usability.SetColor(IsUsable() ? GraphicalAssets::PositiveColour : GraphicalAssets::NegativeColour);
    ShowScrolls();
}

// Needs both the magic level and at least one of the `UseableItemIds`. An empty list counts as not
// usable, because `any_of` is then false. The result only sets the colour and does not block a
// press on a scroll.
bool UITaskEnchantment::IsUsable() const
{
    const auto &player = PlayerFacts::Local();
    return player.GetLevel(Skill::Magic) >= Task.MagicLevelRequirement &&
           std::ranges::any_of(Task.UseableItemIds, [&](int itemId) {
               return player.HasEnoughOfItemOrItsCosmeticVariant(ItemDatabase::GetItem(itemId), 1, false);
           });
}

void UITaskEnchantment::ShowScrolls()
{
    const auto &inventory = PlayerData::Instance().Inventory;
    auto ownedScrolls = inventory.GetInventoryItems();
    // The test for `None` matters if the task itself has that type: without it, every item without
    // a scroll type would match and be listed.
    std::erase_if(ownedScrolls, [this](const Item *item) {
        return item->ScrollType == EnchantmentScrollType::None || item->ScrollType != Task.ScrollType;
    });
    scrolls.Fill(ownedScrolls, [&](EnchantmentScrollRow &row, const Item *scroll) {
        row.Setup(*scroll, inventory.GetItemAmount(scroll->ItemId),
                  [this](const Item &pressed) { OnEnchantmentScrollPressed(pressed); });
    });
    noEnchantmentScrolls.SetVisible(ownedScrolls.empty());
}

// Reads the level at the time of the press, so a level gained since the last `UpdateText` already
// counts.
void UITaskEnchantment::OnEnchantmentScrollPressed(const Item &scroll) const
{
    if (PlayerFacts::Local().GetLevel(Skill::Magic) < Task.MagicLevelRequirement)
        Popups::ShowError("magic_level_too_low_to_enchant");
    else
        Popups::Open<EnchantmentCreationPopup>(Task, scroll);
}
