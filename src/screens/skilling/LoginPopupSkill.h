#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// The experience that the player has gained offline in one skill.
class LoginPopupSkill : public ViewModel
{
    VIEW_MODEL(LoginPopupSkill)
    WIDGET(skill) ///< Icon and name of the skill.
    WIDGET(experience)

public:
    using ViewModel::ViewModel;

    /// `gain` must already be included in the player's experience.
    void Setup(Skill skill, float gain);
};
