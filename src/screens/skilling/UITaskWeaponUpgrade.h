#pragma once

#include "screens/skilling/UITaskWithCosts.h"

/// The tile that refines a weapon to the next grade. That is done at once, in a popup: it never runs.
class UITaskWeaponUpgrade : public UITaskWithCosts
{
public:
    using UITaskWithCosts::UITaskWithCosts;

    /// Opens the popup, or says which materials the player lacks.
    void StartTask();

protected:
    void OnPressed() override { StartTask(); }
    void UpdateText() override;

private:
    Widget &weapon = costs.Add().label;
};
