#pragma once

#include "data/Enums.h"
#include "ui/Screen.h"

/// The experience that the player has gained offline in one skill.
class LoginPopupSkill : public Screen
{
    SCREEN(LoginPopupSkill)
    WIDGET(skill) ///< Icon and name of the skill.
    WIDGET(experience)

public:
    using Screen::Screen;

    /// `gain` must already be included in the player's experience.
    void Setup(Skill skill, float gain);
};
