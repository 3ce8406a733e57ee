#include "screens/inventory/LootInfoItem.h"

#include <cmath>

#include "base/NumberFormat.h"
#include "base/NumericExtensions.h"
#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "ui/look/ItemAppearance.h"

namespace
{
/// Returns the probability in percent, with more decimal places if it is below 1%.
std::string DescribeChance(float chance)
{
    const double precision = chance < 1 ? 100'000 : 100;
    return LocalizationManager::GetLocalizedValue(
        "percentage", NumberFormat::Plain(std::round(double(chance) * precision) / precision));
}

/// Returns the minimum and maximum amount of the game data, multiplied by `multiplier`.
std::string DescribeAmount(const EnemyLoot &loot, int multiplier)
{
    if (loot.ItemAmountMin == 0 && loot.ItemAmountMax == 0)
        return std::to_string(multiplier);
    return NumericExtensions::ToKMB(multiplier * loot.ItemAmountMin) + '-' +
           NumericExtensions::ToKMB(multiplier * loot.ItemAmountMax);
}

/// Returns the popup that contains the view model, or `nullptr`.
BaseHardPopup *FindParentPopup(ViewModel *viewModel)
{
    while (viewModel && !qobject_cast<BaseHardPopup *>(viewModel))
        viewModel = viewModel->ParentViewModel();
    return static_cast<BaseHardPopup *>(viewModel);
}
} // namespace

void LootInfoItem::Setup(const EnemyLoot &loot, bool hideItem, int multiplier)
{
    const auto &item = ItemDatabase::GetItem(loot.ItemId);
    if (hideItem) {
        this->item.SetIconPalette({});
        this->item.SetIcon("help");
        this->item.SetText(LocalizationManager::GetLocalizedValue("loot_unknown"));
    } else {
        ItemAppearance::ShowIcon(this->item, item);
        this->item.SetText(item.GetLocalizedName(false));
    }
    itemHoverInfo.Setup(true, this->item, hideItem ? nullptr : &item, FindParentPopup(this));
    amount.SetText(DescribeAmount(loot, multiplier));
    amount.SetVisible(!hideItem);
    chance.SetText(DescribeChance(loot.Weight));
}
