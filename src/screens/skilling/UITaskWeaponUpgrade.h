#pragma once

#include "screens/skilling/UITaskWithCosts.h"

/// The tile that refines a weapon to the next grade. This happens immediately in a popup, so the task is
/// never running.
class UITaskWeaponUpgrade : public UITaskWithCosts
{
public:
    using UITaskWithCosts::UITaskWithCosts;

    /// Opens the popup for refining the weapon, or shows which materials the player lacks.
    void StartTask();

protected:
    void OnPressed() override { StartTask(); }
    void UpdateText() override;

private:
    Widget &weapon = costs.Add().label;
};
