#pragma once

#include "data/Enums.h"
#include "ui/ViewModel.h"

/// The icon of a skill with the gained levels or experience. Small enough for four in a row.
class LoginPopupLevelsGainedEntry : public ViewModel
{
    VIEW_MODEL(LoginPopupLevelsGainedEntry)
    WIDGET(gain)

public:
    using ViewModel::ViewModel;

    void SetupLevels(Skill skill, int oldLevel, int newLevel);
    void SetupExperience(Skill skill, float experience);

private:
    void Show(Skill skill, std::string_view text);
};
