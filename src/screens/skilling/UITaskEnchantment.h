#pragma once

#include "screens/skilling/EnchantmentScrollRow.h"
#include "screens/skilling/UITask.h"
#include "ui/Rows.h"

/// The tile of an enchantment. It takes no time and never runs: each scroll that the player holds for it has
/// a row, which leads to what the scroll can do.
class UITaskEnchantment : public UITask
{
    SCREEN(UITaskEnchantment)
    WIDGET(itemRequirement)
    WIDGET(enchantmentLevelRequirement)
    WIDGET(magicLevelRequirement)
    WIDGET(noEnchantmentScrolls)
    WIDGET(usability) ///< its colour tells
    ROWS(EnchantmentScrollRow, scrolls)

public:
    using UITask::UITask;

protected:
    void OnPressed() override {} // only its rows can be pressed
    void UpdateText() override;

private:
    bool IsUsable() const;
    void ShowScrolls();
    void OnEnchantmentScrollPressed(const Item &scroll) const;
};
