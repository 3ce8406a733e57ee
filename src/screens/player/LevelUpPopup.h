#pragma once

#include "data/Enums.h"
#include "ui/popups/BaseHardPopup.h"

/// A banner that slides in for a few seconds when the player reaches a new level.
class LevelUpPopup : public BaseHardPopup
{
    VIEW_MODEL(LevelUpPopup)
    WIDGET(panel) ///< Slides in while its `value` is animated from 0 to 1.
    WIDGET(text)
    WIDGET(icon)

public:
    LevelUpPopup();

    /// Does nothing while this popup is already visible.
    void Setup(Skill skill, int previousLevel, int newLevel);

private:
    Routine<> SlideInAndOut();
};
