#pragma once

#include "data/Enums.h"
#include "ui/popups/BaseHardPopup.h"

/// The banner that comes in for a few seconds when a skill has gained a level.
class LevelUpPopup : public BaseHardPopup
{
    SCREEN(LevelUpPopup)
    WIDGET(panel) ///< its value is 1 in sight and 0 beyond the window's edge
    WIDGET(text)
    WIDGET(icon)

public:
    LevelUpPopup();

    /// Does nothing while an earlier level is still told.
    void Setup(Skill skill, int previousLevel, int newLevel);

private:
    Routine<> ComeAndGo();
};
