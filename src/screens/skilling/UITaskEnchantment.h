#pragma once

#include "screens/skilling/EnchantmentScrollRow.h"
#include "screens/skilling/UITask.h"
#include "ui/Rows.h"

/// The tile of an enchantment, with the player's scrolls for it. A click on a scroll opens the enchantment
/// popup.
class UITaskEnchantment : public UITask
{
    VIEW_MODEL(UITaskEnchantment)
    WIDGET(itemRequirement)
    WIDGET(enchantmentLevelRequirement)
    WIDGET(magicLevelRequirement)
    WIDGET(noEnchantmentScrolls)
    WIDGET(usability) ///< Green if the player can use the enchantment, otherwise red.
    ROWS(EnchantmentScrollRow, scrolls)

public:
    using UITask::UITask;

protected:
    void OnPressed() override {} // Only the scrolls can be clicked.
    void UpdateText() override;

private:
    bool IsUsable() const;
    void ShowScrolls();
    void OnEnchantmentScrollPressed(const Item &scroll) const;
};
