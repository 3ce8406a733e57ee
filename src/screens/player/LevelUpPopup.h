#pragma once

#include "data/Enums.h"
#include "ui/popups/BaseHardPopup.h"

/// A banner that slides in for a few seconds when the player reaches a new level.
class LevelUpPopup : public BaseHardPopup
{
    VIEW_MODEL(LevelUpPopup)
    WIDGET(panel) ///< The value moves from 0 (outside the window) to 1 (visible).
    WIDGET(text)
    WIDGET(icon)

public:
    LevelUpPopup();

    /// Does nothing while the banner is already visible.
    void Setup(Skill skill, int previousLevel, int newLevel);

private:
    Routine<> SlideInAndOut();
};
