#pragma once

#include "screens/skilling/UITaskWithCosts.h"

/// The tile of a potion, with a description of its effect.
class UITaskBrewing : public UITaskWithCosts
{
    VIEW_MODEL(UITaskBrewing)
    WIDGET(description)

public:
    using UITaskWithCosts::UITaskWithCosts;

protected:
    void UpdateText() override;
};
