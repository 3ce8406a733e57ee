#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// What the player has learned in one skill while he was away.
class LoginPopupSkill : public Screen
{
    SCREEN(LoginPopupSkill)
    WIDGET(skill) ///< its icon and name
    WIDGET(experience)

public:
    using Screen::Screen;

    /// The skill's total already holds the gain.
    void Setup(Skill skill, float gain);
};
