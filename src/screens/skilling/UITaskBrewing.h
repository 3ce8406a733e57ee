#pragma once

#include "screens/skilling/UITaskWithCosts.h"

/// The tile of a potion, which also says what the potion does.
class UITaskBrewing : public UITaskWithCosts
{
    SCREEN(UITaskBrewing)
    WIDGET(description)

public:
    using UITaskWithCosts::UITaskWithCosts;

protected:
    void UpdateText() override;
};
