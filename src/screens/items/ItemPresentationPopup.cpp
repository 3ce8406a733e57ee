#include "screens/items/ItemPresentationPopup.h"

#include "base/NumberFormat.h"
#include "data/skilling/SkillManager.h"
#include "ui/look/ItemAppearance.h"

namespace
{
constexpr double OpeningSeconds = 0.15;
}

void ItemPresentationPopup::SetupUpgradeItem(const Item &item)
{
    Present(item, "upgrade_complete", item.SkillBoost ? "enjoy_upgraded_tool" : "enjoy_upgraded_weapon",
            {item});
}

void ItemPresentationPopup::SetupCosmeticItem(const Item &item)
{
    Present(item, "cosmetic_effect_applied", "cosmetic_item_created", {item});
}

void ItemPresentationPopup::SetupEnchantItem(const Item &scrollItem, const Item &enchantedItem)
{
    Present(enchantedItem, "enchantment_complete", "item_enchant_complete_desc",
            {SkillManager::GetLocalizedName(scrollItem.EnchantingSkillType), enchantedItem});
}

void ItemPresentationPopup::SetupTreasureChestLoot(const Item &foundItem, std::int64_t itemAmount)
{
    Present(foundItem, "chest_opened_title", "chest_opened_body",
            {NumberFormat::Grouped(itemAmount), foundItem});
}

void ItemPresentationPopup::Present(const Item &item, std::string_view titleKey, std::string_view key,
                                    const Markup::Values &values)
{
    title.SetText(Markup::Localized(titleKey));
    description.SetMarkup(Markup::Localized(key, values));
    ItemAppearance::ShowIcon(image, item);
    Show(OpeningSeconds);
}
