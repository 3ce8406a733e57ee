#include "screens/skilling/EnchantmentScrollRow.h"

#include "base/NumericExtensions.h"
#include "data/skilling/SkillManager.h"
#include "ui/look/ItemAppearance.h"

EnchantmentScrollRow::EnchantmentScrollRow(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(scroll.OnClick, [this] { onPress(*item); });
}

void EnchantmentScrollRow::Setup(const Item &scroll, std::int64_t amount,
                                 std::function<void(const Item &)> onPress)
{
    item = &scroll;
    this->onPress = std::move(onPress);
    ItemAppearance::ShowIcon(this->scroll, scroll);
    this->scroll.SetText(SkillManager::GetLocalizedName(scroll.EnchantingSkillType));
    ownedAmount.SetText("x" + NumericExtensions::ToKMB(amount));
}
